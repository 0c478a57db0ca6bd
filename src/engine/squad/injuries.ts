import type { Match, PlayerRecord } from '../state/index.ts';

export function lesionar(
  m: Match,
  p: PlayerRecord | null,
): { out: string; in: string | null } | null {
  throw new Error('not written yet: lesionar');
}
