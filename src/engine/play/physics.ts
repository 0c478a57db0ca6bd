import type { Match } from '../state/index.ts';

export function physics(m: Match, dt: number): void {
  throw new Error('not written yet: physics');
}
