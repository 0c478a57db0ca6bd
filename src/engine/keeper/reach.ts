import type { Match, PlayerRecord } from '../state/index.ts';

export function gkReachFactor(m: Match, k: PlayerRecord): number {
  throw new Error('not written yet: gkReachFactor');
}
