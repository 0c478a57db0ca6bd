/*
 * Places the hall's lamps for the fixtures list, for the hash of what the light was baked from,
 * and for the roof, which hangs housings where an id begins with PITCH_LAMP. `lamp` gives each
 * place in both coordinate systems, but `target` stays in the Z-up one.
 */
import { PITCH_LAMP } from '../../../src/arena/assetContract.ts';
import type { Spot } from './surfaces.ts';

/** A square lamp as the game reads it: Z is up and +y the far side. Colours are linear. */
export interface Lamp {
  id: string;
  type: 'area';
  blenderLocation: Spot;
  runtimeLocation: Spot;
  target: Spot;
  color: Spot;
  watts: number;
  sizeMeters: number;
}

/**
 * [0, -21, 14.4] becomes [0, 14.4, 21]. At y = 0, `0 - y` gives 0 where `-y` would give -0.
 */
export const toScene = ([x, y, z]: Spot): Spot => [x, z, 0 - y];

const lamp = (
  id: string,
  at: Spot,
  target: Spot,
  [color, watts, sizeMeters]: readonly [Spot, number, number],
): Lamp => ({
  id,
  type: 'area',
  blenderLocation: at,
  runtimeLocation: toScene(at),
  target,
  color,
  watts,
  sizeMeters,
});

const WHITE: Spot = [0.94, 0.96, 1];
const PITCH = [WHITE, 650, 3.5] as const;
const BENCH = [WHITE, 260, 3] as const;
const MEDIA = [[1, 0.46, 0.12], 400, 5] as const;
const STAND = [WHITE, 1600, 18] as const;

/**
 * Targets are drawn in towards the middle: the lamp at 30, 20 aims at 26.4, 16.8.
 */
export const LAMPS: readonly Lamp[] = [
  ...[-20, -10, 0, 10, 20].flatMap((y) =>
    [-30, -20, -10, 0, 10, 20, 30].map((x) =>
      lamp(`${PITCH_LAMP}${x} ${y}`, [x, y, 14.08], [0.88 * x, 0.84 * y, 0], PITCH),
    ),
  ),
  ...[-17.6, 17.6].map((x) => lamp(`Bench ${x}`, [x, 13, 4.6], [x, 25, 1.2], BENCH)),
  ...[-24, 0, 24].map((x) => lamp(`Media ${x}`, [x, 14, 13.2], [x, 26, 8], MEDIA)),
  lamp('Near stand', [0, -21, 14.4], [0, -23, 2], STAND),
];
