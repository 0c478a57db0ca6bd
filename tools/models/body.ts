/*
 * Models a player's clothed body below the head as overlapping tubes. The tables hold
 * cross-sections without naming a side or control; trunk, leg and arm turn them into rings with a
 * place and a hold, and Clay.loft skins these. Parts are not stitched together: their open ends
 * are hidden inside a neighbour, as the bare arm's top is in the sleeve, so a change to one table
 * has to keep that overlap. Everything is appended to the one clay that dressPlayer is given.
 */
import { Vector3 } from 'three';
import { FINGERS, PHALANGES, SIDES, type Side } from '../../src/arena/assetContract.ts';
import { type Clay, chain, type Hold, type Ring, soft } from './clay.ts';
import {
  ARM_ANGLE,
  DIGITS,
  digitDirection,
  onArm,
  outwards,
  restOf,
  WRIST,
} from './skeleton.ts';

/**
 * Up to 1.02 the hips alone carry a point, from 1.17 the chest alone. At 1.1 the chest has about
 * 0.55 and the hips 0.45.
 */
const trunkHold = (y: number): Hold => chain('Hips', ['Chest', soft(y, 1.02, 1.17)]);

/**
 * The limits are given high to low, so soft rises as y drops. Each later control takes its share
 * off the earlier ones and the sum stays 1: at y = 0.51 the thigh has nothing left of the hips and
 * shares half and half with the shin.
 */
const legHold = (side: Side, y: number): Hold =>
  chain(
    'Hips',
    [`Thigh${side}`, soft(y, 0.98, 0.86)],
    [`Shin${side}`, soft(y, 0.555, 0.465)],
    [`Foot${side}`, soft(y, 0.125, 0.07)],
  );

/**
 * `along` grows towards the hand. At 0 chest and upper arm hold half each, and from 0.6 on the
 * hand holds alone.
 */
const armHold = (side: Side, along: number): Hold =>
  chain(
    'Chest',
    [`UpperArm${side}`, soft(along, -0.055, 0.055)],
    [`Forearm${side}`, soft(along, 0.255, 0.345)],
    [`Hand${side}`, soft(along, 0.55, 0.6)],
  );

type Trunk = Omit<Ring, 'at' | 'on'> & { y: number; z?: number };
/**
 * The hold comes from the ring's height once, so all points of a ring move alike.
 */
const trunk = (rings: Trunk[]): Ring[] =>
  rings.map(({ y, z = 0, ...ring }) => ({ ...ring, at: new Vector3(0, y, z), on: trunkHold(y) }));

type Leg = Omit<Ring, 'at' | 'on'> & { y: number; x?: number; z?: number };
/** `x` counts outwards from the leg's middle. */
const leg = (side: Side, rings: Leg[]): Ring[] =>
  rings.map(({ y, x = 0, z = 0, ...ring }) => ({
    ...ring,
    at: new Vector3(outwards(side) * (0.095 + x), y, z),
    on: legHold(side, y),
  }));

type Arm = Omit<Ring, 'at' | 'on'> & { along: number; z?: number; outer?: number };
const arm = (side: Side, rings: Arm[]): Ring[] =>
  rings.map(({ along, z = 0, outer = 0, ...ring }) => ({
    ...ring,
    at: onArm(side, along, z, outer),
    on: armHold(side, along),
  }));
/**
 * Direction of an arm ring's width. Loft's faces look outwards when the rings follow each other
 * along across × front, which is down the arm here.
 */
const acrossArm = (side: Side) =>
  new Vector3(Math.cos(ARM_ANGLE), outwards(side) * Math.sin(ARM_ANGLE), 0);

/**
 * Bounds for the cloth's v: a point at y = 1.215 gets 0.5, and the collar's top ring at 1.553 is
 * held at 1.
 */
const HEM = 0.885;
const COLLAR = 1.545;
/** Once round the body, and from the hem up to the collar. */
const clothUv = (round: number, at: Vector3) =>
  [round, Math.min(1, Math.max(0, (at.y - HEM) / (COLLAR - HEM)))] as const;

/** Flat where badge and number lie on it. */
const FLAT = [2.5, 3.1] as const;
/**
 * Runs up inside the collar, down the outside and back up inside the hem. Going up turns the faces
 * inwards, which makes the dark lining visible from below; its last ring, 0.165 at y = 0.95, sinks
 * into the shorts with their 0.168. A role lasts until the next one, so `Jersey` has to end the
 * collar's trim.
 */
const SHIRT: Trunk[] = [
  { y: 1.535, z: -0.012, wide: 0.062, front: 0.058, back: 0.058, role: 'Trim' },
  { y: 1.553, z: -0.012, wide: 0.066, front: 0.062, back: 0.06 },
  { y: 1.535, z: -0.01, wide: 0.074, front: 0.069, back: 0.066, role: 'Jersey' },
  { y: 1.524, z: -0.01, wide: 0.105, front: 0.076, back: 0.078 },
  { y: 1.503, z: -0.006, wide: 0.155, front: 0.088, back: 0.094 },
  { y: 1.47, wide: 0.18, front: 0.108, back: 0.118, square: [2.3, 2.6] },
  { y: 1.425, wide: 0.187, front: 0.126, back: 0.131, square: FLAT },
  { y: 1.37, wide: 0.189, front: 0.136, back: 0.1365, square: FLAT },
  { y: 1.3, wide: 0.188, front: 0.1365, back: 0.136, square: FLAT },
  { y: 1.23, wide: 0.181, front: 0.131, back: 0.132, square: FLAT },
  { y: 1.17, wide: 0.175, front: 0.127, back: 0.128, square: FLAT, folds: 0.008 },
  { y: 1.1, wide: 0.171, front: 0.124, back: 0.124, square: [2.3, 2.6], folds: 0.014 },
  { y: 1.03, wide: 0.173, front: 0.124, back: 0.127, square: [2.3, 2.5], folds: 0.02 },
  { y: 0.96, wide: 0.181, front: 0.128, back: 0.137, square: [2.3, 2.4], folds: 0.024 },
  { y: HEM, wide: 0.188, front: 0.135, back: 0.146, square: [2.3, 2.4], folds: 0.03 },
  { y: HEM + 0.003, wide: 0.182, front: 0.129, back: 0.14, square: [2.3, 2.4], folds: 0.03 },
  { y: 0.95, wide: 0.165, front: 0.112, back: 0.122, shade: 0.4 },
];

/**
 * `end` must stay above 0.138, or the trim's ring would come before the one at 0.11. The last two
 * rings turn back inside as a lining.
 */
const sleeve = (end: number): Arm[] => [
  { along: -0.052, outer: -0.016, wide: 0.012, front: 0.02 },
  { along: -0.046, outer: -0.012, wide: 0.037, front: 0.045 },
  { along: -0.027, outer: -0.006, wide: 0.056, front: 0.063 },
  { along: 0.005, outer: -0.001, wide: 0.066, front: 0.073 },
  { along: 0.055, wide: 0.068, front: 0.073 },
  { along: 0.11, wide: 0.066, front: 0.07, folds: 0.02 },
  { along: end - 0.028, wide: 0.069, front: 0.073, folds: 0.035, role: 'Trim' },
  { along: end, wide: 0.071, front: 0.075, folds: 0.035 },
  { along: end - 0.002, wide: 0.065, front: 0.069, folds: 0.035 },
  { along: end - 0.05, wide: 0.048, front: 0.05, shade: 0.4 },
];

const BARE_ARM: Arm[] = [
  { along: 0.13, wide: 0.046, front: 0.05 },
  { along: 0.19, wide: 0.0445, front: 0.05, z: 0.002 },
  { along: 0.245, wide: 0.04, front: 0.043 },
  { along: 0.29, wide: 0.0375, front: 0.04, z: -0.002 },
  { along: 0.335, wide: 0.0395, front: 0.043, z: 0.002 },
  { along: 0.38, wide: 0.039, front: 0.043, z: 0.003 },
  { along: 0.45, wide: 0.033, front: 0.037 },
  { along: 0.52, wide: 0.026, front: 0.0305 },
  { along: 0.575, wide: 0.0215, front: 0.0285 },
  { along: 0.6, wide: 0.0205, front: 0.0295 },
];

/**
 * The last ring has no size and closes the bottom to a tip, where Clay drops the triangles without
 * an area.
 */
const PELVIS: Trunk[] = [
  { y: 1.03, wide: 0.158, front: 0.105, back: 0.108 },
  { y: 0.95, wide: 0.168, front: 0.112, back: 0.124, square: [2.3, 2.3] },
  { y: 0.89, wide: 0.168, front: 0.111, back: 0.126, square: [2.3, 2.3] },
  { y: 0.84, wide: 0.13, front: 0.09, back: 0.11 },
  { y: 0.79, wide: 0.06, front: 0.06, back: 0.08 },
  { y: 0.775, wide: 0, front: 0 },
];

const SHORTS_LEG: Leg[] = [
  { y: 0.95, x: -0.01, wide: 0.07, front: 0.1, back: 0.11 },
  { y: 0.89, x: -0.008, wide: 0.086, front: 0.112, back: 0.127 },
  { y: 0.82, x: 0, wide: 0.094, front: 0.112, back: 0.122 },
  { y: 0.74, x: 0.003, wide: 0.097, front: 0.11, back: 0.116, folds: 0.015 },
  { y: 0.655, x: 0.006, wide: 0.102, front: 0.112, back: 0.117, folds: 0.03, role: 'Trim' },
  { y: 0.63, x: 0.007, wide: 0.104, front: 0.113, back: 0.118, folds: 0.032 },
  { y: 0.632, x: 0.007, wide: 0.098, front: 0.107, back: 0.112, folds: 0.032 },
  { y: 0.7, wide: 0.08, front: 0.088, shade: 0.4 },
];

const BARE_LEG: Leg[] = [
  { y: 0.75, wide: 0.08, front: 0.086, back: 0.084 },
  { y: 0.66, x: 0.001, wide: 0.074, front: 0.082, back: 0.076 },
  { y: 0.59, x: 0.001, wide: 0.064, front: 0.071, back: 0.064 },
  { y: 0.54, wide: 0.056, front: 0.062, back: 0.056, z: 0.004 },
  { y: 0.505, wide: 0.0545, front: 0.061, back: 0.053, z: 0.006 },
  { y: 0.465, wide: 0.053, front: 0.054, back: 0.056 },
  { y: 0.41, wide: 0.054, front: 0.052, back: 0.064 },
];

/**
 * Begins just under the skin, turns over at 0.447 and goes down outside the leg into the boot.
 */
const SOCK: Leg[] = [
  { y: 0.42, wide: 0.052, front: 0.05, back: 0.061 },
  { y: 0.447, wide: 0.0555, front: 0.055, back: 0.062, role: 'Trim' },
  { y: 0.442, wide: 0.0595, front: 0.058, back: 0.067 },
  { y: 0.41, wide: 0.0595, front: 0.057, back: 0.069, role: 'Socks' },
  { y: 0.35, wide: 0.0595, front: 0.054, back: 0.074 },
  { y: 0.29, wide: 0.056, front: 0.051, back: 0.069 },
  { y: 0.22, wide: 0.047, front: 0.046, back: 0.055 },
  { y: 0.15, wide: 0.0385, front: 0.041, back: 0.044 },
  { y: 0.1, wide: 0.0375, front: 0.044, back: 0.046 },
  { y: 0.06, wide: 0.036, front: 0.05, back: 0.046 },
];

/** From heel to toe: the height of the upper over the sole's middle line, how far it goes down, half its width. */
const BOOT = [
  [-0.074, 0.045, 0.002, 0.002, 0.002],
  [-0.072, 0.045, 0.03, 0.03, 0.021],
  [-0.06, 0.042, 0.043, 0.042, 0.036],
  [-0.03, 0.04, 0.047, 0.04, 0.042],
  [0.005, 0.038, 0.05, 0.037, 0.0425],
  [0.045, 0.036, 0.052, 0.034, 0.042],
  [0.085, 0.033, 0.041, 0.032, 0.044],
  [0.125, 0.03, 0.031, 0.03, 0.0465],
  [0.16, 0.029, 0.024, 0.028, 0.042],
  [0.185, 0.028, 0.017, 0.022, 0.031],
  [0.198, 0.028, 0.008, 0.01, 0.015],
  [0.2, 0.028, 0.001, 0.001, 0.002],
] as const;

function boot(clay: Clay, side: Side): void {
  const out = outwards(side);
  // A row holds z, middle height, rise above it, drop below it and half width. Loft's front points
  // up for a boot, so the rise becomes `front` and the drop `back`.
  const rings = BOOT.map(([z, y, up, down, wide]): Ring => {
    // Feet turn out a little, and their inner edge is the longer one.
    const x = out * (0.095 + 0.006 * soft(z, 0, 0.14) - 0.005 * soft(z, 0.14, 0.2));
    const on = [[`Foot${side}`, 1]] as const;
    return { at: new Vector3(x, y, z), wide, front: up, back: down, square: [2.1, 4], on };
  });
  const start = clay.points.length;
  clay.loft(rings, { role: 'Boots', sides: 12, front: new Vector3(0, 1, 0) });
  // The sole is dark, and flat on the ground.
  for (const point of clay.points.slice(start)) {
    // In the ring at z = -0.06 the lowest point is at 0.042 - 0.042 = 0 and gets painted, while
    // the outermost ones at 0.042 are left alone. The slice holds the clay's own points, so
    // changes reach the boot.
    if (point.at.y > 0.016) continue;
    point.at.y = Math.max(0, point.at.y);
    point.shade = 0.3;
  }
}

function hand(clay: Clay, side: Side, sides: number): void {
  const across = acrossArm(side);
  // Half its thickness and its width; the front is the thumb's side.
  const palm: Arm[] = [
    { along: -0.01, wide: 0.0195, front: 0.028 },
    { along: 0.02, wide: 0.0185, front: 0.033, back: 0.031 },
    { along: 0.05, wide: 0.0175, front: 0.041, back: 0.038 },
    { along: 0.08, wide: 0.0155, front: 0.0405, back: 0.04 },
    { along: 0.1, wide: 0.012, front: 0.036, back: 0.036 },
    { along: 0.108, wide: 0.003, front: 0.02 },
  ];
  const on: Hold = [[`Hand${side}`, 1]];
  // arm() would take these `along` values as places near the shoulder, so place and hold are
  // replaced by ones counted from WRIST. The first ring keeps the arm's hold there, which lets
  // palm and forearm move together where they meet.
  clay.loft(
    arm(side, palm).map((ring, i) => ({
      ...ring,
      at: onArm(side, WRIST + palm[i]!.along, 0.001),
      square: [2.6, 2.6] as const,
      on: i ? on : armHold(side, WRIST),
    })),
    { role: 'Skin', sides: sides + 2, across },
  );
  for (const finger of FINGERS) {
    const way = digitDirection(finger, side);
    // The thumb's own width lies between palm and front.
    const front = new Vector3(0, 0, 1).addScaledVector(way, -way.z).normalize();
    // In this order wide × front points along the finger, as the rings go, and the faces look
    // outwards.
    const wide = front.clone().cross(way);
    const thick = { Index: 0.0092, Middle: 0.0096, Ring: 0.009, Pinky: 0.0078, Thumb: 0.0112 }[finger];
    const rings: Ring[] = [];
    // Adds a ring at a share of the phalanx's length from its joint. With `before`, two bones hold
    // it half and half, which softens the bend. For the index, put(3, 0.68, 0.82) gives a radius
    // of 0.82 × 0.0092 = 0.0075.
    const put = (phalanx: 1 | 2 | 3, share: number, size: number, before?: 1 | 2) => {
      const length = DIGITS[finger].bones[phalanx - 1]!;
      const at = restOf(`${finger}${phalanx}${side}`).clone().addScaledVector(way, share * length);
      const hold: Hold = before
        ? [[`${finger}${phalanx}${side}`, 0.5], [`${finger}${before}${side}`, 0.5]]
        : [[`${finger}${phalanx}${side}`, 1]];
      rings.push({ at, wide: size * thick, front: size * thick, on: hold });
    };
    // A negative share starts the finger behind its first joint, so that it overlaps the palm.
    put(1, finger === 'Thumb' ? -0.35 : -0.2, finger === 'Thumb' ? 1.35 : 1.02);
    if (finger === 'Thumb') put(1, 0.45, 1.15);
    put(2, 0, 1, 1);
    put(3, 0, 0.93, 2);
    put(3, 0.68, 0.82);
    put(3, 0.94, 0.5);
    put(3, 1, 0.02);
    clay.loft(rings, { role: 'Skin', sides, across: wide, front });
  }
}

/** A player in shirt, shorts, socks and boots. */
export function dressPlayer(clay: Clay, detail: number): void {
  // Detail refines only skin and socks: at 2, legs get 14 sides, arms 12 and fingers 8.
  const fine = 10 + 2 * detail;
  clay.loft(trunk(SHIRT), { role: 'Jersey', sides: 20, uv: clothUv });
  clay.loft(trunk(PELVIS), { role: 'Shorts', sides: 16 });
  for (const side of SIDES) {
    const across = acrossArm(side);
    clay.loft(arm(side, sleeve(0.215)), { role: 'Jersey', sides: 12, across, uv: clothUv });
    clay.loft(arm(side, BARE_ARM), { role: 'Skin', sides: fine - 2, across });
    hand(clay, side, 4 + 2 * detail);
    clay.loft(leg(side, SHORTS_LEG), { role: 'Shorts', sides: 14 });
    clay.loft(leg(side, BARE_LEG), { role: 'Skin', sides: fine });
    clay.loft(leg(side, SOCK), { role: 'Socks', sides: fine });
    boot(clay, side);
  }
}
