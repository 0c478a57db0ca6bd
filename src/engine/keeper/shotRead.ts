import { ballFlight, ballRoll, isFlying, stepsWithin } from '../ball/flight.ts';
import { BallPath } from '../ball/paths.ts';
import {
  B,
  clamp,
  GB,
  GT,
  length,
  type Match,
  ownLine,
  PARAMS,
  type PlayerRecord,
  type ShotRead,
  T,
} from '../state/index.ts';

/** In the engine's own step the path that is read is the path that is flown. */
const shotPath = new BallPath(PARAMS.STEP, (ball, dt) =>
  isFlying(ball) ? ballFlight(ball, dt) : ballRoll(ball, dt),
);
const STEPS = stepsWithin(1.6, PARAMS.STEP);
/** Differences of travel below this are none, m. */
const EQUAL = 1e-6;

/** Where he stands, how far his hands reach and how fast he flies. */
interface Reach {
  x: number;
  y: number;
  hand: number;
  vd: number;
}

/** The keeper's choice among the points of a shot's path. */
interface Meeting {
  x: number;
  y: number;
  z: number;
  t: number;
  d: number;
  /** How far his body must travel for it. */
  need: number;
  /** Seconds to spare; negative when he comes too late. */
  slack: number;
}

/** Seconds that his hands take to a ball for which his body travels `need`. */
function timeTo({ hand, vd }: Reach, d: number, need: number): number {
  if (need > 0) return need / vd + PARAMS.GK_DIVE_TO / 2 + PARAMS.GK_HAND_T;
  const body = PARAMS.GK_CORPO;
  return PARAMS.GK_HAND_T * clamp((d - body) / Math.max(0.1, hand - body), 0, 1);
}

/**
 * Weighs one point of the path: among those that he reaches in time the least travel wins, then the
 * nearest to his body; without any, the one that he misses by the least.
 */
function consider(best: Meeting, from: Reach, x: number, y: number, z: number, t: number): void {
  if (z > PARAMS.GK_TOUCH_Z) return;
  const d = length(x - from.x, y - from.y);
  const need = Math.max(0, d - 0.85 * from.hand);
  const slack = t - timeTo(from, d, need);
  const lessTravel = need < best.need - EQUAL || (need <= best.need + EQUAL && d < best.d);
  const better = slack < 0 ? slack > best.slack : best.slack < 0 || lessTravel;
  if (!better) return;
  best.x = x;
  best.y = y;
  best.z = z;
  best.t = t;
  best.d = d;
  best.need = need;
  best.slack = slack;
}

/** Near misses count: he can't tell them from goals. */
const isOnTarget = (y: number, z: number): boolean =>
  y > GT - PARAMS.GK_WIDE_MARGIN && y < GB + PARAMS.GK_WIDE_MARGIN && z < PARAMS.BAR_Z + 0.15;

/** Looks ahead along the ball's true flight: where it crosses his line and where he can meet it. */
export function readShot(m: Match, p: PlayerRecord, hand: number, vd: number): ShotRead {
  const path = shotPath.from(m.ball);
  const from: Reach = { x: p.x, y: p.y, hand, vd };
  const best: Meeting = {
    x: p.x,
    y: p.y,
    z: 0,
    t: Infinity,
    d: Infinity,
    need: Infinity,
    slack: -Infinity,
  };
  let goal: ShotRead['goal'] = null;

  const line = ownLine(m, p.team);
  const side = m.ball.x < line ? -1 : 1;
  let before: { x: number; y: number; z: number } = m.ball;
  for (let i = 0; i < STEPS; i++) {
    const point = path.at(i);
    if ((point.x - line) * side <= 0) {
      const part = point.x === before.x ? 1 : (line - before.x) / (point.x - before.x);
      const y = before.y + (point.y - before.y) * part;
      const z = before.z + (point.z - before.z) * part;
      const t = (i + part) * PARAMS.STEP;
      goal = { y, z, t, on: isOnTarget(y, z) };
      consider(best, from, line, y, z, t);
      break;
    }
    if (point.y < T - 1 || point.y > B + 1) break;
    consider(best, from, point.x, point.y, point.z, point.t);
    before = point;
  }

  const { x, y, z, t, d, slack } = best;
  const { last } = m.ball;
  return { goal, ix: x, iy: y, iz: z, it: t, d, aTempo: slack >= 0, last, at: m.elapsed };
}
