import type { Match, PlayerRecord } from '../state/index.ts';

export function keeperShot(
  m: Match,
  p: PlayerRecord,
): { x: number; y: number; speed: number; intent: string } | null {
  throw new Error('not written yet: keeperShot');
}
