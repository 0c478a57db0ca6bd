import { type Quaternion, Vector3 } from 'three';
import { SOLE } from '../assetContract.ts';

const HEEL = new Vector3(...SOLE.heel);
const BALL = new Vector3(...SOLE.ball);
const point = new Vector3();

/** How far the lowest point of a sole is below its ankle when the foot is turned so in the world. */
export function soleDepth(turn: Quaternion): number {
  const heel = point.copy(HEEL).applyQuaternion(turn).y;
  return -Math.min(heel, point.copy(BALL).applyQuaternion(turn).y);
}
