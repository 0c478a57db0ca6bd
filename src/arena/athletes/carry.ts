import { MathUtils, Vector3 } from 'three';
import { clamp } from '#common';
import type { ViewPlayer } from '#engine';
import { type Side, SWING_END } from '../assetContract.ts';
import { ballAt } from '../base/space.ts';
import type { ActedFrame, AthleteActor } from './actor.ts';
import { gaitWeights, newGaitWeights } from './gait.ts';
import { footBy, headingOf } from './heading.ts';
import { touchBall } from './legs.ts';
import { DRIBBLE } from './manners.ts';

type Ball = ActedFrame['view']['ball'];

const spot = new Vector3();

/** The foot that ends its swing with the next touch goes to the ball, and the steps hurry for it. */
export function carry(actor: AthleteActor, p: ViewPlayer, ball: Ball): void {
  const { phase, interval } = p.dribble!;
  const left = Math.max(0, (1 - phase) * interval);
  const gap = Math.hypot(ball.x - p.x, ball.y - p.y);
  const weight = MathUtils.smoothstep(phase, 0.6, 1) * clamp((1 - gap) / 0.25, 0, 1);
  if (actor.gait && phase >= 0.3 && actor.speed > 1.2) timeSteps(actor, left);
  else if (weight > 0) actor.touchSide ??= freeFoot(actor, p, ball);

  if (weight > 0 && actor.touchSide) {
    const x = ball.x + ball.vx * left;
    const y = ball.y + ball.vy * left;
    const way = headingOf(actor, x - p.x, y - p.y);
    touchBall(actor.legs[actor.touchSide], DRIBBLE, weight, ballAt(spot, x, y, 0), way);
  } else if (phase < 0.3) actor.touchSide = null;
}

const steps = newGaitWeights();
/** Of a cycle: how far a foot is from the end of its swing, -0.5 to 0.5. */
const toSwingEnd = (phase: number): number => {
  const short = SWING_END - phase;
  return short - Math.round(short);
};

function timeSteps(actor: AthleteActor, left: number): void {
  const { gait, speed, gaitPhase } = actor;
  const ahead = (left * speed) / Math.max(0.3, gaitWeights(gait!, speed, steps).stride);
  const l = toSwingEnd(gaitPhase + ahead);
  const r = toSwingEnd(gaitPhase + 0.5 + ahead);
  actor.touchSide ??= Math.abs(l) <= Math.abs(r) ? 'L' : 'R';
  const error = actor.touchSide === 'L' ? l : r;
  if (ahead > 0.02) actor.gaitWarp = clamp(1 + error / ahead, 0.85, 1.15);
}

function freeFoot(actor: AthleteActor, p: ViewPlayer, ball: Ball): Side {
  const { L, R } = actor.locks;
  if (L.locked !== R.locked) return L.locked ? 'R' : 'L';
  return footBy(actor.yaw, ball.x - p.x, ball.y - p.y);
}
