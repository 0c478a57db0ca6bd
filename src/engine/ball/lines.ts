/*
 * Three entry points of the ball's handling take the match, and each throws an error with its own
 * name.
 */
import type { Match, PlayerRecord } from '../state/index.ts';

export function crossbar(m: Match): void {
  throw new Error('not written yet: crossbar');
}
export function freeBallStep(m: Match, active: PlayerRecord[], dt: number): void {
  throw new Error('not written yet: freeBallStep');
}
export function carriedOverLine(m: Match): void {
  throw new Error('not written yet: carriedOverLine');
}
