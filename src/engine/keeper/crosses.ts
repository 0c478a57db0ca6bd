import { predictBall } from '../ball/flight.ts';
import { runTime, speedTowards } from '../motion/running.ts';
import type { Steer, StepView } from '../motion/stepView.ts';
import {
  type CrossClaim,
  CY,
  dist,
  FIELD,
  isDuel,
  type Match,
  ownLine,
  PARAMS,
  type PlayerRecord,
  type ReceivePoint,
} from '../state/index.ts';
import { keeperSpeed } from './reach.ts';

/** Farthest ball from his line that he looks at, m. */
const RANGE = 24;
/** Seconds for which one evaluation holds. */
const HOLDS = 0.1;
/** Seconds by which he hesitates before he has decided to come. */
const HESITATION = 0.15;
/** How fast he expects attackers to run, m/s. */
const ATTACKER_SPEED = 6.5;

/** His running time to a point of the ball's path. */
function timeTo(p: PlayerRecord, point: ReceivePoint, speed: number): number {
  const d = dist(p, point);
  return runTime(d, speedTowards(p, point.x, point.y, d), speed, PARAMS.GK_ACC);
}

/** When the first attacker can head the ball; infinite when none gets there. */
function attackerTime(p: PlayerRecord, active: PlayerRecord[], path: ReceivePoint[]): number {
  for (const point of path) {
    if (point.z > PARAMS.HEAD_Z) continue;
    for (const q of active) {
      if (q.team === p.team || q.keeper) continue;
      const run = Math.max(0, dist(q, point) - PARAMS.HEAD_REACH);
      if (run / ATTACKER_SPEED + 0.1 <= point.t) return point.t;
    }
  }
  return Infinity;
}

/** The ball is there within his hands' reach, and not too far from his goal. */
const isClaimable = ({ x, y, z }: ReceivePoint, line: number): boolean =>
  z <= PARAMS.GK_TOUCH_Z - 0.05 &&
  z >= PARAMS.GK_CROSS_Z &&
  Math.abs(x - line) <= PARAMS.GK_CROSS_DEPTH &&
  Math.abs(y - CY) <= FIELD.GOAL_AREA_W / 2 + 1;

/** Looks for the first point at which he can take the ball, and decides by that one alone. */
function evaluate(m: Match, p: PlayerRecord, active: PlayerRecord[]): CrossClaim | null {
  const committed = p.crossPlan?.claim != null;
  const hesitation = committed ? 0 : HESITATION;
  const speed = keeperSpeed(p);
  const line = ownLine(m, p.team);
  const path = predictBall(m, 1.8, 1 / 30);
  const point = path.find((q) => isClaimable(q, line) && timeTo(p, q, speed) + hesitation <= q.t);
  if (!point) return null;
  const { x, y, z, t } = point;
  const nearGoal = Math.abs(x - line) < FIELD.GOAL_AREA_L;
  // With an attacker at the same moment he still comes, to punch.
  const comes = committed || nearGoal || t <= attackerTime(p, active, path) + 0.1;
  return comes ? { x, y, z, t, at: m.elapsed, speed } : null;
}

/** Where he claims the lofted ball, if he does. The evaluation is kept for a tenth of a second. */
function crossClaim(m: Match, p: PlayerRecord, active: PlayerRecord[]): CrossClaim | null {
  if (Math.abs(m.ball.x - ownLine(m, p.team)) > RANGE) return null;
  if (!p.crossPlan || m.elapsed - p.crossPlan.at >= HOLDS) {
    p.crossPlan = { at: m.elapsed, claim: evaluate(m, p, active) };
  }
  return p.crossPlan.claim;
}

/** Comes off his line for a ball in the air that he can take. */
export function comeForCross(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  p.crossSoon = null;
  const { ball } = m;
  if (step.owner || ball.shot || m.stage !== 'live' || isDuel(m) || p.down > 0) return;
  if (ball.z <= 0.8 && ball.vz <= 1) return;
  const claim = crossClaim(m, p, step.active);
  if (!claim) return;
  steer.x = claim.x;
  steer.y = claim.y;
  steer.speed = claim.speed;
  p.intent = 'SAI NO CRUZAMENTO';
  p.gkState = 'CLAIM';
  p.crossSoon = Math.max(0, claim.at + claim.t - m.elapsed);
}
