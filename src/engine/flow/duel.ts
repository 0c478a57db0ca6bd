import type { Match, PlayerRecord } from '../state/index.ts';

export function shootoutDuel(
  m: Match,
  p: PlayerRecord,
): { action: 'shoot' } | { action: 'round' | 'carry'; tx: number; ty: number } | null {
  throw new Error('not written yet: shootoutDuel');
}
