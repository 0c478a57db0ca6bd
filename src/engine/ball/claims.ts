import type { ClaimsReading, Match, PlayerRecord, Side } from '../state/index.ts';

export function updateClaims(
  m: Match,
  active: PlayerRecord[],
  owner: PlayerRecord | null,
  shapeTeam: Side | null,
): ClaimsReading {
  throw new Error('not written yet: updateClaims');
}
