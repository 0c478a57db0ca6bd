import { Vector3 } from 'three';
import { FINGERS, type Side } from '../../src/arena/assetContract.ts';
import { type Clay, chain, type Hold, type Ring, soft } from './clay.ts';
import { ARM_ANGLE, DIGITS, digitDirection, onArm, outwards, restOf, WRIST } from './skeleton.ts';

/** Cloth that hangs over the thighs goes some of the way with them. */
export const trunkHold = ({ x, y }: Vector3): Hold => {
  const hang = 0.5 * soft(y, 1, 0.88);
  const left = soft(x, -0.08, 0.08);
  return chain(
    'Hips',
    ['Chest', soft(y, 1.02, 1.17)],
    ['ThighL', (hang * left) / (1 - hang * (1 - left))],
    ['ThighR', hang * (1 - left)],
  );
};

const legHold = (side: Side, y: number): Hold =>
  chain(
    'Hips',
    [`Thigh${side}`, soft(y, 0.98, 0.86)],
    [`Shin${side}`, soft(y, 0.555, 0.465)],
    [`Foot${side}`, soft(y, 0.125, 0.07)],
  );

const armHold = (side: Side, along: number): Hold =>
  chain(
    `UpperArm${side}`,
    [`Forearm${side}`, soft(along, 0.255, 0.345)],
    [`Hand${side}`, soft(along, 0.55, 0.6)],
  );

export type Trunk = Omit<Ring, 'at' | 'on'> & { y: number; z?: number };
export const trunk = (rings: Trunk[]): Ring[] =>
  rings.map(({ y, z = 0, ...ring }) => ({ ...ring, at: new Vector3(0, y, z), on: trunkHold }));

export type Leg = Omit<Ring, 'at' | 'on'> & { y: number; x?: number; z?: number };
/** `x` counts outwards from the leg's middle. */
export const leg = (side: Side, rings: Leg[]): Ring[] =>
  rings.map(({ y, x = 0, z = 0, ...ring }) => ({
    ...ring,
    at: new Vector3(outwards(side) * (0.095 + x), y, z),
    on: legHold(side, y),
  }));

export type Arm = Omit<Ring, 'at' | 'on'> & { along: number; z?: number; outer?: number };
export const arm = (side: Side, rings: Arm[]): Ring[] =>
  rings.map(({ along, z = 0, outer = 0, ...ring }) => ({
    ...ring,
    at: onArm(side, along, z, outer),
    on: armHold(side, along),
  }));

/** A sleeve's top: a ball about the shoulder, which no turn of the arm pulls out of shape. */
export const shoulder = (radius: number): Arm[] =>
  [-0.999, -0.85, -0.55, 0].map((along) => {
    const size = Math.sqrt(1 - along ** 2);
    return { along: along * radius, wide: size * radius, front: 1.1 * size * radius };
  });

export const acrossArm = (side: Side) =>
  new Vector3(Math.cos(ARM_ANGLE), outwards(side) * Math.sin(ARM_ANGLE), 0);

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

/** `heel` is what its back is made of. */
export function boot(clay: Clay, side: Side, role: string, heel: string): void {
  const out = outwards(side);
  const rings = BOOT.map(([z, y, up, down, wide], i): Ring => {
    // Feet turn out a little, and their inner edge is the longer one.
    const x = out * (0.095 + 0.006 * soft(z, 0, 0.14) - 0.005 * soft(z, 0.14, 0.2));
    const on = [[`Foot${side}`, 1]] as const;
    const made = { role: i < 3 ? heel : role, square: [2.1, 4] as const, on };
    return { at: new Vector3(x, y, z), wide, front: up, back: down, ...made };
  });
  const start = clay.points.length;
  clay.loft(rings, { role, sides: 12, front: new Vector3(0, 1, 0) });
  // The sole is dark, and flat on the ground.
  for (const point of clay.points.slice(start)) {
    if (point.at.y > 0.016) continue;
    point.at.y = Math.max(0, point.at.y);
    point.shade = 0.3;
  }
}

export function hand(clay: Clay, side: Side, sides: number): void {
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
  clay.loft(
    arm(side, palm).map((ring, i) => ({
      ...ring,
      at: onArm(side, WRIST + palm[i]!.along, 0.001),
      square: [2.6, 2.6] as const,
      on: i ? on : armHold(side, WRIST),
    })),
    { role: 'Skin.hand', sides: sides + 2, across },
  );
  for (const finger of FINGERS) {
    const way = digitDirection(finger, side);
    // The thumb's own width lies between palm and front.
    const front = new Vector3(0, 0, 1).addScaledVector(way, -way.z).normalize();
    const wide = front.clone().cross(way);
    const thick = { Index: 0.0092, Middle: 0.0096, Ring: 0.009, Pinky: 0.0078, Thumb: 0.0112 }[
      finger
    ];
    const rings: Ring[] = [];
    const put = (phalanx: 1 | 2 | 3, share: number, size: number, before?: 1 | 2) => {
      const length = DIGITS[finger].bones[phalanx - 1]!;
      const at = restOf(`${finger}${phalanx}${side}`)
        .clone()
        .addScaledVector(way, share * length);
      const hold: Hold = before
        ? [
            [`${finger}${phalanx}${side}`, 0.5],
            [`${finger}${before}${side}`, 0.5],
          ]
        : [[`${finger}${phalanx}${side}`, 1]];
      rings.push({ at, wide: size * thick, front: size * thick, on: hold });
    };
    put(1, finger === 'Thumb' ? -0.35 : -0.2, finger === 'Thumb' ? 1.35 : 1.02);
    if (finger === 'Thumb') put(1, 0.45, 1.15);
    put(2, 0, 1, 1);
    put(3, 0, 0.93, 2);
    put(3, 0.68, 0.82);
    put(3, 0.94, 0.5);
    put(3, 1, 0.02);
    clay.loft(rings, { role: 'Skin.hand', sides, across: wide, front });
  }
}
