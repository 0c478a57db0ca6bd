import { diveStep } from '../keeper/dive.ts';
import { gkLocomotion, isPositioning, keeperStep, turnKeeper } from '../keeper/locomotion.ts';
import { face, faceTowards } from '../motion/facing.ts';
import { EDGE, KEEPER_EDGE, moveInside } from '../motion/pitchEdge.ts';
import { runStep } from '../motion/running.ts';
import { keepApart, swerve } from '../motion/spacing.ts';
import type { Steer, StepView } from '../motion/stepView.ts';
import {
  clamp,
  dist,
  insideX,
  insideY,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Point,
} from '../state/index.ts';
import { followDuties } from './duties.ts';

/** Nearer to his target, m, an athlete has arrived; a keeper who only positions himself is exact. */
export const ARRIVED = 0.125;
const KEEPER_ARRIVED = 0.02;
/** Athletes brake to stop this far before their target, m. */
const BRAKE_SHORT = 0.1;
/** Faster, m/s, an athlete faces where he runs. */
export const FACES_RUN = 0.6;

/** The desired velocity of the athlete at hand: one vector for all, so that a step allocates none. */
const wish: Point = { x: 0, y: 0 };

/** Moves one athlete where his branch of the step sent him. */
export function motionStep(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  followDuties(m, p, step, steer);

  const edgeX = p.keeper ? KEEPER_EDGE : EDGE;
  p.tgtX = insideX(steer.x, edgeX);
  p.tgtY = insideY(steer.y, EDGE);
  headForTarget(m, p, step, steer);

  if (p.keeper) moveKeeper(m, p, step);
  else {
    if (!steer.manual) {
      swerve(m, p, step, wish);
      keepApart(m, p, step, wish);
    }
    if (p.action?.kind === 'block') lunge(p, step.dt);
    else runStep(m, p, wish.x, wish.y, step.dt);
  }

  moveInside(p, p.vx * step.dt, p.vy * step.dt, edgeX);
  if (p.justIn > 0) p.justIn -= step.dt;
  turn(m, p, step);
}

/** Writes the desired velocity: towards his target, braking so as to stop there. */
function headForTarget(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  const dx = p.tgtX - p.x;
  const dy = p.tgtY - p.y;
  const n = length(dx, dy);
  let speed = steer.speed;
  let arrived = ARRIVED;
  if (p.keeper) {
    if (!p.divePlan && !m.ball.shot && isPositioning(p.gkState)) {
      arrived = KEEPER_ARRIVED;
      speed = arrivalSpeed(speed, n - arrived, PARAMS.GK_ACC * PARAMS.GK_ARRIVE);
    }
  } else if (!steer.manual && brakes(p, step.owner)) {
    speed = arrivalSpeed(speed, n - BRAKE_SHORT, arrivalBraking(p, step));
  }
  wish.x = n > arrived ? (dx / n) * speed : 0;
  wish.y = n > arrived ? (dy / n) * speed : 0;
}

/** The speed from which he can still stop `distance` metres on. */
export const arrivalSpeed = (speed: number, distance: number, braking: number): number =>
  Math.min(speed, Math.sqrt(2 * braking * Math.max(0, distance)));

/** Nobody brakes before a free ball that he wants, with the ball, or in a challenge. */
const brakes = (p: PlayerRecord, owner: PlayerRecord | null): boolean =>
  owner !== p &&
  !(p.chasing && !owner) &&
  p.action?.kind !== 'tackle' &&
  p.action?.kind !== 'block';

/** Whoever only holds his zone trots to its point, which moves with the ball. */
const arrivalBraking = (p: PlayerRecord, step: StepView): number =>
  p.chasing || p.covering || p.team === step.shapeTeam
    ? PARAMS.KIN_ARRIVE
    : PARAMS.KIN_ARRIVE_SHAPE;

function moveKeeper(m: Match, p: PlayerRecord, step: StepView): void {
  const speed = length(p.vx, p.vy);
  if (p.gkState === 'TRACK' && speed > 0.3 && speed <= PARAMS.GK_SHUFFLE + 0.1) {
    p.gkState = 'SHUFFLE';
  }
  if (p.divePlan) {
    p.gkLoco = 'GK_DIVE';
    diveStep(m, p, step.dt);
    return;
  }
  p.gkLoco = step.owner === p ? 'GK_WITH_BALL' : null;
  if (step.owner !== p && !p.subOut && !p.entering) {
    const gait = gkLocomotion(m, p, wish.x, wish.y);
    p.gkLoco = gait.state;
    wish.x = gait.vx;
    wish.y = gait.vy;
  }
  keeperStep(p, wish.x, wish.y, step.dt);
}

/** A block is a leap: it takes no run and no turn. */
function lunge(p: PlayerRecord, dt: number): void {
  const most = PARAMS.BLOCK_ACC * dt;
  p.vx += clamp(wish.x - p.vx, -most, most);
  p.vy += clamp(wish.y - p.vy, -most, most);
}

function turn(m: Match, p: PlayerRecord, step: StepView): void {
  // He may have played it in this very step.
  const atHisFeet = m.ball.owner === p.id && !p.holding;
  if (p.keeper && !atHisFeet && !p.divePlan && !p.subOut) {
    turnKeeper(m, p, step.dt);
  } else if (!p.action && length(p.vx, p.vy) > FACES_RUN) {
    face(p, p.vx, p.vy);
  } else if (m.fk && !m.fk.kicked && !(m.fk.runUp && m.fk.taker === p.id)) {
    if (dist(p, m.ball) > 0.3) faceTowards(p, m.ball);
  }
}
