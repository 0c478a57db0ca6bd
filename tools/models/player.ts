/*
 * Dresses a player by lofting shirt, shorts, bare limbs and socks from tables of rings, and adds
 * hands and boots. Cloth also gets coordinates: once round the piece, and from 0 at its lower edge
 * to 1 at its upper one. The shirt comes first because the part for the number is then cut out of
 * it by those coordinates, as a role of its own. Skin starts inside the cloth that covers it, so
 * table ends have to keep their overlap when an edge is moved.
 */
import type { Vector3 } from 'three';
import { BACK, SIDES } from '../../src/arena/assetContract.ts';
import type { Clay } from './clay.ts';
import {
  type Arm,
  acrossArm,
  arm,
  boot,
  hand,
  type Leg,
  leg,
  shoulder,
  type Trunk,
  trunk,
} from './limbs.ts';
import { armDirection, onArm } from './skeleton.ts';

/**
 * Both the shirt's lowest ring and the 0 of its coordinates, so moving it shifts the print as
 * well.
 */
const HEM = 0.885;
/**
 * The 1 of the shirt's coordinates. The collar's top ring at 1.553 is a little above and is
 * clamped to 1.
 */
const COLLAR = 1.545;
const share = (value: number): number => Math.min(1, Math.max(0, value));
/** Once round the body, and from a piece's lower edge to its upper one. */
const cloth = (bottom: number, top: number) => (round: number, at: Vector3) =>
  [round, share((at.y - bottom) / (top - bottom))] as const;

/** Flat where badge and number lie on it. */
const FLAT = [2.5, 3.1] as const;
/**
 * From inside the collar over its edge, down to the hem and back up inside. The ring at HEM +
 * 0.003 is 0.006 narrower, which gives the cloth a thickness, and the one at 0.95 darkens the
 * inside. Moving a ring's height also moves the edges along which cutBack can cut.
 */
export const SHIRT: Trunk[] = [
  { y: 1.535, z: -0.012, wide: 0.062, front: 0.058, back: 0.058, role: 'Trim' },
  { y: 1.553, z: -0.012, wide: 0.066, front: 0.062, back: 0.06 },
  { y: 1.535, z: -0.01, wide: 0.074, front: 0.069, back: 0.066, role: 'Jersey' },
  { y: 1.524, z: -0.01, wide: 0.11, front: 0.076, back: 0.078 },
  { y: 1.507, z: -0.006, wide: 0.176, front: 0.088, back: 0.092 },
  { y: 1.482, wide: 0.192, front: 0.105, back: 0.114, square: [2.3, 2.6] },
  { y: 1.425, wide: 0.189, front: 0.126, back: 0.131, square: FLAT },
  { y: 1.37, wide: 0.189, front: 0.136, back: 0.1365, square: FLAT },
  { y: 1.3, wide: 0.188, front: 0.1365, back: 0.136, square: FLAT },
  { y: 1.23, wide: 0.181, front: 0.131, back: 0.132, square: FLAT },
  { y: 1.17, wide: 0.171, front: 0.127, back: 0.128, square: FLAT, folds: 0.008 },
  { y: 1.1, wide: 0.165, front: 0.124, back: 0.124, square: [2.3, 2.6], folds: 0.014 },
  { y: 1.03, wide: 0.168, front: 0.124, back: 0.127, square: [2.3, 2.5], folds: 0.02 },
  { y: 0.96, wide: 0.178, front: 0.128, back: 0.137, square: [2.3, 2.4], folds: 0.024 },
  { y: HEM, wide: 0.188, front: 0.135, back: 0.146, square: [2.3, 2.4], folds: 0.03 },
  { y: HEM + 0.003, wide: 0.182, front: 0.129, back: 0.14, square: [2.3, 2.4], folds: 0.03 },
  { y: 0.95, wide: 0.165, front: 0.112, back: 0.122, shade: 0.4 },
];

/** Metres that it goes down the arm. */
const SLEEVE = 0.215;

/**
 * Rings near the cuff are counted back from the end: for 0.215 the trim starts at 0.187 and the
 * inside reaches up to 0.165. The fixed ring at 0.11 needs an end above 0.138 to stay before the
 * trim.
 */
const sleeve = (end: number): Arm[] => [
  ...shoulder(0.058),
  { along: 0.055, outer: -0.002, wide: 0.065, front: 0.072 },
  { along: 0.11, wide: 0.066, front: 0.07, folds: 0.02 },
  { along: end - 0.028, wide: 0.069, front: 0.073, folds: 0.035, role: 'Trim' },
  { along: end, wide: 0.071, front: 0.075, folds: 0.035 },
  { along: end - 0.002, wide: 0.065, front: 0.069, folds: 0.035 },
  { along: end - 0.05, wide: 0.048, front: 0.05, shade: 0.4 },
];

/**
 * Starts at 0.13, higher than the sleeve's inside reaches, and at 0.046 is just narrower than the
 * 0.048 there.
 */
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

const PELVIS: Trunk[] = [
  { y: 1.03, wide: 0.158, front: 0.105, back: 0.108 },
  { y: 0.95, wide: 0.168, front: 0.112, back: 0.124, square: [2.3, 2.3] },
  { y: 0.89, wide: 0.168, front: 0.111, back: 0.126, square: [2.3, 2.3] },
  { y: 0.84, wide: 0.13, front: 0.09, back: 0.11 },
  { y: 0.79, wide: 0.06, front: 0.06, back: 0.08 },
  { y: 0.775, wide: 0, front: 0 },
];

/**
 * The lower edge is at 0.63, and the last ring goes back up to 0.7 inside. BARE_LEG begins at
 * 0.75, so its open top stays hidden.
 */
const SHORTS_LEG: Leg[] = [
  { y: 0.95, x: -0.01, wide: 0.066, front: 0.085, back: 0.1 },
  { y: 0.89, x: -0.008, wide: 0.084, front: 0.104, back: 0.12 },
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
 * Starts inside at 0.42, rises to the trimmed edge at 0.447 and then runs down to the boot. The
 * bare leg ends at 0.41, below that edge.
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

/** Cuts out what the number is printed on. */
function cutBack({ points, faces }: Clay): void {
  // The margin of 0.005 lets corners count that lie on the border itself, where rounding could put
  // them just outside.
  const inside = (value: number, from: number, to: number) =>
    value > from - 0.005 && value < to + 0.005;
  const printed = (corner: number) => {
    const [round, up] = points[corner]!.uv!;
    // Coordinates run upwards but BACK is measured from the top, hence 1 - up: a height of 0.8 is
    // 0.2 from the top.
    return inside(round, BACK.left, BACK.right) && inside(1 - up, BACK.top, BACK.bottom);
  };
  for (const face of faces) {
    // The role is tested first, since printed needs coordinates that other faces may lack. A face
    // with even one corner outside stays 'Jersey', so the cut runs along whole faces.
    if (face.role === 'Jersey' && face.corners.every(printed)) face.role = 'Jersey.back';
  }
}

/** A player in shirt, shorts, socks and boots. */
export function dressPlayer(clay: Clay, detail: number): void {
  // With a detail of 2 legs get 14 sides, arms 12 and hands 8; shirt, sleeves and shorts keep
  // their numbers whatever the detail.
  const fine = 10 + 2 * detail;
  clay.loft(trunk(SHIRT), { role: 'Jersey', sides: 20, uv: cloth(HEM, COLLAR) });
  cutBack(clay);
  // Pelvis and legs share one scale from 0.63 to 1.03, so a height has the same value on both:
  // 0.83 gives 0.5.
  const shorts = { role: 'Shorts', uv: cloth(0.63, 1.03) };
  clay.loft(trunk(PELVIS), { ...shorts, sides: 16 });
  for (const side of SIDES) {
    const across = acrossArm(side);
    const down = armDirection(side);
    // Arms slant, so height won't do: this measures the way down the arm from its start, 1 there
    // and 0 at the cuff. A point 0.043 down gets 1 - 0.043 / 0.215 = 0.8. The clone is needed
    // because sub would move the point itself.
    const uv = (round: number, at: Vector3) =>
      [round, share(1 - at.clone().sub(onArm(side, 0)).dot(down) / SLEEVE)] as const;
    clay.loft(arm(side, sleeve(SLEEVE)), { role: 'Jersey.sleeve', sides: 12, across, uv });
    clay.loft(arm(side, BARE_ARM), { role: 'Skin.arm', sides: fine - 2, across });
    hand(clay, side, 4 + 2 * detail);
    clay.loft(leg(side, SHORTS_LEG), { ...shorts, sides: 14 });
    clay.loft(leg(side, BARE_LEG), { role: 'Skin', sides: fine });
    clay.loft(leg(side, SOCK), { role: 'Socks', sides: fine, uv: cloth(0.06, 0.442) });
    boot(clay, side, 'Boots', 'Trim');
  }
}
