import type { Match, PlayerRecord } from '../state/index.ts';

export function markTarget(m: Match, p: PlayerRecord): PlayerRecord | null {
  throw new Error('not written yet: markTarget');
}
export function markByRole(m: Match, p: PlayerRecord, role: string): PlayerRecord | null {
  throw new Error('not written yet: markByRole');
}
