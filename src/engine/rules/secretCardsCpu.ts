import type { Match } from '../state/index.ts';

export function aiCardTick(m: Match, dt: number): void {
  throw new Error('not written yet: aiCardTick');
}
