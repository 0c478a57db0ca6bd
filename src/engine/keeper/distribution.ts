import type { Match, PlayerRecord } from '../state/index.ts';

export function keeperOnBall(m: Match, p: PlayerRecord, active: PlayerRecord[]): boolean {
  throw new Error('not written yet: keeperOnBall');
}
