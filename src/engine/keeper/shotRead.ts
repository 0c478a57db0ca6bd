import type { Match, PlayerRecord, ShotRead } from '../state/index.ts';

export function readShot(
  m: Match,
  p: PlayerRecord,
  hand: number,
  vd: number,
): Omit<ShotRead, 'last' | 'at'> {
  throw new Error('not written yet: readShot');
}
