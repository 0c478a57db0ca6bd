import { rm } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';
import { ASSET_ROOT, assetUrl, crestUrl, DATA_ROOT } from '#clubs';
import { assetFile, writeAsset } from '../assets.ts';
import { CLUBS } from './clubs.ts';
import { dataFiles } from './dataFiles.ts';
import { SITTERS } from './people.ts';
import { paintPortrait } from './portraits.ts';

/** Draws a vector file at its output's width; the address gives the format. */
async function render(source: string, address: string, width: number): Promise<void> {
  const image = sharp(fileURLToPath(new URL(source, import.meta.url)), { density: 144 });
  const format = address.endsWith('.png')
    ? image.resize({ width }).png({ palette: true })
    : image.resize({ width }).webp({ lossless: true });
  await writeAsset(address, await format.toBuffer());
}

for (const [name, text] of Object.entries(dataFiles())) await writeAsset(DATA_ROOT + name, text);
for (const { abbr } of CLUBS) await render(`crests/${abbr}.svg`, crestUrl(abbr)!, 512);
await render('brand/pelmora.svg', 'brand/pelmora.webp', 1100);

await rm(assetFile(`${ASSET_ROOT}assets/faces/`), { recursive: true, force: true });
await Promise.all(
  SITTERS.map(async ([path, sitter]) => writeAsset(assetUrl(path), await paintPortrait(sitter))),
);
console.log(`${CLUBS.length} clubs, ${SITTERS.length} portraits`);
