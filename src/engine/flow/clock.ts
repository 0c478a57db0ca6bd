import type { Match } from '../state/index.ts';

export function updateClock(m: Match, dt: number): void {
  throw new Error('not written yet: updateClock');
}
export function checkDeadBall(m: Match): void {
  throw new Error('not written yet: checkDeadBall');
}
