import { Object3D, Vector3 } from 'three';
import {
  type Control,
  FINGERS,
  PHALANGES,
  SIDES,
  type Side,
} from '../../src/arena/assetContract.ts';

/** How far arms hang outwards at rest, radians. */
export const ARM_ANGLE = (25 * Math.PI) / 180;
export const UPPER_ARM = 0.3;
export const FOREARM = 0.28;
export const THIGH = 0.44;
export const SHIN = 0.42;

/** +1 towards the figure's left. */
export const outwards = (side: Side): 1 | -1 => (side === 'L' ? 1 : -1);

const SHOULDER = { x: 0.185, y: 1.45 };
/** Where a point lies that is so far down an arm, in front of it and on its outer side. */
export function onArm(side: Side, along: number, front = 0, outer = 0): Vector3 {
  const [sin, cos] = [Math.sin(ARM_ANGLE), Math.cos(ARM_ANGLE)];
  const x = SHOULDER.x + along * sin + outer * cos;
  return new Vector3(outwards(side) * x, SHOULDER.y - along * cos + outer * sin, front);
}
/** The way from shoulder to hand, and that from the back of the hand to its palm. */
export const armDirection = (side: Side): Vector3 =>
  new Vector3(outwards(side) * Math.sin(ARM_ANGLE), -Math.cos(ARM_ANGLE), 0);
const palmNormal = (side: Side): Vector3 =>
  new Vector3(-outwards(side) * Math.cos(ARM_ANGLE), -Math.sin(ARM_ANGLE), 0);

export const WRIST = UPPER_ARM + FOREARM;
/** A finger's root seen from the wrist (down the hand, to its front, towards the palm), and the lengths of its phalanges. */
export const DIGITS = {
  Index: { root: [0.092, 0.029, 0], bones: [0.04, 0.024, 0.02] },
  Middle: { root: [0.096, 0.009, -0.002], bones: [0.044, 0.028, 0.021] },
  Ring: { root: [0.092, -0.011, -0.001], bones: [0.041, 0.026, 0.021] },
  Pinky: { root: [0.084, -0.03, 0.002], bones: [0.032, 0.019, 0.018] },
  Thumb: { root: [0.028, 0.03, 0.008], bones: [0.04, 0.031, 0.025] },
} as const;

/** The way that a straight finger points. */
export function digitDirection(finger: (typeof FINGERS)[number], side: Side): Vector3 {
  const along = armDirection(side);
  if (finger !== 'Thumb') return along;
  return along
    .multiplyScalar(0.72)
    .add(new Vector3(0, 0, 0.62))
    .addScaledVector(palmNormal(side), 0.3)
    .normalize();
}

/** Turning about it by a positive angle closes the finger. */
export const flexAxis = (finger: (typeof FINGERS)[number], side: Side): Vector3 =>
  digitDirection(finger, side).cross(palmNormal(side)).normalize();

interface Place {
  on: Control | null;
  at: Vector3;
}

/** Every control in the order of the tree, its parent and where it is at rest. */
export const SKELETON: ReadonlyMap<Control, Place> = (() => {
  const made = new Map<Control, Place>();
  const put = (name: Control, on: Control | null, at: Vector3) => made.set(name, { on, at });
  put('AthleteRoot', null, new Vector3());
  put('Hips', 'AthleteRoot', new Vector3(0, 0.97, 0));
  put('Chest', 'Hips', new Vector3(0, 1.2, 0));
  put('Head', 'Chest', new Vector3(0, 1.56, 0.01));
  for (const side of SIDES) {
    const out = outwards(side);
    put(`Thigh${side}`, 'Hips', new Vector3(out * 0.095, 0.95, 0));
    put(`Shin${side}`, `Thigh${side}`, new Vector3(out * 0.095, 0.95 - THIGH, 0));
    put(`Foot${side}`, `Shin${side}`, new Vector3(out * 0.095, 0.95 - THIGH - SHIN, 0));
    for (const part of ['Eye', 'Lid'] as const) {
      put(`${part}${side}`, 'Head', new Vector3(out * 0.032, 1.69, 0.085));
    }
    put(`UpperArm${side}`, 'Chest', onArm(side, 0));
    put(`Forearm${side}`, `UpperArm${side}`, onArm(side, UPPER_ARM));
    put(`Hand${side}`, `Forearm${side}`, onArm(side, WRIST));
    for (const finger of FINGERS) {
      const [along, front, inner] = DIGITS[finger].root;
      const at = onArm(side, WRIST + along, front, -inner);
      for (const phalanx of PHALANGES) {
        const name = `${finger}${phalanx}${side}` as const;
        put(
          name,
          phalanx === 1 ? `Hand${side}` : `${finger}${(phalanx - 1) as 1 | 2}${side}`,
          at.clone(),
        );
        at.addScaledVector(digitDirection(finger, side), DIGITS[finger].bones[phalanx - 1]!);
      }
    }
  }
  return made;
})();

export const restOf = (name: Control): Vector3 => SKELETON.get(name)!.at;

/** What skins can hang on. */
export const JOINTS: readonly Control[] = [...SKELETON.keys()].filter((it) => it !== 'AthleteRoot');

/** The controls as nodes at rest. */
export function makeRig(): Record<Control, Object3D> {
  const rig = {} as Record<Control, Object3D>;
  for (const [name, { on, at }] of SKELETON) {
    const node = new Object3D();
    node.name = name;
    node.position.copy(at);
    if (on) {
      node.position.sub(restOf(on));
      rig[on].add(node);
    }
    rig[name] = node;
  }
  return rig;
}
