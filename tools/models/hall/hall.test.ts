/*
 * Holds the stored hall, its light and its list of lamps against the hall that the code builds
 * now. The manifest leads to the glTF file and to the images, whose paths are relative to it. All
 * of this is loaded once, before the first test, and the tests only read it. Some look at the
 * stored files, others at the freshly built quads and people, and the hashes in the first test tie
 * the two together.
 */
import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { validateBytes } from 'gltf-validator';
import sharp from 'sharp';
import { Vector3 } from 'three';
import { expect, test } from 'vitest';
import {
  ACCENT_MATERIAL,
  HALL_FILES,
  HALL_LAYERS,
  LAYER_EXTRA,
  PITCH_LAMP,
  SIGN_MATERIAL,
} from '../../../src/arena/assetContract.ts';
import { assetFile } from '../../assets.ts';
import { glb } from '../glb.ts';
import { Solids } from './bake/solids.ts';
import { buildHall } from './hall.ts';
import type { Lamp } from './lamps.ts';
import { sculptPeople } from './people.ts';
import { hashOf } from './source.ts';
import type { Range, Spot } from './surfaces.ts';

interface Baked {
  kind: 'lightmap' | 'vertex';
  file?: string;
  scale: number;
}

const MB = 2 ** 20;
const list = assetFile(HALL_FILES.lightmaps);
/**
 * A missing or broken file throws here, outside any test, so that none of them runs.
 */
const manifest = JSON.parse(readFileSync(list, 'utf8'));
const baked: [string, Baked][] = Object.entries(manifest.meshes);
const bytes = new Uint8Array(readFileSync(new URL(manifest.glb, list)));
const document = await glb.readBinary(bytes);
const nodes = document.getRoot().listNodes();

const hall = buildHall();
const people = sculptPeople(hall.sitters);

test('the light was baked from the hall as it stands; else run `npm run hall`', () => {
  // A bake marked as quick must not be the one that is kept.
  expect(manifest.quick).toBe(false);
  // This hash goes stale when the hall or its people change; the next one when the glTF file is no
  // longer the one that the manifest describes.
  expect(manifest.sourceSha256).toBe(hashOf(hall, people));
  expect(manifest.sha256).toBe(createHash('sha256').update(bytes).digest('hex'));
});

test('the hall is a sound glTF file and small enough', async () => {
  const { issues, info } = await validateBytes(bytes);
  // The validator counts 0 as an error and 1 as a warning; mere information and hints may stay.
  expect(issues.messages.filter(({ severity }) => severity < 2)).toEqual([]);
  expect(info.totalTriangleCount).toBeLessThan(140_000);
  expect(nodes.length).toBeLessThan(30);
  expect(bytes.length).toBeLessThan(4 * MB);
});

test('every surface has a layer, and its light unless it glows', async () => {
  // Entries are struck off as their nodes turn up, so what is left at the end has light but no
  // surface.
  const listed = new Map(baked);
  for (const node of nodes) {
    const name = node.getName();
    expect(HALL_LAYERS).toContain(node.getExtras()[LAYER_EXTRA]);
    // The manifest has one entry per name, which can speak for one primitive only.
    const [surface, ...others] = node.getMesh()!.listPrimitives();
    expect(others).toEqual([]);
    const glows = surface!
      .getMaterial()!
      .getEmissiveFactor()
      .some((part) => part > 0.003);
    const light = listed.get(name)?.kind;
    // Works both ways: a glowing surface must have no entry, and any other must have one. A second
    // unlit node of the same name fails too, as its entry is already struck off.
    expect(light === undefined, name).toBe(glows);
    if (light === 'vertex') expect(surface!.getAttribute('COLOR_0'), name).not.toBeNull();
    if (light === 'lightmap') {
      expect(surface!.getAttribute(`TEXCOORD_${manifest.uvChannel}`), name).not.toBeNull();
    }
    listed.delete(name);
  }
  expect([...listed.keys()]).toEqual([]);
  const accents = document.getRoot().listMaterials();
  expect(accents.some((material) => material.getName().includes(ACCENT_MATERIAL))).toBe(true);
});

test('the images are there, not all dark, and small', async () => {
  let size = 0;
  for (const [name, { file, scale }] of baked) {
    expect(scale, name).toBeGreaterThan(0);
    // Light kept in the vertices has no image.
    if (!file) continue;
    const image = readFileSync(new URL(file, list));
    size += image.length;
    const { channels } = await sharp(image).stats();
    expect(Math.max(...channels.map(({ max }) => max)), name).toBeGreaterThan(200);
  }
  expect(size).toBeLessThan(6 * MB);
});

/** Other pairings' signs take the place of what is written in these: x, y and z. */
const SIGNS: readonly (readonly [Range, Range, Range])[] = [
  [
    [-3.4, 3.4],
    [9.1, 10.2],
    [-26.4, -25.8],
  ],
  [
    [-18.6, -14.4],
    [3.2, 4.1],
    [-22.4, -21.6],
  ],
  [
    [14.4, 18.6],
    [3.2, 4.1],
    [-22.4, -21.6],
  ],
  [
    [-17.4, -15.5],
    [2.05, 2.75],
    [-26.9, -26.1],
  ],
  [
    [15.4, 17.6],
    [2.05, 2.75],
    [-26.9, -26.1],
  ],
];

test('each sign that names a club lies wholly in the place that others may take', () => {
  const letters = hall.quads.filter(({ material }) => material === SIGN_MATERIAL);
  // Bounds are strict: a corner right on the border counts as outside.
  const inside = (spot: Spot, sign: (typeof SIGNS)[number]) =>
    sign.every(([from, to], axis) => spot[axis]! > from && spot[axis]! < to);
  for (const sign of SIGNS) {
    const [x] = sign;
    const corners = letters.map(
      ({ corners }) => corners.filter((spot) => inside(spot, sign)).length,
    );
    // Without this an empty place would pass, for instance after a sign has been moved away.
    expect(corners.filter((count) => count === 4).length, `${x}`).toBeGreaterThan(5);
    // A remainder of 1 to 3 means that a letter's piece sticks out of the place; 0 corners belong
    // to other signs and 4 lie wholly inside.
    expect(
      corners.filter((count) => count % 4),
      `${x}`,
    ).toEqual([]);
  }
});

test('nothing stands between the cameras and the pitch', () => {
  // People block the view here as well, but glowing surfaces don't, because `Solids` leaves them
  // out.
  const solids = new Solids(hall, people);
  const eyes: Spot[] = [
    [-13.75, 11.5, 24.5],
    [0, 11.5, 24.5],
    [13.75, 11.5, 24.5],
    [0, 13.5, 24],
    [26, 10.7, 17],
    [-26, 4.5, -10],
  ];
  const hidden: string[] = [];
  for (const eye of eyes) {
    for (const x of [-25, -12, 0, 12, 25]) {
      for (const z of [-16, 0, 16]) {
        const from = new Vector3(...eye);
        // Aims 0.3 m above the ground, so that the ray ends before it reaches the turf at 0.061.
        const way = new Vector3(x, 0.3, z).sub(from);
        // Has to be taken first, as `normalize` changes `way` itself.
        const distance = way.length();
        if (!solids.isFree(from, way.normalize(), distance)) hidden.push(`${eye} to ${x}, ${z}`);
      }
    }
  }
  // Gathered over all 90 lines of sight, so a failure names every blocked one.
  expect(hidden).toEqual([]);
});

test('one lamp of the pitch hangs right above the centre spot', () => {
  const { fixtures } = JSON.parse(readFileSync(assetFile(HALL_FILES.fixtures), 'utf8'));
  const lamps: Lamp[] = fixtures;
  expect(lamps.length).toBe(41);
  // Blender's z points up, so x and y are the place on the ground.
  const above = lamps.filter(
    ({ id, blenderLocation: [x, y] }) => id.startsWith(PITCH_LAMP) && x === 0 && y === 0,
  );
  // Comparing the whole list checks both that there is just one such lamp and what its power is.
  expect(above.map(({ watts }) => watts)).toEqual([650]);
});
