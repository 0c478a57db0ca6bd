import type { Match, PlayerRecord } from '../state/index.ts';

export function touchLoop(m: Match, active: PlayerRecord[]): boolean {
  throw new Error('not written yet: touchLoop');
}
