import type { Match } from '../state/index.ts';

export function restartBall(m: Match, x: number, y: number, byline: number | null): void {
  throw new Error('not written yet: restartBall');
}
export function takeRestart(m: Match): void {
  throw new Error('not written yet: takeRestart');
}
