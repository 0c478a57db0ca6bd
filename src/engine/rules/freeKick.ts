import type { Match } from '../state/index.ts';

export function fkStep(m: Match, dt: number): void {
  throw new Error('not written yet: fkStep');
}
