import type { Match, PlayerRecord } from '../state/index.ts';

export function blockRead(
  m: Match,
  s: PlayerRecord,
  x: number,
  y: number,
  speed: number,
  contactIn: number,
): void {
  throw new Error('not written yet: blockRead');
}
