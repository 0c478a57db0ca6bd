import { StableMath } from '#common';
import { runTime, runTop, speedTowards } from '../motion/running.ts';
import {
  clamp,
  dist,
  type Landing,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Point,
  type ReceivePoint,
} from '../state/index.ts';
import { ballRoll, flightPath, isFlying, rebound, stepsWithin } from './flight.ts';
import { BallPath, type FlyingBall, isPathEnd, type PathPoint } from './paths.ts';

const { REACH, INTERCEPT_HORIZON } = PARAMS;

/** Acceleration that predictions count on. */
const ACC = 0.6 * PARAMS.KIN_ACC;
/** How near the ball an athlete means to get: to meet it, and to receive a pass. */
const MEET_REACH = 0.8 * REACH;
const RECEIVE_REACH = 0.6 * REACH;
/** Highest ball that a head still plays well. */
const HEADED_Z = PARAMS.HEAD_Z - 0.1;

/** Seconds in which he comes within `reach` of a place. */
function timeTo(p: PlayerRecord, { x, y }: Point, reach: number, top: number): number {
  const d = length(x - p.x, y - p.y);
  return d > reach ? runTime(d - reach, speedTowards(p, x, y, d), top, ACC) : 0;
}

/** Seconds that he loses by turning towards (x, y). */
function turningTime(p: PlayerRecord, x: number, y: number): number {
  const speed = length(p.vx, p.vy);
  const d = length(x - p.x, y - p.y);
  if (speed <= 1 || d === 0) return 0;
  const angle = StableMath.acos(clamp(speedTowards(p, x, y, d) / speed, -1, 1));
  return (angle * speed) / (2 * PARAMS.KIN_LAT);
}

/** One step without spin: rough, and good enough to tell who is there first. */
function roughStep(ball: FlyingBall, h: number): void {
  if (!isFlying(ball)) {
    ballRoll(ball, h);
    return;
  }
  const { vx, vy, vz } = ball;
  const left = StableMath.exp(-PARAMS.AIR_DRAG * Math.sqrt(vx * vx + vy * vy + vz * vz) * h);
  ball.vx *= left;
  ball.vy *= left;
  ball.vz = vz * left - PARAMS.GRAVITY * h;
  ball.x += ball.vx * h;
  ball.y += ball.vy * h;
  ball.z += ball.vz * h;
  if (ball.z <= 0) {
    ball.z = 0;
    ball.vz = rebound(-ball.vz);
  }
}

const ROUGH_STEP = 0.05;
const ROUGH_STEPS = stepsWithin(INTERCEPT_HORIZON, ROUGH_STEP);
const roughPath = new BallPath(ROUGH_STEP, roughStep);

function firstMet(m: Match, p: PlayerRecord, speed: number): PathPoint | null {
  if (!(speed > 0.5)) return null;
  const path = roughPath.from(m.ball);
  const high = p.keeper ? PARAMS.GK_TOUCH_Z : HEADED_Z;
  for (let i = 0; i < ROUGH_STEPS; i++) {
    const point = path.at(i);
    if (point.out > 0) return null;
    if (point.z > high) continue;
    // Out of reach even at full speed all the way (and a hair more): spares the exact time.
    const farthest = MEET_REACH + speed * point.t * 1.000001;
    const dx = point.x - p.x;
    const dy = point.y - p.y;
    if (dx * dx + dy * dy > farthest * farthest) continue;
    if (timeTo(p, point, MEET_REACH, speed) <= point.t) return point;
  }
  return null;
}

const LATE_STEP = 1 / 20;
const LATE_STEPS = stepsWithin(INTERCEPT_HORIZON, LATE_STEP);
const RECEIVE_STEP = 1 / 30;
const RECEIVE_STEPS = stepsWithin(PARAMS.PASS_HORIZON, RECEIVE_STEP);
/** A receiver faster than this, m/s, may let the ball run on with him for so long, s. */
const ON_THE_RUN = 3;
const RUNS_ON = 0.5;

/** The first place of the ball's way where he is in time. */
export function interceptPoint(
  m: Match,
  p: PlayerRecord,
  speed: number,
): (Point & { t: number }) | null {
  const point = firstMet(m, p, speed);
  return point && { x: point.x, y: point.y, t: point.t };
}

/** The place of the free ball's way where he is least late. */
export function latePoint(
  m: Match,
  p: PlayerRecord,
  speed: number,
): (Point & { t: number; late: number }) | null {
  if (m.ball.owner !== null) return null;
  const path = flightPath(m.ball, LATE_STEP);
  const high = p.keeper ? PARAMS.GK_TOUCH_Z : PARAMS.HEAD_Z;
  const top = Math.max(speed, 0.5);
  let best: PathPoint | null = null;
  let late = Infinity;
  for (let i = 0; i < LATE_STEPS; i++) {
    const point = path.at(i);
    if (point.z <= high) {
      const delay = timeTo(p, point, MEET_REACH, top) - point.t;
      if (delay < late) {
        best = point;
        late = delay;
      }
    }
    if (isPathEnd(point)) break;
  }
  return best && { x: best.x, y: best.y, t: best.t, late };
}

/** Seconds until he has the ball, or has caught up with its carrier. */
export function etaToBall(m: Match, p: PlayerRecord, owner: PlayerRecord | null): number {
  const { ball } = m;
  const speed = runTop(m, p);
  if (owner) return etaToCarriedBall(m, p, speed);
  const met = firstMet(m, p, speed);
  if (met) return met.t + turningTime(p, met.x, met.y);
  const gap = Math.max(0, dist(p, ball) - REACH);
  return Math.max(INTERCEPT_HORIZON, gap / speed + 0.3) + turningTime(p, ball.x, ball.y);
}

function etaToCarriedBall(m: Match, p: PlayerRecord, speed: number): number {
  const x = m.ball.x + 0.3 * m.ball.vx;
  const y = m.ball.y + 0.3 * m.ball.vy;
  const d = length(x - p.x, y - p.y);
  const gap = Math.max(0, d - REACH);
  const closing = gap > 0 ? Math.max(0, speedTowards(p, x, y, d)) : 0;
  return gap / speed + Math.max(0, speed - closing) / (2 * ACC) + turningTime(p, x, y);
}

/** How much his run must change for him to come there with the ball, m/s. */
const changeOfRun = (q: PlayerRecord, { x, y, t }: PathPoint): number =>
  length((x - q.x) / t - q.vx, (y - q.y) / t - q.vy);

/** Where the receiver of a pass takes the ball, with the foot rather than the head, and on his run. */
export function receivePoint(
  m: Match,
  q: PlayerRecord,
): { pt: ReceivePoint | null; landing: Landing | null; onTime: boolean; eta: number | null } {
  const path = flightPath(m.ball, RECEIVE_STEP);
  const top = runTop(m, q);
  const lobbed = m.ball.z > 0.02 || m.ball.vz > 0;
  let landing: Landing | null = null;
  let best: PathPoint | null = null;
  // Of the best point: its delay, and his running time.
  let late = Infinity;
  let eta: number | null = null;
  // Once a foot is in time: until when he still looks for a place that suits his run better.
  let settles = Infinity;
  let least = Infinity;
  const patience = length(q.vx, q.vy) > ON_THE_RUN ? RUNS_ON : 0;
  for (let i = 0; i < RECEIVE_STEPS; i++) {
    const point = path.at(i);
    if (point.t > settles) break;
    if (lobbed && !landing && point.z === 0) landing = { x: point.x, y: point.y, t: point.t };
    if (point.out > 0) break;
    const byFoot = point.z <= PARAMS.TOUCH_Z;
    if (!byFoot && (point.z > HEADED_Z || point.vz >= 0)) continue;
    const time = timeTo(q, point, RECEIVE_REACH, top);
    const delay = Math.max(0, time - point.t);
    const footInTime = byFoot && delay === 0;
    const change = footInTime ? changeOfRun(q, point) : Infinity;
    // A foot in time comes before a head in time.
    if (change < least || delay < late) {
      best = point;
      late = delay;
      eta = time;
      least = change;
    }
    if (footInTime) settles = Math.min(settles, point.t + patience);
    if (point.resting) break;
  }
  const pt = best && { x: best.x, y: best.y, z: best.z, t: best.t };
  return { pt, landing, onTime: late === 0, eta };
}
