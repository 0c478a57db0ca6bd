import { type Object3D, type Quaternion, Vector3 } from 'three';
import { SOLE } from '../assetContract.ts';

const HEEL = new Vector3(...SOLE.heel);
const BALL = new Vector3(...SOLE.ball);
const ball = new Vector3();

/** Finds the lower point of a sole in the arena: 0 is the heel, 1 the ball of the foot. */
export function lowerPoint(foot: Object3D, out: Vector3): 0 | 1 {
  foot.updateWorldMatrix(true, false);
  out.copy(HEEL).applyMatrix4(foot.matrixWorld);
  ball.copy(BALL).applyMatrix4(foot.matrixWorld);
  if (out.y < ball.y) return 0;
  out.copy(ball);
  return 1;
}

/** How far that point is below the ankle when the foot is turned so. */
export function soleDepth(turn: Quaternion): number {
  const heel = ball.copy(HEEL).applyQuaternion(turn).y;
  return -Math.min(heel, ball.copy(BALL).applyQuaternion(turn).y);
}
