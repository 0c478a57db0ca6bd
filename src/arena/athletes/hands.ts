import { Vector3 } from 'three';
import { clamp } from '#common';
import type { ViewPlayer } from '#engine';
import type { Side } from '../assetContract.ts';
import type { AthleteActor } from './actor.ts';
import { ballAt, follow, shiftBody } from './legs.ts';
import { solveArm } from './limb.ts';

/** Seconds in which a hand leaves a ball that it has met, and goes to one that it dives for. */
const LEAVE = 0.28;
const GO = 0.18;
/** From the shoulder to the palm of a stretched arm; one that hangs ends a little higher. */
const ARM = 0.7;
const HANGING = 0.62;
/** m/s. */
const STEP = 4;

const ball = new Vector3();
const left = new Vector3();
const right = new Vector3();
const shift = new Vector3();

/** A keeper's nearer hand goes to the ball; he crouches or steps where his arm is too short. */
export function reachWithHand(
  actor: AthleteActor,
  p: ViewPlayer,
  dt: number,
  ballRadius: number,
): void {
  const { reach, shot, nodes, stoop } = actor;
  if (!reach || !p.keeper) return;
  reach.age += dt;
  const weight = reach.contact
    ? clamp(1 - reach.age / LEAVE, 0, 1)
    : shot
      ? clamp(reach.age / GO, 0, 1)
      : 0;
  if (reach.contact ? reach.age > 0.3 : !shot) actor.reach = null;
  const shoulderL = nodes.get('UpperArmL');
  const shoulderR = nodes.get('UpperArmR');
  if (weight <= 0 || !shoulderL || !shoulderR) return;

  ballAt(ball, reach.x, reach.y, reach.z, ballRadius);
  shift.set(0, 0, 0);
  shoulderL.updateWorldMatrix(true, false);
  shoulderR.updateWorldMatrix(true, false);
  left.setFromMatrixPosition(shoulderL.matrixWorld);
  right.setFromMatrixPosition(shoulderR.matrixWorld);
  if (!shot?.dive) {
    const low = Math.min(left.y, right.y) - HANGING - ball.y;
    shift.y = -clamp(low, 0, 0.35) * weight;
    left.y += shift.y;
    right.y += shift.y;
  }
  const side: Side = left.distanceTo(ball) < right.distanceTo(ball) ? 'L' : 'R';
  const shoulder = side === 'L' ? left : right;
  const need = shoulder.distanceTo(ball) - ARM;
  if (need > 0) {
    shoulder.sub(ball).negate().setY(0).setLength(Math.min(0.4, need) * weight);
    shift.add(shoulder);
  }
  follow(stoop, shift, STEP * dt);
  shiftBody(actor, stoop);
  solveArm(actor, side, ball, weight);
}
