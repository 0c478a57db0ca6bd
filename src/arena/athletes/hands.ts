import { Vector3 } from 'three';
import { clamp } from '#common';
import type { ViewPlayer } from '#engine';
import { PALM, SIDES, type Side } from '../assetContract.ts';
import type { AthleteActor, ReachTarget } from './actor.ts';
import { pushesOff } from './feet.ts';
import { ballAt, follow, shiftBody } from './legs.ts';
import { solveArm } from './limb.ts';

/** Seconds in which a hand goes to a ball that comes, and leaves one that it has met. */
const GO = 0.18;
const LEAVE = 0.28;
/** From the shoulder to the palm of a stretched arm; one that hangs ends a little higher. */
const ARM = 0.7;
const HANGING = 0.62;
/** How far the body goes down for it, aside in a step, and on in a jump, metres. */
const STOOP = 0.35;
const ASIDE = 0.4;
const ONWARD = 0.65;
/** How fast hand and body go, m/s. */
const GRASP = 14;
const STEP = 4;

const HANDS: Readonly<Record<Side, string>> = { L: 'HandL', R: 'HandR' };
const SHOULDERS: Readonly<Record<Side, string>> = { L: 'UpperArmL', R: 'UpperArmR' };

const ball = new Vector3();
const wrist = new Vector3();
const shift = new Vector3();
const shoulders: Readonly<Record<Side, Vector3>> = { L: new Vector3(), R: new Vector3() };

const pull = ({ age, due }: ReachTarget): number =>
  age < due ? Math.min(1, age / Math.min(GO, due)) : 1 - (age - due) / LEAVE;

/** A keeper's hands go to the ball; he crouches or steps where his arms are too short. */
export function reachWithHand(actor: AthleteActor, p: ViewPlayer, dt: number): void {
  const { reach, nodes, shot, stoop, arms } = actor;
  if (reach) reach.age += dt;
  const weight = reach && p.keeper ? pull(reach) : 0;
  if (weight <= 0) actor.reach = null;
  else ballAt(ball, reach!.x, reach!.y, reach!.z);
  if (!weight && !isOut(stoop) && !isOut(arms.L) && !isOut(arms.R)) return;

  for (const side of SIDES) nodes.get(SHOULDERS[side])?.getWorldPosition(shoulders[side]);
  const nearer: Side = shoulders.L.distanceTo(ball) < shoulders.R.distanceTo(ball) ? 'L' : 'R';
  const flies = shot?.dive || shot?.getup || shot?.name === 'KeeperCatchHigh';
  const stands = !flies || pushesOff(actor);
  shift.set(0, 0, 0);
  if (weight > 0) {
    const low = Math.min(shoulders.L.y, shoulders.R.y) - HANGING - ball.y;
    const down = stands ? clamp(low, 0, STOOP) : 0;
    wrist.subVectors(ball, shoulders[nearer]);
    wrist.y += down;
    const need = clamp(wrist.length() - ARM, 0, stands ? ASIDE : ONWARD);
    // One who stands steps; one who jumps or dives goes up for it, too.
    wrist.y = stands ? 0 : Math.max(0, wrist.y);
    shift.copy(wrist.setLength(need));
    shift.y -= down;
    shift.multiplyScalar(weight);
  }
  follow(stoop, shift, STEP * dt);
  shiftBody(actor, stoop, stands);

  for (const side of SIDES) {
    const hand = nodes.get(HANDS[side]);
    const shoulder = nodes.get(SHOULDERS[side]);
    if (!hand || !shoulder) continue;
    hand.getWorldPosition(wrist);
    shift.set(0, 0, 0);
    if (weight > 0) {
      // The palm lies on the ball, its wrist towards the shoulder.
      shoulder.getWorldPosition(shift).sub(ball);
      const away = shift.length();
      // The other hand comes along where it can.
      const comes = side === nearer ? 1 : clamp((ARM + 0.2 - away) / 0.15, 0, 1);
      shift
        .setLength(PALM)
        .add(ball)
        .sub(wrist)
        .multiplyScalar(weight * comes);
    }
    follow(arms[side], shift, GRASP * dt);
    if (!isOut(arms[side])) continue;
    solveArm(actor, side, wrist.add(arms[side] as Vector3));
  }
}

const isOut = ({ x, y, z }: { x: number; y: number; z: number }): boolean =>
  x !== 0 || y !== 0 || z !== 0;
