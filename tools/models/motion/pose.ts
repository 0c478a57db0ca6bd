import { Euler, Matrix4, type Object3D, Quaternion, Vector3 } from 'three';
import {
  type Control,
  FINGERS,
  PHALANGES,
  SIDES,
  type Side,
  SOLE,
} from '../../../src/arena/assetContract.ts';
import { curlGain } from '../../../src/arena/athletes/curlGain.ts';
import { twoBone } from '../../../src/arena/athletes/twoBone.ts';
import {
  ARM_ANGLE,
  armDirection,
  FOREARM,
  flexAxis,
  outwards,
  restOf,
  SHIN,
  THIGH,
  UPPER_ARM,
} from '../skeleton.ts';

type Three = readonly [number, number, number];

/**
 * How a figure holds itself: where its hips and feet are and how its trunk is turned. Turns are
 * radians: forwards, to the left, over to the right; each part's on top of what carries it.
 */
export interface Pose {
  /** The whole figure: moved from where it stands, and tipped over to the right about its hips. */
  root: readonly [x: number, y: number, z: number, roll: number];
  hips: Three;
  pelvis: Three;
  chest: Three;
  head: Three;
  /** Where the ball of the foot is, how far the heel is lifted over it, how far toes turn out, and knees. */
  footL: Foot;
  footR: Foot;
  armL: Arm;
  armR: Arm;
  /** A place for the wrist, and how much of the way there it goes. */
  wristL: Wrist;
  wristR: Wrist;
  /** How far the hand is bent towards its palm, and turned so that the palm looks back. */
  handL: Hand;
  handR: Hand;
  /** How far the fingers are curled. */
  curlL: readonly [number];
  curlR: readonly [number];
  /** Turned down and to the left. */
  eyes: readonly [down: number, left: number];
  /** 1 is shut. */
  lids: readonly [number];
}
export type Foot = readonly [
  x: number,
  y: number,
  z: number,
  tip: number,
  out: number,
  knee: number,
];
/** Raised forwards and sideways, bent at the elbow, and turned so that the forearm comes inwards. */
export type Arm = readonly [forwards: number, aside: number, elbow: number, inwards: number];
export type Wrist = readonly [x: number, y: number, z: number, weight: number];
export type Hand = readonly [bend: number, turn: number];

/** Both sides alike. */
export const feet = (...[x, ...foot]: Foot) =>
  ({ footL: [x, ...foot], footR: [-x, ...foot] }) as const;
export const arms = (...arm: Arm) => ({ armL: arm, armR: arm });
export const hands = (...hand: Hand) => ({ handL: hand, handR: hand });
export const wrists = (...[x, ...wrist]: Wrist) =>
  ({ wristL: [x, ...wrist], wristR: [-x, ...wrist] }) as const;

export const STANDING: Pose = {
  root: [0, 0, 0, 0],
  hips: [0, 0.955, 0],
  pelvis: [0, 0, 0],
  chest: [0.02, 0, 0],
  head: [0, 0, 0],
  ...feet(0.115, 0, 0.13, 0, 0.15, 0),
  ...arms(0.02, 0.14, 0.3, 0.25),
  ...wrists(0.3, 1, 0.2, 0),
  ...hands(0.1, 0.2),
  curlL: [0.3],
  curlR: [0.3],
  eyes: [0, 0],
  lids: [0],
};

const HEEL_TO_BALL = SOLE.ball[2] - SOLE.heel[2];

/**
 * Where the ball of a foot is that stands on the ground: tilted up over its toes, or (below 0) on its
 * heel. `flat` is where it is with the whole sole down.
 */
export const tilted = (flat: number, tip: number): { z: number; y: number; tip: number } =>
  tip < 0
    ? { z: flat - HEEL_TO_BALL * (1 - Math.cos(tip)), y: -HEEL_TO_BALL * Math.sin(tip), tip }
    : { z: flat, y: 0, tip };

const X = new Vector3(1, 0, 0);

const turned = (x: number, y: number, z: number) =>
  new Quaternion().setFromEuler(new Euler(x, y, z));
const about = (axis: Vector3, angle: number) => new Quaternion().setFromAxisAngle(axis, angle);
const worldTurn = (node: Object3D) => node.getWorldQuaternion(new Quaternion());
const worldPlace = (node: Object3D) => node.getWorldPosition(new Vector3());

/** A turn that puts a limb's bone along a way, with its hinge as near to an axis as it gets. */
function along(way: Vector3, hinge: Vector3): Quaternion {
  const up = way.clone().negate().normalize();
  const x = hinge.clone().addScaledVector(up, -hinge.dot(up)).normalize();
  return new Quaternion().setFromRotationMatrix(
    new Matrix4().makeBasis(x, up, x.clone().cross(up)),
  );
}

/** Sets what the node's turn is in the world; its parents must be up to date. */
function face(node: Object3D, turn: Quaternion): void {
  node.quaternion.copy(worldTurn(node.parent!).invert().multiply(turn));
  node.updateWorldMatrix(false, true);
}

function placeLeg(rig: Record<Control, Object3D>, side: Side, foot: Foot, frame: Quaternion): void {
  const [x, y, z, tip, out, knee] = foot;
  const left = outwards(side);
  const root = rig.AthleteRoot;
  const sole = frame
    .clone()
    .multiply(turned(0, left * out, 0))
    .multiply(turned(tip, 0, 0));
  const ball = root.localToWorld(new Vector3(x, y, z));
  const ankle = ball.sub(new Vector3(...SOLE.ball).applyQuaternion(sole));
  const hip = worldPlace(rig[`Thigh${side}`]);
  // Knees go the way that the toes point.
  const hinge = X.clone().applyQuaternion(
    worldTurn(rig.Hips).multiply(turned(0, left * (0.6 * out + knee), 0)),
  );
  const way = ankle.clone().sub(hip);
  const [joint, end] = [new Vector3(), new Vector3()];
  twoBone(hip, ankle, way.clone().cross(hinge), THIGH, SHIN, joint, end);
  face(rig[`Thigh${side}`], along(joint.clone().sub(hip), hinge));
  face(rig[`Shin${side}`], along(end.clone().sub(joint), hinge));
  face(rig[`Foot${side}`], sole);
}

function placeArm(rig: Record<Control, Object3D>, side: Side, pose: Pose): void {
  const left = outwards(side);
  const [forwards, aside, elbow, inwards] = pose[`arm${side}`];
  const [upper, fore] = [rig[`UpperArm${side}`], rig[`Forearm${side}`]];
  const way = armDirection(side);
  const hinge = way
    .clone()
    .cross(new Vector3(0, 0, 1))
    .normalize();
  upper.quaternion
    .copy(turned(-forwards, 0, left * (aside - ARM_ANGLE)))
    .multiply(about(way, left * inwards));
  fore.quaternion.copy(about(hinge, elbow));
  upper.updateWorldMatrix(false, true);
  const [x, y, z, weight] = pose[`wrist${side}`];
  if (weight > 0) {
    const before = [upper, fore].map((node) => node.quaternion.clone()) as [Quaternion, Quaternion];
    const shoulder = worldPlace(upper);
    const bend = worldPlace(fore).sub(shoulder);
    const target = rig.AthleteRoot.localToWorld(new Vector3(x, y, z));
    const [joint, end] = [new Vector3(), new Vector3()];
    twoBone(shoulder, target, bend, UPPER_ARM, FOREARM, joint, end);
    const swing = (node: Object3D, from: Vector3, to: Vector3) =>
      face(
        node,
        new Quaternion()
          .setFromUnitVectors(from.normalize(), to.normalize())
          .multiply(worldTurn(node)),
      );
    swing(upper, bend, joint.clone().sub(shoulder));
    swing(fore, worldPlace(rig[`Hand${side}`]).sub(worldPlace(fore)), end.sub(joint));
    if (weight < 1) {
      upper.quaternion.copy(before[0].slerp(upper.quaternion, weight));
      fore.quaternion.copy(before[1].slerp(fore.quaternion, weight));
    }
  }
  const [bend, turn] = pose[`hand${side}`];
  // The forearm's own twist carries half of the hand's turn.
  const twist = about(way, (left * turn) / 2);
  fore.quaternion.multiply(twist);
  const palm = new Vector3(0, 0, -left);
  rig[`Hand${side}`].quaternion.copy(twist).multiply(about(palm, bend));
}

const LID = { open: 0.12, shut: 0.67 };

function placeFace(
  rig: Record<Control, Object3D>,
  side: Side,
  { lids: [shut], eyes: [down, left] }: Pose,
): void {
  rig[`Lid${side}`].rotation.x = LID.open + (LID.shut - LID.open) * shut;
  rig[`Eye${side}`].rotation.set(down, left, 0);
}

function curlFingers(rig: Record<Control, Object3D>, side: Side, curl: number): void {
  for (const finger of FINGERS) {
    const axis = flexAxis(finger, side);
    for (const phalanx of PHALANGES) {
      const angle = curl * curlGain(finger, phalanx);
      rig[`${finger}${phalanx}${side}`].quaternion.copy(about(axis, angle));
    }
  }
}

/** Puts a rig into a pose. */
export function strike(rig: Record<Control, Object3D>, pose: Pose): void {
  const [x, y, z, roll] = pose.root;
  const hips = restOf('Hips').y;
  rig.AthleteRoot.position.set(x + hips * Math.sin(roll), y + hips * (1 - Math.cos(roll)), z);
  rig.AthleteRoot.quaternion.copy(turned(0, 0, roll));
  rig.Hips.position.set(...pose.hips);
  rig.Hips.quaternion.copy(turned(...pose.pelvis));
  rig.Chest.quaternion.copy(turned(...pose.chest));
  rig.Head.quaternion.copy(turned(...pose.head));
  rig.AthleteRoot.updateWorldMatrix(true, true);
  const frame = worldTurn(rig.AthleteRoot);
  for (const side of SIDES) {
    placeLeg(rig, side, pose[`foot${side}`], frame);
    placeArm(rig, side, pose);
    curlFingers(rig, side, pose[`curl${side}`][0]);
    placeFace(rig, side, pose);
  }
}
