/*
 * Builds the keyed movements that players go through after a goal, as lists of poses in seconds
 * from the clip's start. A key names just the parts that change there; `movement` runs a separate
 * curve for each part through the keys that name it. The scorer's list is merged with the hips of
 * a jump, so his keys at 0.26, 0.5 and 0.74 leave `hips` out: a value there would replace the
 * jump's. All three lists begin and end on `LIGHT`.
 */
import type { GOAL_GESTURES } from '../../../src/arena/assetContract.ts';
import { LIGHT } from './gestures.ts';
import { jump, type Key, type Movement, merge } from './keys.ts';
import { arms, type Foot, wrists } from './pose.ts';

/**
 * `feet` can't serve here, since it gives both feet the same z: this stance has the left ball at
 * 0.15 and the right at 0.1. `tip` lifts the heels while y stays 0, so the balls of the feet keep
 * to the ground, as in `stand(0.75)` at the scorer's take-off.
 */
const stand = (tip = 0): { footL: Foot; footR: Foot } => ({
  footL: [0.16, 0, 0.15, tip, 0.18, 0.05],
  footR: [-0.16, 0, 0.1, tip, 0.18, 0.05],
});

/** A leap with the fist up, a pull of the elbow, then arms like wings, with which he may run off. */
const SCORER: Key[] = merge(jump(0.26, 0.5, 0.3), [
  { at: 0, ...LIGHT },
  {
    at: 0.15,
    hips: [0, 0.8, -0.02],
    pelvis: [0.28, 0, 0],
    chest: [0.22, 0, 0],
    head: [-0.3, 0, 0],
    ...stand(0.05),
    armL: [-0.5, 0.35, 0.9, 0],
    armR: [-0.6, 0.35, 1.2, 0],
  },
  {
    at: 0.26,
    pelvis: [0.04, 0, 0],
    chest: [-0.02, 0, 0],
    ...stand(0.75),
    armL: [0.5, 0.4, 1.4, 0.1],
    armR: [1.4, 0.3, 1.5, 0],
  },
  {
    at: 0.5,
    pelvis: [-0.05, 0.1, 0],
    chest: [-0.16, 0.2, -0.1],
    head: [-0.15, 0, 0],
    footL: [0.13, 0.34, -0.2, 1.4, 0.1, 0],
    footR: [-0.13, 0.45, 0.22, 0.9, 0.1, 0.1],
    armL: [0.2, 0.7, 1.5, 0.1],
    armR: [2.95, 0.12, 0.25, 0],
  },
  { at: 0.74, pelvis: [0.08, 0, 0], chest: [0.1, 0, 0], head: [-0.2, 0, 0], ...stand(0.45) },
  { at: 0.86, hips: [0, 0.82, -0.02], pelvis: [0.22, 0, 0], chest: [0.2, 0, 0], ...stand() },
  { at: 0.98, hips: [0, 0.92, 0], armL: [0.4, 0.7, 1.7, 0.1], armR: [1.5, 0.35, 1.9, 0.1] },
  {
    at: 1.16,
    hips: [0, 0.85, -0.02],
    pelvis: [0.2, 0, 0],
    chest: [0.42, -0.15, 0.05],
    head: [-0.3, 0, 0],
    armL: [0.3, 0.5, 1.9, 0.2],
    armR: [-0.35, 0.3, 2.05, 0.2],
  },
  {
    at: 1.55,
    hips: [0, 0.94, 0.01],
    pelvis: [0, 0, 0],
    chest: [-0.14, 0, 0],
    head: [-0.2, 0, 0],
    ...stand(),
    ...arms(0.25, 1.5, 0.3, 0),
  },
  { at: 2, chest: [-0.1, 0.12, 0.12], head: [-0.18, 0.15, 0], armL: [0.35, 1.7, 0.25, 0] },
  { at: 2.45, chest: [-0.1, -0.12, -0.12], head: [-0.18, -0.15, 0], armR: [0.35, 1.7, 0.25, 0] },
  { at: 2.8, chest: [0, 0, 0], ...arms(0.3, 1.4, 0.4, 0) },
  { at: 3.2, ...LIGHT, ...stand() },
]);

/** Both arms up, bouncing on his toes. */
const MATE: Key[] = [
  { at: 0, ...LIGHT },
  {
    at: 0.14,
    hips: [0, 0.86, -0.01],
    pelvis: [0.16, 0, 0],
    chest: [0.14, 0, 0],
    ...stand(),
    ...arms(0.3, 0.4, 1.5, 0.1),
  },
  ...[0.4, 0.8, 1.2, 1.6].flatMap((top, i): Key[] => [
    {
      at: top,
      hips: [0, 0.985, 0],
      pelvis: [-0.02, 0, 0],
      chest: [-0.12, i % 2 ? 0.12 : -0.12, 0],
      head: [-0.12, 0, 0],
      ...stand(0.5),
      armL: [2.65, 0.4, 0.35, 0],
      armR: [2.75, 0.35, 0.3, 0],
    },
    {
      at: top + 0.2,
      hips: [0, 0.91, -0.01],
      pelvis: [0.08, 0, 0],
      chest: [0, 0, 0],
      ...stand(0.05),
      armL: [2.25, 0.45, 0.95, 0.1],
      armR: [2.3, 0.4, 1, 0.1],
    },
  ]),
  { at: 2.3, ...LIGHT, ...stand() },
];

/** Hands to his head, then they fall. */
const BEATEN: Key[] = [
  { at: 0, ...LIGHT },
  {
    at: 0.5,
    hips: [0.01, 0.94, -0.01],
    pelvis: [0, 0, 0],
    chest: [-0.06, 0, 0],
    head: [-0.1, 0, 0],
    ...stand(),
    ...arms(1.6, 0.95, 2.2, 0.2),
    ...wrists(0.115, 1.83, 0.05, 1),
  },
  {
    at: 1.35,
    hips: [-0.01, 0.935, -0.01],
    chest: [0.08, 0, 0],
    head: [0.25, 0, 0],
    ...wrists(0.115, 1.81, 0.13, 1),
  },
  {
    at: 1.9,
    chest: [0.16, 0, 0],
    head: [0.32, 0.1, 0],
    ...arms(0.1, 0.2, 0.4, 0.2),
    ...wrists(0.3, 1, 0.2, 0),
  },
  { at: 2.6, ...LIGHT, ...stand() },
];

/**
 * Chest, head, arms and hands are read `lag` seconds late, fading to nothing at both ends. For
 * Celebrate, at 1 s they show their pose of 0.97 s; at 0.05 s the delay is 0.4 of 0.03, or 0.012.
 * Feet and wrist targets aren't delayed. Dismay has no lag.
 */
export const AFTER_GOAL: Record<(typeof GOAL_GESTURES)[number], Movement> = {
  Celebrate: { keys: SCORER, lag: 0.03 },
  Cheer: { keys: MATE, lag: 0.04 },
  Dismay: { keys: BEATEN },
};
