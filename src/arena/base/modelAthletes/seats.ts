import { type Object3D, Quaternion, Vector3 } from 'three';
import { BANCO_ASSENTO } from '../bench.ts';

/** Metres from the seat up to the hip joints, and from the knee forward to the ankle. */
const HIPS = 0.1;
const FEET = 0.06;

interface Leg {
  thigh: Object3D;
  shin: Object3D;
  foot: Object3D;
  /** Metres from knee to ankle. */
  length: number;
}

const knee = new Vector3();
const ankle = new Vector3();
const forward = new Vector3();
const down = new Vector3();
const axis = new Vector3();
const turn = new Quaternion();
const own = new Quaternion();
const parent = new Quaternion();

/** The legs of a model, the left one first; null when it lacks a bone. */
export function medirPernas(model: Object3D): Leg[] | null {
  const legs = [];
  for (const side of ['L', 'R']) {
    const [thigh, shin, foot] = ['UpperLeg', 'LowerLeg', 'Foot'].map((bone) =>
      model.getObjectByName(bone + side),
    );
    if (!thigh || !shin || !foot?.parent) return null;
    const length = shin.getWorldPosition(knee).distanceTo(foot.getWorldPosition(ankle));
    legs.push({ thigh, shin, foot, length });
  }
  return legs;
}

/** Turns a bone the shortest way so that what hangs on it lies in a direction of the world. */
function apontarOsso(bone: Object3D, direction: Vector3): void {
  bone.getWorldQuaternion(own);
  bone.parent!.getWorldQuaternion(parent).invert();
  turn.setFromUnitVectors(axis.set(0, 1, 0).applyQuaternion(own), direction);
  bone.quaternion.copy(parent).multiply(turn).multiply(own);
}

/** Sets a standing model on the bench: hips over the seat, thighs forward, feet below the knees. */
export function sentarGlb(model: Object3D, group: Object3D, legs: readonly Leg[]): void {
  group.getWorldDirection(forward).setY(0).normalize();
  model.position.y += BANCO_ASSENTO + HIPS - legs[0]!.thigh.getWorldPosition(knee).y;
  for (const { thigh, shin, foot, length } of legs) {
    apontarOsso(thigh, forward);
    shin.getWorldPosition(knee);
    ankle.copy(knee).addScaledVector(forward, FEET);
    ankle.y -= length;
    apontarOsso(shin, down.subVectors(ankle, knee).normalize());
    foot.position.copy(foot.parent!.worldToLocal(ankle));
  }
}
