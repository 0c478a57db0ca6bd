import type { CrossClaim, Match, PlayerRecord } from '../state/index.ts';

export function crossClaim(m: Match, p: PlayerRecord, active: PlayerRecord[]): CrossClaim | null {
  throw new Error('not written yet: crossClaim');
}
