import { Vector3 } from 'three';
import { clamp } from '#common';
import type { ViewPlayer } from '#engine';
import { PALM, SIDES, type Side } from '../assetContract.ts';
import { ballAt, LAYER } from '../base/space.ts';
import type { AthleteActor, ReachTarget } from './actor.ts';
import { stands } from './feet.ts';
import { HANDS, SHOULDERS, solveArm } from './limb.ts';
import { follow, isOut, shiftBody } from './shift.ts';

/** Seconds in which a hand goes to a ball that comes, and leaves one that it has met. */
const GO = 0.18;
const LEAVE = 0.28;
/** From the shoulder to the palm of a stretched arm; one that hangs ends a little higher. */
const ARM = 0.7;
const HANGING = 0.62;
/** How far the body goes down for it, aside in a step, and on in a jump, metres. */
const STOOP = 0.35;
/** His hips stay so high above his feet, metres. */
const SQUAT = 0.45;
const ASIDE = 0.4;
const ONWARD = 0.65;
/** How fast hand and body go, m/s. */
const GRASP = 14;
const STEP = 4;

/** From a held ball's middle to the wrists on both sides of it, metres. */
const GRIP = 0.13;

const ball = new Vector3();
const shift = new Vector3();
const pair = (): Readonly<Record<Side, Vector3>> => ({ L: new Vector3(), R: new Vector3() });
const shoulders = pair();
const wrists = pair();
/** Where the wrists shall be. */
const goals = pair();

/** How far a hand has gone to the ball, 0 to 1. */
const pull = ({ age, due }: ReachTarget): number =>
  age < due ? Math.min(1, age / Math.min(GO, due)) : Math.max(0, 1 - (age - due) / LEAVE);

/** A keeper's hands go to the ball, and stay on one that he holds; he crouches or steps where his arms are too short. */
export function reachWithHand(
  actor: AthleteActor,
  { keeper, holding }: ViewPlayer,
  dt: number,
): void {
  const { reach, nodes, stoop, arms } = actor;
  if (reach) reach.age += dt;
  const weight = reach && keeper ? pull(reach) : 0;
  if (!weight) actor.reach = null;
  else ballAt(ball, reach!.x, reach!.y, reach!.z);
  if (!weight && !holding && !isOut(stoop) && !isOut(arms.L) && !isOut(arms.R)) return;

  for (const side of SIDES) nodes.get(SHOULDERS[side])?.getWorldPosition(shoulders[side]);
  const nearer: Side = shoulders.L.distanceTo(ball) < shoulders.R.distanceTo(ball) ? 'L' : 'R';
  const onFeet = stands(actor);
  if (weight) comeNearer(actor, shoulders[nearer], onFeet);
  else shift.set(0, 0, 0);
  follow(stoop, shift.multiplyScalar(weight), STEP * dt);
  shiftBody(actor, stoop, onFeet);

  for (const side of SIDES) {
    nodes.get(HANDS[side])?.getWorldPosition(wrists[side]);
    goals[side].copy(wrists[side]);
    if (weight) grasp(actor, side, side === nearer, weight);
  }
  if (holding) closeRound();
  for (const side of SIDES) {
    follow(arms[side], goals[side].sub(wrists[side]), GRASP * dt);
    if (isOut(arms[side])) solveArm(actor, side, wrists[side].add(arms[side]));
  }
}

/** Finds where the body has to go for the ball. */
function comeNearer({ nodes }: AthleteActor, shoulder: Vector3, onFeet: boolean): void {
  const low = Math.min(shoulders.L.y, shoulders.R.y) - HANGING - ball.y;
  const hips = nodes.get('Hips')!.getWorldPosition(shift).y - LAYER.PITCH;
  const down = onFeet ? clamp(Math.min(low, hips - SQUAT), 0, STOOP) : 0;
  shift.subVectors(ball, shoulder);
  shift.y += down;
  const need = clamp(shift.length() - ARM, 0, onFeet ? ASIDE : ONWARD);
  // One who stands steps; one who jumps or dives goes up for it, too.
  shift.y = onFeet ? 0 : Math.max(0, shift.y);
  shift.setLength(need);
  shift.y -= down;
}

/** Has a palm lie on the ball. The other hand comes along where it can. */
function grasp({ nodes }: AthleteActor, side: Side, first: boolean, weight: number): void {
  nodes.get(SHOULDERS[side])!.getWorldPosition(shift).sub(ball);
  const comes = first ? 1 : clamp((ARM + 0.2 - shift.length()) / 0.15, 0, 1);
  goals[side].lerp(shift.setLength(PALM).add(ball), comes * weight);
}

/** Puts the hands on both sides of what they hold. */
function closeRound(): void {
  shift.subVectors(goals.L, goals.R);
  const apart = shift.length();
  shift.setLength((apart - 2 * GRIP) / 2);
  goals.L.sub(shift);
  goals.R.add(shift);
}
