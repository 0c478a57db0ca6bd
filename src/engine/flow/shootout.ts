import type { Match, Side } from '../state/index.ts';

export function startShootout(m: Match): void {
  throw new Error('not written yet: startShootout');
}
export function nextShootoutAttempt(m: Match): void {
  throw new Error('not written yet: nextShootoutAttempt');
}
export function shootoutWinner(m: Match): Side | null {
  throw new Error('not written yet: shootoutWinner');
}
