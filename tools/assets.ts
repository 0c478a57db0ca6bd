import { mkdir, writeFile } from 'node:fs/promises';

/** The app page's folder, from which the game addresses its assets. */
const PAGE = new URL('../assets/scratchpad/velbo-nimbra-mvp/', import.meta.url);

/** Where the file of an address lies. */
export const assetFile = (address: string): URL => new URL(address, PAGE);

export async function writeAsset(address: string, content: string | Uint8Array): Promise<void> {
  const file = assetFile(address);
  await mkdir(new URL('.', file), { recursive: true });
  await writeFile(file, content);
}
