import { type Object3D, Quaternion, Vector3 } from 'three';
import type { Side } from '../assetContract.ts';
import type { AthleteActor } from './actor.ts';
import { twoBone } from './twoBone.ts';

/** A leg or an arm by its nodes' names. */
interface Limb {
  upper: string;
  lower: string;
  end: string;
  /** Its knee or elbow turns about this, seen from the upper bone. */
  hinge: Vector3;
}

const KNEE = new Vector3(1, 0, 0);
const LEGS: Readonly<Record<Side, Limb>> = {
  L: { upper: 'ThighL', lower: 'ShinL', end: 'FootL', hinge: KNEE },
  R: { upper: 'ThighR', lower: 'ShinR', end: 'FootR', hinge: KNEE },
};
/** Arms hang a little outwards in the model. */
const ARMS: Readonly<Record<Side, Limb>> = {
  L: { upper: 'UpperArmL', lower: 'ForearmL', end: 'HandL', hinge: new Vector3(-0.906, -0.423, 0) },
  R: { upper: 'UpperArmR', lower: 'ForearmR', end: 'HandR', hinge: new Vector3(-0.906, 0.423, 0) },
};

/** The nodes of ankles and hips, wrists and shoulders. */
export const FEET: Readonly<Record<Side, string>> = { L: LEGS.L.end, R: LEGS.R.end };
export const HIPS: Readonly<Record<Side, string>> = { L: LEGS.L.upper, R: LEGS.R.upper };
export const HANDS: Readonly<Record<Side, string>> = { L: ARMS.L.end, R: ARMS.R.end };
export const SHOULDERS: Readonly<Record<Side, string>> = { L: ARMS.L.upper, R: ARMS.R.upper };

const start = new Vector3();
const middle = new Vector3();
const end = new Vector3();
const bend = new Vector3();
const joint = new Vector3();
const reached = new Vector3();
const spin = new Quaternion();
const outer = new Quaternion();
const sole = new Quaternion();

const placeOf = (node: Object3D, out: Vector3): Vector3 =>
  out.setFromMatrixPosition(node.matrixWorld);

/** A node's turn in the world; its matrix must be up to date. */
export const turnOf = (node: Object3D, out: Quaternion): Quaternion =>
  out.setFromRotationMatrix(node.matrixWorld);

/** Gives a node its turn in the world; its parent must be up to date. */
export function face(node: Object3D, turn: Quaternion): void {
  node.quaternion.copy(turnOf(node.parent!, outer).invert()).multiply(turn);
  node.updateWorldMatrix(false, false);
}

/** Turns a bone from where its end is to where that shall be. */
function swing(bone: Object3D, from: Vector3, to: Vector3): void {
  spin.setFromUnitVectors(from.normalize(), to.normalize());
  face(bone, spin.multiply(turnOf(bone, outer)));
}

/**
 * Brings a limb's end, whose matrix is up to date, to a place in the world; knees bend forwards and elbows
 * back, whatever the pose.
 */
function bring(nodes: AthleteActor['nodes'], limb: Limb, target: Vector3): void {
  const upper = nodes.get(limb.upper);
  const lower = nodes.get(limb.lower);
  const last = nodes.get(limb.end);
  if (!upper || !lower || !last) return;
  placeOf(upper, start);
  placeOf(lower, middle);
  placeOf(last, end);
  const upperLength = start.distanceTo(middle);
  const lowerLength = middle.distanceTo(end);
  joint.copy(limb.hinge).applyQuaternion(turnOf(upper, outer));
  bend.subVectors(target, start).cross(joint);
  twoBone(start, target, bend, upperLength, lowerLength, joint, reached);
  swing(upper, bend.subVectors(middle, start), middle.subVectors(joint, start));
  lower.updateWorldMatrix(false, false);
  last.updateWorldMatrix(false, false);
  placeOf(lower, middle);
  swing(lower, bend.subVectors(placeOf(last, end), middle), reached.sub(middle));
  last.updateWorldMatrix(false, false);
}

/** Puts an ankle on a place in the world; the sole stays turned as it is. */
export function solveLeg({ nodes }: AthleteActor, side: Side, target: Vector3): void {
  const foot = nodes.get(FEET[side]);
  if (!foot) return;
  foot.updateWorldMatrix(true, false);
  turnOf(foot, sole);
  bring(nodes, LEGS[side], target);
  face(foot, sole);
}

/** Puts a wrist on a place in the world. */
export function solveArm({ nodes }: AthleteActor, side: Side, target: Vector3): void {
  nodes.get(HANDS[side])?.updateWorldMatrix(true, false);
  bring(nodes, ARMS[side], target);
}
