import { Quaternion, Vector3 } from 'three';
import { clamp } from '#common';
import { ANKLE_HEIGHT, SIDES, type Side } from '../assetContract.ts';
import { wrap } from '../base/athlete/track.ts';
import { LAYER, sceneX, sceneZ } from '../base/space.ts';
import type { AthleteActor, LegOffset, Offset } from './actor.ts';
import { face, solveLeg, turnOf } from './limb.ts';

/** An ankle whose sole is on the turf. */
export const STANDING = LAYER.PITCH + ANKLE_HEIGHT;
/** From the ankle to where the foot meets a ball. */
const INSTEP = 0.13;
/** How far a leg reaches without being quite straight. */
const REACH = 0.86 * 0.97;
/** How far the body may go after the leg, and down. */
const LUNGE = 0.25;
const CROUCH = 0.16;
/** How fast a foot leaves its stride, a body its place, m/s, and toes turn, rad/s. */
const KICK = 16;
const STEP = 2.5;
const TWIST = 16;

const UP = new Vector3(0, 1, 0);
const hip = new Vector3();
const ankle = new Vector3();
const aside = new Vector3();
const forward = new Vector3();
const turn = new Quaternion();
const sole = new Quaternion();

/** Where a ball's middle is in the scene. */
export const ballAt = (out: Vector3, x: number, y: number, z: number, radius: number): Vector3 =>
  out.set(sceneX(x), z + LAYER.PITCH + radius, sceneZ(y));

/** Where a leg shall go in this frame. */
interface Goal {
  /** Of the way from where the clip has the foot; 0: it is left alone. */
  weight: number;
  ankle: Vector3;
  /** The toes' heading, if it matters. */
  toes: number | null;
  /** The body follows a ball out of reach. */
  lunge: boolean;
}
const newGoal = (): Goal => ({ weight: 0, ankle: new Vector3(), toes: null, lunge: false });
const goals: Readonly<Record<Side, Goal>> = { L: newGoal(), R: newGoal() };

export const newLeg = (): LegOffset => ({ x: 0, y: 0, z: 0, turn: 0, busy: false });

/** How a foot goes to a ball. */
export interface Touch {
  side: Side;
  /** The ball's middle in the scene, and its radius. */
  ball: Vector3;
  radius: number;
  /** The touch's direction along the ground; none: where he faces. */
  dx: number;
  dy: number;
  lunge: boolean;
  /** How far the sole stays off the turf. */
  lift: number;
}

/** Has the instep go to a ball, by `weight` of the way there. */
export function reachBall({ yaw }: AthleteActor, touch: Touch, weight: number): void {
  if (weight <= 0) return;
  const { side, ball, radius, dx, dy, lunge, lift } = touch;
  const goal = goals[side];
  goal.toes = Math.hypot(dx, dy) < 1e-3 ? yaw : Math.atan2(dx, dy);
  const back = radius + INSTEP;
  goal.ankle.copy(ball).sub(aside.set(Math.sin(goal.toes) * back, 0, Math.cos(goal.toes) * back));
  goal.ankle.y = Math.max(STANDING + lift, ball.y - 0.03);
  goal.weight = weight;
  goal.lunge = lunge;
}

/** Has a foot come down at a place of the pitch. */
export function plantFoot(side: Side, x: number, y: number, weight: number): void {
  const goal = goals[side];
  goal.ankle.set(sceneX(x), STANDING, sceneZ(y));
  goal.toes = null;
  goal.weight = weight;
  goal.lunge = false;
}

/** Moves an offset towards where it shall be, as fast as a body can. */
export function follow(offset: Offset, to: Vector3, most: number): void {
  aside.set(to.x - offset.x, to.y - offset.y, to.z - offset.z).clampLength(0, most);
  offset.x += aside.x;
  offset.y += aside.y;
  offset.z += aside.z;
}

/** Moves the body in its place: along the ground with the whole model, down with bent knees. */
export function shiftBody({ model, nodes, yaw }: AthleteActor, { x, y, z }: Offset): void {
  const [sin, cos] = [Math.sin(yaw), Math.cos(yaw)];
  model.position.x += x * cos - z * sin;
  model.position.z += x * sin + z * cos;
  const hips = nodes.get('Hips');
  if (hips) hips.position.y += y;
}

const shift = new Vector3();

/** Takes the legs to what was asked of them since the last frame. `sink`: how far the hips go down for it. */
export function moveLegs(actor: AthleteActor, dt: number, sink: number): void {
  const { nodes, legs, lunge } = actor;
  shift.set(0, -sink, 0);
  for (const side of SIDES) {
    const { weight, ankle, lunge } = goals[side];
    const thigh = nodes.get(side === 'L' ? 'ThighL' : 'ThighR');
    if (!weight || !lunge || !thigh) continue;
    thigh.updateWorldMatrix(true, false);
    hip.setFromMatrixPosition(thigh.matrixWorld);
    const excess = hip.distanceTo(ankle) - REACH;
    if (excess <= 0) continue;
    hip.sub(ankle).negate().setY(0).setLength(Math.min(LUNGE, excess) * weight);
    shift.add(hip);
    shift.y -= Math.min(CROUCH, 0.8 * excess) * weight;
  }
  follow(lunge, shift, STEP * dt);
  shiftBody(actor, lunge);
  for (const side of SIDES) {
    const goal = goals[side];
    const leg = legs[side];
    const foot = nodes.get(side === 'L' ? 'FootL' : 'FootR');
    const { weight } = goal;
    goal.weight = 0;
    leg.busy = false;
    if (!foot || !(weight || leg.x || leg.y || leg.z || leg.turn)) continue;
    foot.updateWorldMatrix(true, false);
    ankle.setFromMatrixPosition(foot.matrixWorld);
    shift.subVectors(goal.ankle, ankle).multiplyScalar(weight);
    // In an arc: the foot doesn't scrape over the turf.
    shift.y += 0.4 * weight * (1 - weight);
    follow(leg, shift, KICK * dt);
    ankle.x += leg.x;
    ankle.y += leg.y;
    ankle.z += leg.z;
    solveLeg(actor, side, ankle);

    // A ball beside him is met with the inside of the foot.
    forward.set(0, 0, 1).applyQuaternion(turnOf(foot, sole));
    let toes = 0;
    if (weight && goal.toes !== null && Math.hypot(forward.x, forward.z) > 1e-6) {
      toes = clamp(wrap(goal.toes - Math.atan2(forward.x, forward.z)), -1.2, 1.2) * weight;
    }
    leg.turn += clamp(toes - leg.turn, -TWIST * dt, TWIST * dt);
    if (leg.turn) face(foot, turn.setFromAxisAngle(UP, leg.turn).multiply(sole));
    // One that is set down beside a ball stands as soon as it is there.
    leg.busy = weight > 0.3 && (goal.toes !== null || weight < 1);
  }
}
