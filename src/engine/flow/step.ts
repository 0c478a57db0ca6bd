import type { Match } from '../state/index.ts';

export function step(m: Match, dt?: number): void {
  throw new Error('not written yet: step');
}
