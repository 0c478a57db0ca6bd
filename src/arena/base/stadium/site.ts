import { clamp } from '#common';
import type { Blocks, LightAt } from './blocks.ts';
import type { Seat } from './crowd.ts';
import type { Glow } from './glow.ts';

/** What the stadium is put together from. */
export interface Site {
  blocks: Blocks;
  glow: Glow;
  /** Places for the crowd. */
  seats: Seat[];
}

export const CONCRETE = 0x2b323b;
export const STEPS = 0x21272f;
export const SEAT_BACKS = 0x333e4c;
export const RAILS = 0x46535f;

/** Light strips at the left and right end, and along the far and near touchline. */
export const STRIPS = { '-1': 0x13dba7, '1': 0x557dff };

/** The floodlights aim at the pitch; what spills over dies away up the stands. */
export const spill: LightAt = ([x, y, z], [nx, ny, nz]) => {
  const inX = clamp(x, -25, 25) - x;
  const inZ = clamp(z, -16, 16) - z;
  const off = Math.hypot(inX, inZ);
  const facing = off > 0 ? Math.max(0, (nx * inX + nz * inZ) / off) : 0;
  const light = 1.1 * Math.exp(-off / 12) * (0.35 + 0.4 * Math.max(0, ny) + 0.45 * facing);
  const haze = 0.16 + 0.004 * y;
  return [0.96 * light + 0.8 * haze, light + haze, 1.04 * light + 1.35 * haze];
};
