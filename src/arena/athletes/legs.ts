import { Quaternion, Vector3 } from 'three';
import { clamp } from '#common';
import { PARAMS } from '#engine';
import { SIDES, type Side } from '../assetContract.ts';
import { wrap } from '../base/athlete/track.ts';
import { LAYER, sceneX, sceneZ } from '../base/space.ts';
import type { AthleteActor, LegOffset, Offset } from './actor.ts';
import { face, solveLeg, turnOf } from './limb.ts';
import { soleDepth } from './sole.ts';

export const FEET: Readonly<Record<Side, string>> = { L: 'FootL', R: 'FootR' };
export const HIPS: Readonly<Record<Side, string>> = { L: 'ThighL', R: 'ThighR' };

const RADIUS = PARAMS.BALL_RADIUS;
/** From the ankle to the ball's surface when the instep meets it. */
const INSTEP = 0.13;
/** The inside meets it so far before the ankle, with the toes turned out by so much. */
const MIDDLE = 0.06;
const BOOT = 0.04;
const OUT = 1.2;
/** How far a leg reaches without being quite straight. */
const REACH = 0.86 * 0.97;
/** How far the body may go after the leg, and down. */
const LUNGE = 0.25;
const CROUCH = 0.16;
/** Feet on their way pass so high over the turf. */
export const SKIM = 0.02;
/** So far out of his stride a foot doesn't stand, metres. */
const AWAY = 0.05;
/** How fast the body leaves its place and a foot comes back into its stride, m/s, and toes turn, rad/s. */
const STEP = 2.5;
const RETURN = 7;
const TWIST = 24;

const UP = new Vector3(0, 1, 0);
const hip = new Vector3();
const ankle = new Vector3();
const aside = new Vector3();
const forward = new Vector3();
const turn = new Quaternion();
const sole = new Quaternion();
const shift = new Vector3();

/** Where a ball's middle is in the scene. */
export const ballAt = (out: Vector3, x: number, y: number, z: number): Vector3 =>
  out.set(sceneX(x), z + LAYER.PITCH + RADIUS, sceneZ(y));

export const newOffset = (): Offset => ({ x: 0, y: 0, z: 0 });
export const newLeg = (): LegOffset => ({ ...newOffset(), turn: 0, busy: false });

/** How a foot goes to a ball. */
export interface Touch {
  /** Of the way from where the clip has the foot; 0: it is left alone. */
  weight: number;
  /** The ball's middle in the scene. */
  ball: Vector3;
  /** Heading of the touch; none: where he faces. */
  way: number | null;
  /** With the inside of the foot, or the instep. */
  inside: boolean;
  /** The body follows a ball out of reach. */
  lunge: boolean;
  /** How far the sole stays off the turf. */
  lift: number;
}

const newTouch = (): Touch => ({
  weight: 0,
  ball: new Vector3(),
  way: null,
  inside: false,
  lunge: false,
  lift: 0,
});
/** What is asked of each leg in this frame. */
export const touches: Readonly<Record<Side, Touch>> = { L: newTouch(), R: newTouch() };

/** Moves an offset towards where it shall be, as fast as a body can. */
export function follow(offset: Offset, to: Vector3, most: number): void {
  aside.set(to.x - offset.x, to.y - offset.y, to.z - offset.z).clampLength(0, most);
  offset.x += aside.x;
  offset.y += aside.y;
  offset.z += aside.z;
}

const ankles: Readonly<Record<Side, Vector3>> = { L: new Vector3(), R: new Vector3() };

/** Moves the body in its place; one who stands keeps his feet where they are, and bends his knees. */
export function shiftBody(actor: AthleteActor, { x, y, z }: Offset, stands: boolean): void {
  if (x === 0 && y === 0 && z === 0) return;
  const { model, nodes, yaw } = actor;
  if (stands) {
    for (const side of SIDES) nodes.get(FEET[side])?.getWorldPosition(ankles[side]);
  }
  const [sin, cos] = [Math.sin(yaw), Math.cos(yaw)];
  model.position.x += x * cos - z * sin;
  model.position.y += y;
  model.position.z += x * sin + z * cos;
  if (stands) for (const side of SIDES) solveLeg(actor, side, ankles[side]);
}

/** Takes the legs to their touches, at `most` m/s out of their stride. `sink`: how far the hips go down. */
export function moveLegs(actor: AthleteActor, dt: number, sink: number, most: number): void {
  const { nodes, legs, lunge, yaw } = actor;
  shift.set(0, -sink, 0);
  for (const side of SIDES) {
    const { weight, ball, lunge } = touches[side];
    const thigh = nodes.get(HIPS[side]);
    if (!weight || !lunge || !thigh) continue;
    thigh.getWorldPosition(hip).sub(ball).negate();
    const excess = hip.length() - RADIUS - INSTEP - REACH;
    if (excess <= 0) continue;
    shift.add(hip.setY(0).setLength(Math.min(LUNGE, excess) * weight));
    shift.y -= Math.min(CROUCH, 0.8 * excess) * weight;
  }
  follow(lunge, shift, STEP * dt);
  shiftBody(actor, lunge, true);
  for (const side of SIDES) {
    const touch = touches[side];
    const leg = legs[side];
    const foot = nodes.get(FEET[side]);
    const { weight, ball } = touch;
    touch.weight = 0;
    leg.busy = weight > 0.3;
    if (!foot || !(weight || leg.x || leg.y || leg.z || leg.turn)) continue;
    foot.getWorldPosition(ankle);
    turnOf(foot, sole);
    forward.set(0, 0, 1).applyQuaternion(sole);
    const toes = Math.atan2(forward.x, forward.z);
    const way = touch.way ?? yaw;
    const out = touch.inside ? (side === 'L' ? OUT : -OUT) : 0;
    const wanted = weight && clamp(wrap(way + out - toes), -1.2, 1.2) * weight;
    leg.turn += clamp(wanted - leg.turn, -TWIST * dt, TWIST * dt);
    sole.premultiply(turn.setFromAxisAngle(UP, leg.turn));

    const turf = LAYER.PITCH + soleDepth(sole);
    shift.set(0, 0, 0);
    if (weight) {
      const back = RADIUS + (touch.inside ? BOOT : INSTEP);
      const along = touch.inside ? MIDDLE : 0;
      const points = toes + leg.turn;
      shift.x = ball.x - back * Math.sin(way) - along * Math.sin(points);
      shift.z = ball.z - back * Math.cos(way) - along * Math.cos(points);
      shift.y = Math.max(turf + touch.lift, ball.y - 0.03);
      shift.sub(ankle).multiplyScalar(weight);
      // On its way the foot doesn't scrape over the turf.
      shift.y = Math.max(shift.y, turf + 0.3 * weight * (1 - weight) - ankle.y);
    }
    follow(leg, shift, (weight ? most : RETURN) * dt);
    ankle.add(leg);
    // Nobody drags his foot over the turf.
    leg.busy ||= Math.hypot(leg.x, leg.z) > AWAY;
    if (leg.busy) ankle.y = Math.max(ankle.y, turf + SKIM);
    solveLeg(actor, side, ankle);
    face(foot, sole);
  }
}
