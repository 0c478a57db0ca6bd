import { StableMath } from '#common';
import {
  CY,
  clamp,
  FIELD,
  isDuel,
  type KeeperGait,
  type KeeperState,
  length,
  type Match,
  ownLine,
  PARAMS,
  type PlayerRecord,
} from '../state/index.ts';

const POSITIONING: ReadonlySet<KeeperState | null> = new Set<KeeperState>([
  'TRACK',
  'SHUFFLE',
  'SET',
  'PENALTY_WAIT',
  'ADVANCE',
  'RETREAT',
  'CLOSE_ANGLE',
  'LET_GO',
  'JOCKEY',
  'WATCH',
]);

/** He only places himself, and brakes into his spot. */
export const isPositioning = (state: KeeperState | null): boolean => POSITIONING.has(state);

const PIVOT_COS = StableMath.cos(PARAMS.GK_PIVOT_ANG);
const TURN_DEAD_COS = StableMath.cos(PARAMS.GK_TURN_DEAD);

/** The free ball has passed him and runs into his goal: he turns round and sprints. */
function ballRunsIn(m: Match, p: PlayerRecord): boolean {
  const { ball } = m;
  if (ball.owner !== null || isDuel(m)) return false;
  const home = Math.sign(ownLine(m, p.team) - p.x);
  return (
    (ball.x - p.x) * home > 0.6 &&
    ball.vx * home > 2 &&
    Math.abs(ball.y - CY) <= FIELD.GOAL_W / 2 + 2
  );
}

function ballBehindBack(m: Match, p: PlayerRecord): boolean {
  const { ball } = m;
  if (ball.owner === p.id) return false;
  const dx = ball.x - p.x;
  const dy = ball.y - p.y;
  const d = length(dx, dy);
  return d > 0.3 && (dx * p.fx + dy * p.fy) / d < PIVOT_COS;
}

/** Facing the ball he runs forward, steps sideways and backpedals, each at a speed of its own. */
export function gkLocomotion(
  m: Match,
  p: PlayerRecord,
  vx: number,
  vy: number,
): { vx: number; vy: number; state: KeeperGait } {
  const speed = length(vx, vy);
  if (speed < 0.05) return { vx: 0, vy: 0, state: 'GK_SET' };
  if (ballRunsIn(m, p)) return { vx, vy, state: 'GK_RECOVER_RUN' };

  let state: KeeperGait;
  let limit = speed;
  const forward = (vx * p.fx + vy * p.fy) / speed;
  if (speed > PARAMS.GK_PIVOT_V && ballBehindBack(m, p)) {
    state = 'GK_PIVOT';
    limit = PARAMS.GK_PIVOT_V;
  } else if (forward > 0.7) {
    state = speed > 3 ? 'GK_RUSH' : 'GK_FORWARD_STEP';
  } else if (forward > -0.35) {
    state = vx * p.fy - vy * p.fx >= 0 ? 'GK_SHUFFLE_LEFT' : 'GK_SHUFFLE_RIGHT';
    limit = PARAMS.GK_SHUFFLE;
  } else if (forward > -0.85) {
    state = 'GK_DIAGONAL_RETREAT';
    limit = PARAMS.GK_DIAG_RETREAT;
  } else {
    state = 'GK_BACKPEDAL';
    limit = PARAMS.GK_BACKPEDAL;
  }
  const scale = Math.min(1, limit / speed);
  return { vx: vx * scale, vy: vy * scale, state };
}

/** Moves his velocity towards the wanted one; one limit holds for every direction. */
export function keeperStep(p: PlayerRecord, vx: number, vy: number, dt: number): void {
  let acc = PARAMS.GK_ACC;
  if (p.dive > 0) acc = PARAMS.GK_DIVE_ACC;
  else if (p.down > 0) acc = PARAMS.GK_DOWN_ACC;
  const dx = vx - p.vx;
  const dy = vy - p.vy;
  const change = length(dx, dy);
  const scale = change > acc * dt ? (acc * dt) / change : 1;
  p.vx += dx * scale;
  p.vy += dy * scale;
}

/**
 * Turns him to the ball, or to where a shot comes from. In a recovery run he looks ahead, and with
 * the ball in his hands to where he wants to throw it.
 */
export function turnKeeper(m: Match, p: PlayerRecord, dt: number): void {
  const { ball } = m;
  let wx = ball.x - p.x;
  let wy = ball.y - p.y;
  const shotComing = ball.shot && length(ball.vx, ball.vy) > 5 && ball.vx * wx + ball.vy * wy < 0;
  if (p.holding) {
    wx = p.wantX;
    wy = p.wantY;
  } else if (p.gkLoco === 'GK_RECOVER_RUN' && length(p.vx, p.vy) > 0.6) {
    wx = p.vx;
    wy = p.vy;
  } else if (shotComing) {
    wx = -ball.vx;
    wy = -ball.vy;
  }
  const wanted = length(wx, wy);
  if (wanted <= 0.3) return;
  const cos = (p.fx * wx + p.fy * wy) / wanted;
  if (!shotComing && cos >= TURN_DEAD_COS) return;

  let rate = PARAMS.GK_TURN;
  if (shotComing) rate = PARAMS.GK_TURN_SHOT;
  else if (cos < PIVOT_COS) rate = PARAMS.GK_PIVOT_TURN;
  // JSON turns −0 into 0, which atan2 notices; adding 0 does the same.
  const missing = StableMath.atan2(p.fx * wy - p.fy * wx + 0, p.fx * wx + p.fy * wy);
  const turn = clamp(missing, -rate * dt, rate * dt);
  const c = StableMath.cos(turn);
  const s = StableMath.sin(turn);
  const fx = p.fx * c - p.fy * s;
  p.fy = p.fx * s + p.fy * c;
  p.fx = fx;
}
