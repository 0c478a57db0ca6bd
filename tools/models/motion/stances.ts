/*
 * Builds the standing loops as keyed poses over time. The helper round puts the same first pose at
 * 0 and at the loop's length, so that a repeat goes on without a jump from where the last pass
 * ended. The keys between name just the channels they change. Two keeper poses are exported by
 * themselves and also open and close a loop each.
 */
import type { LOOPS } from '../../../src/arena/assetContract.ts';
import type { Key, Movement } from './keys.ts';
import { arms, feet, hands, wrists } from './pose.ts';

/** Begins and ends alike. */
const round = (length: number, first: Omit<Key, 'at'>, ...rest: Key[]): Movement => ({
  keys: [{ at: 0, ...first }, ...rest, { at: length, ...first }],
});

/**
 * Crouched, with the hips at 0.83 against 0.945 in HOLDING; the head turns back while pelvis and
 * chest lean forwards. The check by satisfies doesn't widen the type, so KeeperSet can read
 * READY.armL as surely present.
 */
export const READY = {
  root: [0, 0, 0, 0],
  hips: [0, 0.83, -0.03],
  pelvis: [0.2, 0, 0],
  chest: [0.2, 0, 0],
  head: [-0.32, 0, 0],
  ...feet(0.235, 0, 0.13, 0.05, 0.3, 0.05),
  ...arms(0.42, 0.48, 1.05, 0.1),
  ...hands(-0.25, 0.55),
} satisfies Omit<Key, 'at'>;

/**
 * The spreads go in order, so a channel that two helpers both return is taken from the later one.
 * KeeperHold names no arms, wrists or hands in its middle key.
 */
export const HOLDING = {
  root: [0, 0, 0, 0],
  hips: [0, 0.945, 0],
  pelvis: [0.02, 0, 0],
  chest: [0.06, 0, 0],
  head: [-0.03, 0, 0],
  ...feet(0.13, 0, 0.13, 0, 0.15, 0),
  ...arms(0.2, 0.3, 1.5, 0.3),
  ...wrists(0.13, 1.11, 0.32, 1),
  ...hands(0.75, 0.25),
} satisfies Omit<Key, 'at'>;

/**
 * The type asks for an entry for each name in LOOPS except Dribble, so a new loop there doesn't
 * compile until it has a stance here. Inner times are plain numbers and must stay below the length
 * given to round. In KeeperSet the hips dip to 0.812 at 0.4 and 1.2, once to each side, and the
 * key at 0.8 brings the arms back to READY.
 */
export const STANCES: Record<Exclude<keyof typeof LOOPS, 'Dribble'>, Movement> = {
  Idle: round(
    4,
    {
      hips: [0.022, 0.9, -0.02],
      pelvis: [0.1, 0, -0.02],
      chest: [0.12, 0, 0.025],
      head: [-0.18, 0.03, 0],
      footL: [0.185, 0, 0.16, 0, 0.24, 0.06],
      footR: [-0.185, 0, 0.08, 0, 0.24, 0.06],
      armL: [0.12, 0.24, 0.72, 0.3],
      armR: [0.02, 0.26, 0.6, 0.3],
    },
    { at: 1, chest: [0.09, 0, 0.02], armL: [0.14, 0.27, 0.74, 0.3], armR: [0.04, 0.29, 0.62, 0.3] },
    {
      at: 2,
      hips: [-0.024, 0.896, -0.015],
      pelvis: [0.1, 0.02, 0.024],
      chest: [0.12, -0.02, -0.028],
      head: [-0.16, -0.05, 0],
      armL: [0.08, 0.24, 0.66, 0.3],
      armR: [0.08, 0.25, 0.68, 0.3],
    },
    {
      at: 3,
      chest: [0.09, -0.01, -0.015],
      armL: [0.12, 0.27, 0.7, 0.3],
      armR: [0.05, 0.28, 0.64, 0.3],
    },
  ),
  // Only hips and chest tell the side: they alone are mirrored.
  Shield: round(
    2,
    {
      hips: [0, 0.85, 0],
      pelvis: [0.14, 0.3, 0],
      chest: [0.16, 0.22, 0],
      head: [0.05, 0, 0],
      ...feet(0.2, 0, 0.14, 0, 0.25, 0),
      ...arms(0, 0.95, 0.75, 0),
    },
    { at: 0.5, hips: [0, 0.835, 0.01], chest: [0.19, 0.26, 0] },
    {
      at: 1,
      hips: [0, 0.85, 0],
      chest: [0.16, 0.22, 0],
      ...arms(0.06, 1, 0.7, 0),
    },
    { at: 1.5, hips: [0, 0.84, -0.01], chest: [0.18, 0.25, 0] },
  ),
  KeeperSet: round(
    1.6,
    READY,
    {
      at: 0.4,
      hips: [0.012, 0.812, -0.03],
      ...arms(0.45, 0.5, 1.02, 0.1),
    },
    { at: 0.8, hips: [0, 0.83, -0.03], armL: READY.armL, armR: READY.armR },
    {
      at: 1.2,
      hips: [-0.012, 0.812, -0.03],
      ...arms(0.45, 0.5, 1.02, 0.1),
    },
  ),
  KeeperHold: round(2.4, HOLDING, {
    at: 1.2,
    hips: [0, 0.942, 0.002],
    chest: [0.035, 0, 0],
    head: [-0.01, 0.08, 0],
  }),
  // Hands before what a free kick mustn't hit.
  Wall: round(
    2.8,
    {
      hips: [0, 0.94, -0.01],
      pelvis: [0.02, 0, 0],
      chest: [0.1, 0, 0],
      head: [-0.06, 0, 0],
      ...feet(0.12, 0, 0.13, 0, 0.12, 0),
      ...arms(0.35, 0.12, 0.7, 0.4),
      wristL: [0.075, 0.93, 0.2, 1],
      wristR: [-0.075, 0.95, 0.225, 1],
      ...hands(0.2, 0.3),
    },
    { at: 1.4, hips: [0.008, 0.936, -0.01], chest: [0.13, 0, 0], head: [-0.09, 0.1, 0] },
  ),
};
