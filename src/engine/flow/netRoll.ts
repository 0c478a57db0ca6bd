import type { Match } from '../state/index.ts';

export function netRoll(m: Match, dt: number): void {
  throw new Error('not written yet: netRoll');
}
