import { Quaternion, Vector3 } from 'three';
import { clamp } from '#common';
import { PARAMS } from '#engine';
import { SIDES, type Side } from '../assetContract.ts';
import { wrap } from '../base/athlete/track.ts';
import { LAYER } from '../base/space.ts';
import type { AthleteActor, FootLock, LegOffset, Manner, Touch } from './actor.ts';
import { FEET, face, HIPS, solveLeg, turnOf } from './limb.ts';
import { follow, newOffset, shiftBody } from './shift.ts';
import { soleDepth } from './sole.ts';

const RADIUS = PARAMS.BALL_RADIUS;
/** From the ankle to the ball's surface when the instep meets it. */
const INSTEP = 0.13;
/** The inside of a foot meets it so far beside and before the ankle, its toes turned out by so much. */
const INSIDE = { beside: 0.04, before: 0.06, out: 1.2 };
/** How far a leg reaches without being quite straight. */
const REACH = 0.86 * 0.97;
/** How far the body may go down after the leg. */
const CROUCH = 0.16;
/** How far it comes over a ball that he kicks. */
const OVER = 0.35;
/** Feet on their way pass so high over the turf, and higher where they are half way. */
export const SKIM = 0.02;
const ARC = 0.3;
/** So far out of his stride a foot doesn't stand, metres. */
const AWAY = 0.05;
/** How fast the body leaves its place, a foot stands beside the ball and one comes back into its stride, m/s. */
const STEP = 2.5;
const STAND = 26;
const RETURN = 7;
/** How fast toes turn, rad/s. */
const TWIST = 24;

/** Beside a ball that the other foot kicks: so far behind it and aside, metres. */
const SUPPORT = { behind: 0.12, aside: 0.22 };

export const newLeg = (): LegOffset => ({
  ...newOffset(),
  turn: 0,
  busy: false,
  touch: { weight: 0, ball: new Vector3(), way: 0, manner: null },
});

/** Has a foot go to the ball in this frame, by `weight` of the way there. */
export function touchBall(
  { touch }: LegOffset,
  manner: Manner | null,
  weight: number,
  ball: Vector3,
  way: number,
): void {
  if (weight <= 0) return;
  touch.manner = manner;
  touch.weight = weight;
  touch.ball.copy(ball);
  touch.way = way;
}

/** Takes the legs to their touches. `sink`: how far the hips go down. */
export function moveLegs(actor: AthleteActor, dt: number, sink: number): void {
  lungeAfter(actor, dt, sink);
  for (const side of SIDES) {
    moveLeg(actor, side, dt);
    actor.legs[side].touch.weight = 0;
  }
}

const shift = new Vector3();
const hip = new Vector3();

/** The body goes after a ball that is out of its legs' reach. */
function lungeAfter(actor: AthleteActor, dt: number, sink: number): void {
  shift.set(0, -sink, 0);
  for (const side of SIDES) {
    const { weight, ball, manner } = actor.legs[side].touch;
    const thigh = actor.nodes.get(HIPS[side]);
    if (!weight || !thigh) continue;
    thigh.getWorldPosition(hip).sub(ball).negate();
    const excess = hip.length() - RADIUS - INSTEP - REACH;
    hip.y = 0;
    if (!manner) shift.add(hip.setLength(OVER * Math.min(1, hip.length()) * weight));
    else if (manner.lunge && excess > 0) {
      shift.add(hip.setLength(Math.min(manner.lunge, excess) * weight));
      shift.y -= Math.min(CROUCH, 0.8 * excess) * weight;
    }
  }
  follow(actor.lunge, shift, STEP * dt);
  shiftBody(actor, actor.lunge, true);
}

const UP = new Vector3(0, 1, 0);
const ankle = new Vector3();
const forward = new Vector3();
const turn = new Quaternion();
const sole = new Quaternion();

function moveLeg(actor: AthleteActor, side: Side, dt: number): void {
  const leg = actor.legs[side];
  const foot = actor.nodes.get(FEET[side]);
  const { weight, manner, way } = leg.touch;
  // One that carries the kick stands as soon as it is there.
  leg.busy = weight > 0.3 && (manner !== null || weight < 1);
  if (leg.busy) liftOff(leg, actor.locks[side]);
  if (!foot || !(weight || leg.x || leg.y || leg.z || leg.turn)) return;
  foot.getWorldPosition(ankle);
  turnOf(foot, sole);
  forward.set(0, 0, 1).applyQuaternion(sole);
  const toes = Math.atan2(forward.x, forward.z);
  const out = manner?.inside ? (side === 'L' ? INSIDE.out : -INSIDE.out) : 0;
  const aside = weight && clamp(wrap(way + out - toes), -1.2, 1.2) * weight;
  leg.turn += clamp(aside - leg.turn, -TWIST * dt, TWIST * dt);
  sole.premultiply(turn.setFromAxisAngle(UP, leg.turn));

  const turf = LAYER.PITCH + soleDepth(sole);
  if (weight) aimAt(leg.touch, side, toes + leg.turn, turf);
  else shift.set(0, 0, 0);
  follow(leg, shift, (weight ? (manner?.speed ?? STAND) : RETURN) * dt);
  ankle.add(leg);
  leg.busy ||= !weight && Math.hypot(leg.x, leg.z) > AWAY && !actor.locks[side].locked;
  if (leg.busy) ankle.y = Math.max(ankle.y, turf + SKIM);
  solveLeg(actor, side, ankle);
  face(foot, sole);
}

/** A foot goes from where it stood, not from where the clip has it. */
function liftOff(leg: LegOffset, { corr }: FootLock): void {
  leg.x += corr.x;
  leg.z += corr.z;
  corr.x = corr.z = 0;
}

/** Finds the way from where the ankle is to where it must be for the touch. `turf`: its height with the sole down. */
function aimAt({ weight, ball, way, manner }: Touch, side: Side, toes: number, turf: number): void {
  const ahead = Math.sin(way);
  const along = Math.cos(way);
  let back = SUPPORT.behind;
  let left = side === 'L' ? SUPPORT.aside : -SUPPORT.aside;
  let before = 0;
  if (manner) {
    back = RADIUS + (manner.inside ? INSIDE.beside : INSTEP);
    left = 0;
    before = manner.inside ? INSIDE.before : 0;
  }
  shift.x = ball.x - back * ahead + left * along - before * Math.sin(toes);
  shift.z = ball.z - back * along - left * ahead - before * Math.cos(toes);
  shift.y = manner ? Math.max(turf + manner.lift, ball.y - 0.03) : turf;
  shift.sub(ankle).multiplyScalar(weight);
  shift.y = Math.max(shift.y, turf + ARC * weight * (1 - weight) - ankle.y);
}
