import type { Steer, StepView } from '../motion/stepView.ts';
import { keeperBisector } from '../squad/keeperBisector.ts';
import {
  CY,
  clamp,
  dist,
  isDuel,
  length,
  type Match,
  ownLine,
  PARAMS,
  type PlayerRecord,
  smoothstep01,
} from '../state/index.ts';
import { closeAngle } from './closeAngle.ts';
import { comeForCross } from './crosses.ts';
import { keeperOnBall, lookUp } from './distribution.ts';
import { downState } from './dive.ts';
import { keeperSpeed, lobDepth } from './reach.ts';
import { keeperShot } from './shot.ts';
import { backOffTaker, waitOnLine } from './stances.ts';
import { sweep } from './sweep.ts';

/** His hands reach a ball on the turf this far from him, m. */
const PICKS_UP = 0.7;

/** How far off his line he stands for a ball so far from his goal. */
function trackingDepth(toBall: number): number {
  const { GK_DEPTH_MIN: min, GK_DEPTH_MAX: max, GK_DEPTH_FAR: far } = PARAMS;
  const depth =
    clamp(min + (toBall - 8) * 0.06, min, max) + (far - max) * smoothstep01((toBall - 18) / 22);
  return Math.min(depth, lobDepth(toBall));
}

/** On the line that halves the angle between ball and posts. */
function track(m: Match, p: PlayerRecord, steer: Steer): void {
  const toBall = length(m.ball.x - ownLine(m, p.team), m.ball.y - CY);
  const spot = keeperBisector(m, p.team, trackingDepth(toBall));
  const speed = keeperSpeed(p);
  steer.x = spot.x;
  steer.y = spot.y;
  steer.speed = isDuel(m) ? speed : Math.min(speed, PARAMS.GK_SHUFFLE);
  p.intent = 'ACOMPANHA';
  p.gkState = 'TRACK';
}

/** He goes to a ball on the turf, and comes up with it before he throws. */
function gather(m: Match, p: PlayerRecord, time: number, steer: Steer): void {
  steer.speed = keeperSpeed(p);
  if (time < PARAMS.GK_GATHER || dist(p, m.ball) > PICKS_UP) return;
  p.holding = true;
  p.gatherAt = null;
  p.carry = 0;
  m.ball.z = PARAMS.GK_HANDS_Z;
}

/** His own ball: he gathers it into his hands, looks up, and plays it. */
function keepBall(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  if (step.owner !== p) {
    p.gatherAt = null;
    return;
  }
  const ready = p.gatherAt === null && (!p.holding || lookUp(m, p, step.active));
  if (!p.divePlan && p.down <= 0) {
    p.carry += step.dt;
    if (ready && p.carry > PARAMS.ATTR_GK_HOLD) keeperOnBall(m, p, step.active);
  }
  if (p.holding) return;
  steer.x = m.ball.x;
  steer.y = m.ball.y;
  if (p.gatherAt !== null) gather(m, p, m.elapsed - p.gatherAt, steer);
}

function answerShot(m: Match, p: PlayerRecord, steer: Steer): void {
  if (m.ball.shot && p.reaction > 0 && !p.divePlan) {
    steer.x = p.x;
    steer.y = p.y;
    steer.speed = 0;
    p.intent = 'LÊ O CHUTE';
    p.gkState = 'READ';
  }
  keeperShot(m, p, steer);
}

/** Where the keeper wants to be. Each step may overrule the ones before it. */
export function keeperBranch(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  track(m, p, steer);
  backOffTaker(m, p, step, steer);
  keepBall(m, p, step, steer);
  closeAngle(m, p, step, steer);
  sweep(m, p, step, steer);
  waitOnLine(m, p, steer);
  comeForCross(m, p, step, steer);
  answerShot(m, p, steer);
  if (p.down > 0) {
    steer.speed = Math.min(steer.speed, 0.45);
    p.intent = 'LEVANTA';
    p.gkState = downState(p);
  }
}
