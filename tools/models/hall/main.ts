/*
 * Builds the hall, seats its people, bakes their light and writes the images, the model and two
 * JSON lists. The crowd's colours must be painted before the model is packed, and the model packed
 * before the list of lightmaps can hold its size and hash. Light is stored as a share of a scale,
 * which the list keeps for each mesh under the same name as in the model.
 */
import { createHash } from 'node:crypto';
import { rm } from 'node:fs/promises';
import { parseArgs } from 'node:util';
import sharp from 'sharp';
import { HALL_FILES } from '../../../src/arena/assetContract.ts';
import { assetFile, writeAsset } from '../../assets.ts';
import { type Part, partsOf } from './atlas.ts';
import { type Baked, bake } from './bake/bake.ts';
import { paint } from './bake/texels.ts';
import { buildHall } from './hall.ts';
import { CROWD, hallFile } from './hallFile.ts';
import { LAMPS } from './lamps.ts';
import { STRIP } from './materials.ts';
import { type People, sculptPeople } from './people.ts';
import { hashOf } from './source.ts';

const { values: options } = parseArgs({
  options: { quick: { type: 'boolean', default: false }, workers: { type: 'string' } },
});
const EFFORT = options.quick ? { direct: 4, bounced: 4 } : { direct: 32, bounced: 24 };

/** The hall's files lie beside the list of its lightmaps. */
const FOLDER = HALL_FILES.lightmaps.replace(/[^/]*$/, '');
const IMAGES = 'lightmaps/';

/** The light that all but the brightest hundredth keep below. */
function scaleOf(lights: readonly Float32Array[]): number {
  // Channels are sorted together, and the value 99.5% of the way up is taken: of 1001 values the
  // one at index 995, with five after it. Brighter ones are cut off at 1 later, so a few hot
  // texels don't cost the rest their precision. There must be at least one value.
  const values = lights.flatMap((light) => [...light]).sort((a, b) => a - b);
  return Number(values[Math.floor(0.995 * (values.length - 1))]!.toPrecision(4));
}

async function writeImage(part: Part, file: string, { charts }: Baked) {
  const lights = part.charts.map((chart) => charts.get(chart)!);
  const scale = scaleOf(lights);
  const { width, height } = part;
  const raw = { width, height, channels: 3 } as const;
  const image = sharp(paint(part, lights, scale), { raw }).webp({ lossless: true, effort: 6 });
  await writeAsset(FOLDER + file, await image.toBuffer());
  return { kind: 'lightmap', file, scale, layer: part.layer, size: [width, height] };
}

/** The crowd's clothes and skin in its light. */
function paintPeople({ colours, worn }: People, { people }: Baked) {
  // Light times own colour, channel by channel. Whoever wears a club's kit is white there, so only
  // the light remains, and the alpha holds the piece's place in the list; 255 means none.
  const shades = people.map((value, i) => value * colours[i]!);
  const scale = scaleOf([shades]);
  const bytes = new Uint8Array(worn.flatMap((piece) => [0, 0, 0, piece ?? 255]));
  for (const [i, shade] of shades.entries()) {
    // Three channels spread over four bytes: value 7 is green of point 2 and goes to byte 9.
    bytes[4 * Math.floor(i / 3) + (i % 3)] = Math.round(255 * Math.min(1, shade / scale));
  }
  return { bytes, scale };
}

/** The surfaces' colours side by side. */
function paintStrip() {
  // Red, green and blue of each colour: 0x2a2c2e becomes 42, 44, 46. The order must stay that of
  // STRIP, by which `onStrip` finds them.
  const bytes = STRIP.flatMap((colour) => [16, 8, 0].map((bits) => (colour >> bits) & 255));
  const raw = { width: STRIP.length, height: 1, channels: 3 } as const;
  return sharp(new Uint8Array(bytes), { raw }).png().toBuffer();
}

const started = performance.now();
const hall = buildHall();
const people = sculptPeople(hall.sitters);
const parts = partsOf(hall);
const light = await bake(hall, people, parts, { ...EFFORT, workers: Number(options.workers ?? 4) });

// Cleared only once the bake has succeeded, so a failed one leaves the old images. Without this, a
// hall with fewer parts would keep stale ones.
await rm(assetFile(FOLDER + IMAGES), { recursive: true, force: true });
const meshes: Record<string, object> = {};
for (const part of parts) {
  // A part's first chart answers for all of it. Skipped parts use up no number, since names count
  // the entries made so far: lm-00, lm-01.
  if (!light.charts.has(part.charts[0]!)) continue;
  const file = `${IMAGES}lm-${String(Object.keys(meshes).length).padStart(2, '0')}.webp`;
  meshes[part.name] = await writeImage(part, file, light);
}
const crowd = paintPeople(people, light);
meshes[CROWD.name] = { kind: 'vertex', scale: crowd.scale, layer: CROWD.layer };
const model = await hallFile(parts, people, crowd.bytes, await paintStrip()).write();
await writeAsset(FOLDER + HALL_FILES.model, model);

const write = (address: string, content: object) =>
  writeAsset(address, `${JSON.stringify(content, null, 2)}\n`);
await write(HALL_FILES.lightmaps, {
  schema: 'arena-lightmaps.v1',
  glb: HALL_FILES.model,
  bytes: model.length,
  sha256: createHash('sha256').update(model).digest('hex'),
  sourceSha256: hashOf(hall, people),
  quick: options.quick,
  samples: EFFORT.direct + EFFORT.bounced,
  uvChannel: 1,
  encoding: 'sRGB, 8 bits: min(1, light / scale)',
  meshes,
});
await write(HALL_FILES.fixtures, {
  schema: 'arena-fixtures.v1',
  coordinateSystem: 'Blender Z up; runtime=(x,z,-y)',
  fixtures: LAMPS,
});
const seconds = Math.round((performance.now() - started) / 1000);
console.log(`${hall.sitters.length} people, ${Math.round(model.length / 1024)} KB, ${seconds} s`);
