import { Bone } from 'three';

const TRUNK = ['hips', 'spine', 'head'] as const;
const LIMBS = ['leg', 'knee', 'foot', 'arm', 'elbow'] as const;

export type Joint = (typeof TRUNK)[number] | (typeof LIMBS)[number];
/** 0 is the right, 1 the left. */
export type Hand = 0 | 1;

/**
 * Where the joints of a standing figure are: how far from its middle and how high, in metres, its
 * soles at height 0.
 */
const PLACES: Readonly<Record<Joint, { on: Joint | null; out: number; y: number }>> = {
  hips: { on: null, out: 0, y: 0.95 },
  spine: { on: 'hips', out: 0, y: 1.08 },
  head: { on: 'spine', out: 0, y: 1.56 },
  leg: { on: 'hips', out: 0.1, y: 0.92 },
  knee: { on: 'leg', out: 0.1, y: 0.5 },
  foot: { on: 'knee', out: 0.1, y: 0.09 },
  arm: { on: 'spine', out: 0.2, y: 1.46 },
  elbow: { on: 'arm', out: 0.22, y: 1.18 },
};

/** Lengths that put feet on the ground. */
export const THIGH = PLACES.leg.y - PLACES.knee.y;
export const SHIN = PLACES.knee.y - PLACES.foot.y;
export const ANKLE = PLACES.foot.y;
/** From the hip joints up to the middle of the hips. */
export const HIP_RISE = PLACES.hips.y - PLACES.leg.y;

/** From the elbow to the palm. */
export const FOREARM = 0.36;

const isTrunk = (joint: Joint): boolean => (TRUNK as readonly Joint[]).includes(joint);

/** The joint's place in a skeleton's list; `hand` for those of which there are two. */
export const jointIndex = (joint: Joint, hand: Hand): number =>
  isTrunk(joint)
    ? TRUNK.indexOf(joint as 'hips')
    : TRUNK.length + hand * LIMBS.length + LIMBS.indexOf(joint as 'leg');

/** The joints of a figure, which faces +Z, so that its left is at +X. */
export interface Joints {
  /** As skins count them. */
  all: Bone[];
  at(joint: Joint, hand?: Hand): Bone;
}

export function makeJoints(): Joints {
  const all: Bone[] = [];
  const at = (joint: Joint, hand: Hand = 0) => all[jointIndex(joint, hand)]!;
  const make = (joint: Joint, hand: Hand) => {
    const { on, out, y } = PLACES[joint];
    const bone = new Bone();
    all[jointIndex(joint, hand)] = bone;
    const parent = on ? PLACES[on] : { out: 0, y: 0 };
    bone.position.set((hand === 0 ? -1 : 1) * (out - parent.out), y - parent.y, 0);
    if (on) at(on, hand).add(bone);
  };
  for (const joint of TRUNK) make(joint, 0);
  for (const hand of [0, 1] as const) for (const joint of LIMBS) make(joint, hand);
  return { all, at };
}
