import { Bone } from 'three';

/**
 * The joints of a figure, parents first. It faces +Z, so its left is at +X. Places are those of the
 * standing figure in metres, its sole at height 0.
 */
const JOINTS = {
  hips: [null, 0, 0.95, 0],
  spine: ['hips', 0, 1.08, 0],
  head: ['spine', 0, 1.56, 0],
  rightLeg: ['hips', -0.1, 0.92, 0],
  rightKnee: ['rightLeg', -0.1, 0.5, 0],
  rightFoot: ['rightKnee', -0.1, 0.09, 0],
  rightArm: ['spine', -0.2, 1.46, 0],
  rightElbow: ['rightArm', -0.22, 1.18, 0],
  leftLeg: ['hips', 0.1, 0.92, 0],
  leftKnee: ['leftLeg', 0.1, 0.5, 0],
  leftFoot: ['leftKnee', 0.1, 0.09, 0],
  leftArm: ['spine', 0.2, 1.46, 0],
  leftElbow: ['leftArm', 0.22, 1.18, 0],
} as const;

export type Joint = keyof typeof JOINTS;
export type Joints = Record<Joint, Bone>;

export const JOINT_NAMES = Object.keys(JOINTS) as Joint[];
export const jointIndex = (joint: Joint): number => JOINT_NAMES.indexOf(joint);

/** Lengths that put feet on the ground. */
export const THIGH = JOINTS.rightLeg[2] - JOINTS.rightKnee[2];
export const SHIN = JOINTS.rightKnee[2] - JOINTS.rightFoot[2];
export const ANKLE = JOINTS.rightFoot[2];
/** From the hip joints up to the middle of the hips. */
export const HIP_RISE = JOINTS.hips[2] - JOINTS.rightLeg[2];

export function makeJoints(): Joints {
  const joints = {} as Joints;
  for (const name of JOINT_NAMES) {
    const [parent, x, y, z] = JOINTS[name];
    const bone = new Bone();
    joints[name] = bone;
    const [, px, py, pz] = parent ? JOINTS[parent] : [null, 0, 0, 0];
    bone.position.set(x - px, y - py, z - pz);
    if (parent) joints[parent].add(bone);
  }
  return joints;
}
