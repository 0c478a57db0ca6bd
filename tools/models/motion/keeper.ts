/*
 * Builds the goalkeeper's movements as keyed poses: three dives from one function, the rise after
 * them, and the work with the ball. Dives tip the whole figure through `root`, while the catch and
 * the punch take their flight from `jump` and merge the other parts into it. Shared poses join the
 * clips: a dive ends on `LYING`, where the rise begins, and block and catch end on `HOLDING`,
 * where the throw begins. In a spread, what comes later wins, so changes to a stance must follow
 * it.
 */
import { DIVE_TIMES, type GestureName } from '../../../src/arena/assetContract.ts';
import { jump, type Key, type Movement, merge } from './keys.ts';
import { arms, feet, hands, wrists } from './pose.ts';
import { HOLDING, READY } from './stances.ts';

/**
 * Picks the gesture names that begin with Keeper. As `KEEPER` is a record over them, a new name in
 * the contract won't compile until it has a movement here.
 */
type Keeper = Extract<GestureName, `Keeper${string}`>;

/**
 * `strike` turns the root about the hips, so root y is just how far they are shifted from
 * standing: `tipped(0.25, 1.42)` gives y = 0.25 - 0.97 = -0.72. That makes 0.25 their real height
 * as long as the key's own `hips` are at 0.97 too, which is why the tipped poses repeat this
 * constant. A key with lower `hips`, such as the crouch at 0.08, sinks by that much more.
 */
const STANDING_HIPS = 0.97;
/** Tipped over by so much, with the hips so high. */
const tipped = (hips: number, roll: number) => [0, hips - STANDING_HIPS, 0, roll] as const;

/** On his right side, the ball before his face. */
const LYING = {
  root: tipped(0.25, 1.42),
  hips: [0, STANDING_HIPS, 0],
  pelvis: [0.1, 0, 0],
  chest: [0.3, 0, 0],
  head: [0.05, 0, 0],
  ...feet(0.055, 0.3, 0.1, 0.9, 0.1, 0),
  ...arms(1.4, 0.1, 0.9, 0.3),
  ...wrists(0.12, 1.42, 0.42, 1),
  ...hands(0.3, 0.3),
} satisfies Omit<Key, 'at'>;

/** `hips` is their height at full stretch, `roll` what brings the hands to theirs. */
function dive(hips: number, roll: number): Movement {
  // True for a stretch height of 0.34, false for 0.74 and 1.2. A low dive crouches deeper and
  // leaves with its root at 0.78 instead of 0.93; the feet are then set higher in the figure's own
  // frame, 0.14 against 0.02, to make up for most of that drop.
  const low = hips < 0.5;
  // Feet and wrists are placed in the root's frame and tip over with it: at full stretch a wrist y
  // of 2.03 lies along the body, beyond the head, not straight up. At `leave` the roll is 0.38 of
  // the full one, about 0.49 for 1.29. From `ground` on, the three dives share the same keys,
  // whatever their height. Nothing sorts this list, so `leave` must fall between 0.08 and 0.29,
  // and `ground` and `still` in that order between 0.4 and 1. The two `LYING` keys hold him down
  // until the clip ends.
  return {
    keys: [
      { at: 0, ...READY, ...wrists(0.3, 1, 0.3, 0) },
      {
        at: 0.08,
        root: tipped(0.97, 0.14),
        hips: [0, low ? 0.7 : 0.75, -0.02],
        pelvis: [0.25, 0, 0],
        chest: [0.25, 0, 0],
        ...feet(0.19, 0, 0.13, 0.1, 0.1, 0.1),
        ...arms(0.35, 0.45, 1, 0.1),
      },
      {
        at: DIVE_TIMES.leave,
        root: tipped(low ? 0.78 : 0.93, 0.38 * roll),
        hips: [0, 0.93, 0],
        pelvis: [0.08, 0, 0],
        chest: [0.05, 0, 0],
        head: [-0.15, 0, 0],
        ...feet(0.11, low ? 0.14 : 0.02, 0.13, 0.7, 0.1, 0),
        ...arms(1.05, 0.35, 1, 0),
        ...wrists(0.12, 1.9, 0.3, 0),
      },
      { at: 0.29, ...arms(2.2, 0.2, 0.6, 0), ...wrists(0.1, 1.97, 0.2, 0.5) },
      {
        at: 0.4,
        root: tipped(hips, roll),
        hips: [0, STANDING_HIPS, 0],
        pelvis: [-0.08, 0, 0],
        chest: [-0.12, 0, 0],
        head: [-0.1, 0, 0],
        footL: [0.075, 0.07, -0.27, 1.6, 0.05, 0],
        footR: [-0.075, -0.02, 0.02, 1.1, 0.05, 0],
        ...arms(2.9, 0.1, 0.15, 0),
        ...wrists(0.085, 2.03, 0.06, 1),
        ...hands(-0.1, 1.2),
      },
      {
        at: DIVE_TIMES.ground,
        root: tipped(0.25, 1.6),
        pelvis: [0, 0, 0],
        chest: [0.05, 0, 0],
        ...feet(0.06, 0.1, 0, 1.2, 0.1, 0),
        ...wrists(0.1, 1.93, 0.2, 1),
        ...hands(0.1, 0.9),
      },
      { at: DIVE_TIMES.still, ...LYING },
      { at: 1, ...LYING },
    ],
  };
}

/**
 * The first key must stay the pose on which `dive` ends, or he would jump when one clip follows
 * the other. While the root is still low, the feet are raised within its frame to meet the ground:
 * at 0.38 root y is 0.74 - 0.97 = -0.23, and a foot y of 0.275 offsets it. Change one and the
 * other has to follow.
 */
const GET_UP: Key[] = [
  { at: 0, ...LYING },
  {
    at: 0.2,
    root: tipped(0.33, 0.95),
    hips: [0, STANDING_HIPS, 0],
    pelvis: [0.45, 0, 0],
    chest: [0.4, 0, 0],
    head: [-0.2, 0, 0],
    ...feet(0.1, 0.62, 0.22, 0.6, 0.1, 0.1),
    ...arms(0.9, 0.3, 0.8, 0.2),
    ...wrists(0.22, 1.1, 0.45, 0.5),
  },
  {
    at: 0.38,
    root: tipped(0.74, 0.26),
    hips: [0, 0.8, -0.04],
    pelvis: [0.5, 0, 0],
    chest: [0.35, 0, 0],
    head: [-0.4, 0, 0],
    ...feet(0.17, 0.275, 0.13, 0.3, 0.1, 0.1),
    ...arms(0.7, 0.4, 0.7, 0.1),
  },
  { at: 0.6, ...READY, ...wrists(0.3, 1, 0.3, 0) },
];

/** Down behind the ball, then up with it at his chest. */
const BLOCK: Key[] = [
  { at: 0, ...READY, ...wrists(0.2, 0.95, 0.35, 0) },
  {
    at: 0.2,
    hips: [0, 0.78, 0],
    pelvis: [0.3, 0, 0],
    chest: [0.25, 0, 0],
    ...wrists(0.19, 0.86, 0.46, 0.7),
    ...hands(-0.2, -0.3),
  },
  {
    at: 0.36,
    hips: [0, 0.75, -0.05],
    pelvis: [0.38, 0, 0],
    chest: [0.36, 0, 0],
    head: [-0.1, 0, 0],
    ...feet(0.2, 0, 0.13, 0.1, 0.1, 0),
    ...wrists(0.125, 0.82, 0.42, 1),
    ...hands(0.35, 0.1),
  },
  {
    at: 0.5,
    hips: [0, 0.76, -0.04],
    pelvis: [0.34, 0, 0],
    chest: [0.42, 0, 0],
    head: [-0.05, 0, 0],
    ...wrists(0.125, 0.92, 0.38, 1),
    ...hands(0.7, 0.2),
  },
  { at: 0.9, ...HOLDING },
];

/** Up off the left foot, the right knee before him, the ball at the highest point. */
const CATCH: Key[] = merge(jump(0.2, 0.45, 0.24), [
  { at: 0, ...READY, ...wrists(0.2, 1.3, 0.35, 0) },
  {
    at: 0.1,
    hips: [0, 0.77, -0.03],
    pelvis: [0.25, 0, 0],
    chest: [0.2, 0, 0],
    ...arms(-0.2, 0.4, 0.7, 0.1),
    footL: [0.18, 0, 0.13, 0, 0.15, 0],
    footR: [-0.18, 0, 0.13, 0.1, 0.15, 0],
  },
  {
    at: 0.2,
    pelvis: [0.05, 0, 0],
    chest: [0, 0, 0],
    head: [-0.35, 0, 0],
    footL: [0.13, 0, 0.13, 0.7, 0.1, 0],
    footR: [-0.13, 0.25, 0.22, 0.6, 0.1, 0],
    ...arms(1.6, 0.3, 1, 0),
    ...wrists(0.16, 1.72, 0.4, 0.5),
  },
  {
    at: 0.45,
    pelvis: [-0.04, 0, 0],
    chest: [-0.08, 0, 0],
    head: [-0.42, 0, 0],
    footL: [0.11, 0.17, -0.02, 1.2, 0.1, 0],
    footR: [-0.11, 0.62, 0.34, 0.8, 0.1, 0],
    ...arms(2.8, 0.15, 0.3, 0),
    ...wrists(0.12, 2.1, 0.24, 1),
    ...hands(-0.1, 0.9),
  },
  { at: 0.5, ...wrists(0.12, 2.04, 0.3, 1) },
  { at: 0.6, ...wrists(0.13, 1.7, 0.44, 1) },
  {
    at: 0.7,
    pelvis: [0.08, 0, 0],
    chest: [0.15, 0, 0],
    head: [0, 0, 0],
    footL: [0.14, 0, 0.13, 0.45, 0.12, 0],
    footR: [-0.14, 0.02, 0.2, 0.4, 0.12, 0],
    ...arms(0.9, 0.3, 1.5, 0.3),
    ...wrists(0.13, 1.36, 0.36, 1),
    ...hands(0.5, 0.4),
  },
  {
    at: 0.8,
    hips: [0, 0.84, -0.03],
    pelvis: [0.16, 0, 0],
    chest: [0.2, 0, 0],
    footL: [0.14, 0, 0.13, 0, 0.12, 0],
    footR: [-0.14, 0, 0.16, 0, 0.12, 0],
  },
  { at: 1, ...HOLDING },
]);

/**
 * Both fists through the ball at the top of a jump. `jump` gives the hips from 0.18 to 0.66,
 * rising from 0.98 to 1.2 at 0.42, so the keys in between name none. The chest leans back to -0.22
 * at 0.32, then swings forward to 0.2 at 0.5, while the wrists go from z 0.26 to 0.5. Their weight
 * is 1 through the blow, so the targets and not the arm angles decide where the fists are; it
 * falls to 0.4 on landing and 0 at the end.
 */
const PUNCH: Key[] = merge(jump(0.18, 0.42, 0.22), [
  { at: 0, ...READY, ...wrists(0.2, 1.3, 0.35, 0) },
  {
    at: 0.09,
    hips: [0, 0.77, -0.03],
    pelvis: [0.25, 0, 0],
    chest: [0.2, 0, 0],
    footL: [0.18, 0, 0.13, 0, 0.15, 0],
    footR: [-0.18, 0, 0.13, 0.1, 0.15, 0],
  },
  {
    at: 0.18,
    pelvis: [0, 0, 0],
    chest: [-0.1, 0, 0],
    head: [-0.3, 0, 0],
    footL: [0.13, 0, 0.13, 0.7, 0.1, 0],
    footR: [-0.13, 0.2, 0.2, 0.6, 0.1, 0],
    ...arms(1, 0.3, 2.1, 0.4),
    ...wrists(0.09, 1.5, 0.3, 0.7),
  },
  { at: 0.32, chest: [-0.22, 0, 0], ...wrists(0.08, 1.72, 0.26, 1) },
  {
    at: 0.42,
    pelvis: [0.04, 0, 0],
    chest: [0.08, 0, 0],
    head: [-0.35, 0, 0],
    footL: [0.11, 0.2, -0.08, 1.3, 0.1, 0],
    footR: [-0.11, 0.5, 0.3, 0.9, 0.1, 0],
    ...arms(2.4, 0.1, 0.4, 0.2),
    ...wrists(0.065, 2.03, 0.42, 1),
    ...hands(0.2, 0.3),
  },
  { at: 0.5, chest: [0.2, 0, 0], ...wrists(0.1, 1.96, 0.5, 1) },
  {
    at: 0.66,
    pelvis: [0.1, 0, 0],
    chest: [0.18, 0, 0],
    footL: [0.15, 0, 0.13, 0.45, 0.12, 0],
    footR: [-0.15, 0.02, 0.2, 0.4, 0.12, 0],
    ...arms(0.9, 0.5, 0.9, 0.1),
    ...wrists(0.3, 1.35, 0.45, 0.4),
  },
  {
    at: 0.76,
    hips: [0, 0.8, -0.03],
    pelvis: [0.22, 0, 0],
    footL: [0.18, 0, 0.13, 0, 0.2, 0],
    footR: [-0.18, 0, 0.15, 0, 0.2, 0],
  },
  { at: 1, ...READY, ...wrists(0.3, 1.1, 0.4, 0) },
]);

/** Out from the chest with both hands, stepping into it; the right one sends it off. */
const THROW: Key[] = [
  { at: 0, ...HOLDING },
  {
    at: 0.14,
    hips: [-0.02, 0.9, -0.03],
    pelvis: [0.06, -0.2, 0],
    chest: [-0.02, -0.3, 0],
    head: [0, 0.4, 0],
    footL: [0.12, 0.05, 0.28, -0.1, 0.1, 0],
    footR: [-0.14, 0, 0.02, 0.1, 0.3, 0.1],
    wristL: [0.06, 1.26, 0.3, 1],
    wristR: [-0.19, 1.3, 0.2, 1],
  },
  {
    at: 0.24,
    hips: [0.02, 0.86, 0.1],
    pelvis: [0.14, 0.05, 0],
    chest: [0.1, 0.15, 0],
    head: [-0.2, -0.1, 0],
    footL: [0.13, 0, 0.46, 0, 0.1, 0],
    footR: [-0.14, 0, 0.02, 0.7, 0.3, 0.1],
    armL: [0.9, 0.3, 0.9, 0.1],
    armR: [1.3, 0.1, 0.4, 0],
    wristL: [0.12, 1.36, 0.48, 1],
    wristR: [-0.12, 1.42, 0.54, 1],
    handR: [-0.2, 0.9],
  },
  {
    at: 0.34,
    hips: [0.04, 0.88, 0.17],
    pelvis: [0.12, 0.2, 0],
    chest: [0.14, 0.35, -0.04],
    head: [-0.2, -0.35, 0],
    footR: [-0.14, 0.05, 0.03, 1, 0.2, 0],
    armL: [0, 0.6, 1, 0.1],
    armR: [1.7, 0.05, 0.2, 0],
    wristL: [0.3, 1.2, 0.3, 0.4],
    wristR: [-0.04, 1.56, 0.78, 1],
    handR: [0.5, 0.9],
  },
  { at: 0.5, armR: [1.2, 0.2, 0.5, 0], footR: [-0.14, 0.07, 0.18, 0.7, 0.15, 0] },
  { at: 0.62, armR: [0.8, 0.3, 0.8, 0], footR: [-0.14, 0.05, 0.32, 0.4, 0.12, 0] },
  {
    at: 0.8,
    ...READY,
    hips: [0, 0.87, 0.32],
    ...feet(0.16, 0, 0.46, 0, 0.15, 0),
    wristL: [0.3, 1, 0.4, 0],
    wristR: [-0.3, 1, 0.4, 0],
  },
];

/**
 * The dives differ by height and roll: the higher the hips, the less he is tipped at full stretch.
 * No movement here has a lag, so trunk and arms keep time with the hips. The throw's step is in
 * its hips and feet, not in the root: it ends with the hips at z 0.32 and both feet at 0.46.
 */
export const KEEPER: Record<Keeper, Movement> = {
  KeeperDive: dive(0.74, 1.29),
  KeeperDiveLow: dive(0.34, 1.6),
  KeeperDiveHigh: dive(1.2, 0.92),
  KeeperGetUp: { keys: GET_UP },
  KeeperBlock: { keys: BLOCK },
  KeeperCatchHigh: { keys: CATCH },
  KeeperPunch: { keys: PUNCH },
  KeeperThrow: { keys: THROW },
};
