import { PlaneGeometry } from 'three';
import type { Blocks, Triple } from './blocks.ts';
import { RAILS, type Site } from './site.ts';

const HEIGHT = 17;
const HALF_LENGTH = 52;
const HALF_WIDTH = 44;

/** Looks down, like everything up here: from above one sees through it. */
function slab(
  blocks: Blocks,
  [x, y, z]: Triple,
  [w, d]: [number, number],
  colour: number,
  shine: number,
): void {
  blocks.add(new PlaneGeometry(w, d).rotateX(Math.PI / 2).translate(x, y, z), colour, shine);
}

/** Ceiling, girders and rows of lamps. */
export function buildRoof({ blocks }: Site): void {
  slab(blocks, [0, HEIGHT + 2.5, 0], [2 * HALF_LENGTH, 2 * HALF_WIDTH], 0x0d1624, 0.5);
  for (let x = -48; x <= 48; x += 8) {
    slab(blocks, [x, HEIGHT + 0.6, 0], [0.5, 2 * HALF_WIDTH], 0x31465c, 0.35);
  }
  for (let z = -40; z <= 40; z += 8) {
    slab(blocks, [0, HEIGHT, z], [2 * HALF_LENGTH, 0.35], 0x3d566e, 0.4);
    if (Math.abs(z) > 16) continue;
    for (let x = -28; x <= 28; x += 8) {
      slab(blocks, [x, HEIGHT - 0.1, z], [2.6, 0.7], 0xe6f4ff, 1);
    }
  }
}

/** A mast at each corner whose three lamps throw beams on the pitch. */
export function buildFloodlights({ blocks, glow }: Site): void {
  for (const x of [-31, 31]) {
    for (const z of [-23, 23]) {
      blocks.box([x, 6, z], [0.22, 12, 0.22], RAILS);
      slab(blocks, [x, 13, z], [3, 1.1], 0x2a3c52, 1);
      for (let lamp = -1; lamp <= 1; lamp++) {
        const from: Triple = [x + 0.84 * lamp, 12.86, z];
        slab(blocks, from, [0.66, 0.8], 0xbdeeff, 1);
        // The light of the near ones would lie over the picture.
        if (z < 0) glow.beam(from, [x * (0.42 + 0.2 * lamp), 0, z * 0.25], 0x9fd4ff);
      }
      if (z < 0) glow.flare([x, 12.9, z], 5, 0xbfe6ff);
    }
  }
}
