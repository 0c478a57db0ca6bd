import { B, clamp, freeBall, L, type Match, R, T } from '../state/index.ts';

/** A side with nobody on the pitch can't restart play: the ball lies free, and play goes on. */
export function playOn(m: Match, x: number, y: number): void {
  freeBall(m);
  m.ball.x = clamp(x, L + 1, R - 1);
  m.ball.y = clamp(y, T + 1, B - 1);
  m.restartAuto = false;
  m.stage = 'live';
}
