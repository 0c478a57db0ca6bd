import { StableMath } from '#common';
import {
  B,
  type BallState,
  clamp,
  GB,
  GT,
  L,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  R,
  T,
} from '../state/index.ts';

/** A ball rolling at its carrier's feet loses speed at this rate, per second. */
const DRAG = 0.65;

/** Metres that a carried ball rolls in `time` for each m/s at its start. */
export const rollPerSpeed = (time: number): number => (1 - StableMath.exp(-DRAG * time)) / DRAG;

/** Rolls the carried ball for a step; one in the air drops and does not bounce. */
export function rollCarried(ball: BallState, dt: number): void {
  ball.x += ball.vx * dt;
  ball.y += ball.vy * dt;
  const kept = StableMath.exp(-DRAG * dt);
  ball.vx *= kept;
  ball.vy *= kept;
  if (ball.z > 0 || ball.vz > 0) {
    ball.vz -= PARAMS.GRAVITY * dt;
    ball.z += ball.vz * dt;
  }
  if (ball.z <= 0) {
    ball.z = 0;
    ball.vz = 0;
  }
}

/** Highest speed from which the turf stops the ball within `distance`. */
const stoppable = (distance: number): number =>
  Math.sqrt(2 * PARAMS.CARRY_BRAKE * Math.max(0, distance));

/**
 * A measured touch lets the ball run no farther than he can follow: the speed that would take it
 * farther dies on the turf. It is never pulled back.
 */
export function measureTouch(m: Match, p: PlayerRecord, dt: number): void {
  const { ball, tick } = m;
  const rhythm = p.dribble!;
  const dx = ball.x - p.x;
  const dy = ball.y - p.y;
  const distance = length(dx, dy);
  if (distance > PARAMS.TOUCH_REACH) {
    const ux = dx / distance;
    const uy = dy / distance;
    // Held against a line he moves less than his velocity says.
    const seen = rhythm.pt === tick - 1;
    const vx = seen ? (p.x - rhythm.px) / dt : p.vx;
    const vy = seen ? (p.y - rhythm.py) / dt : p.vy;
    const away = ball.vx * ux + ball.vy * uy;
    const hold = PARAMS.CARRY_HOLD + PARAMS.CARRY_HOLD_V * length(p.vx, p.vy);
    const excess = away - (vx * ux + vy * uy) - stoppable(hold - distance);
    const lost = clamp(excess, 0, Math.max(0, away));
    ball.vx -= ux * lost;
    ball.vy -= uy * lost;
  }
  rhythm.px = p.x;
  rhythm.py = p.y;
  rhythm.pt = tick;
}

/** A carried ball dies short of the lines; only the mouth of the goal stays open. */
export function stopShortOfLines(ball: BallState): void {
  ball.vy = clamp(
    ball.vy,
    -stoppable(ball.y - T - PARAMS.CARRY_LINE),
    stoppable(B - ball.y - PARAMS.CARRY_LINE),
  );
  if (ball.y > GT && ball.y < GB) return;
  ball.vx = clamp(
    ball.vx,
    -stoppable(ball.x - L - PARAMS.CARRY_LINE),
    stoppable(R - ball.x - PARAMS.CARRY_LINE),
  );
}
