import type { Match, PlayerRecord } from '../state/index.ts';

export function fkDecide(m: Match, taker: PlayerRecord): boolean {
  throw new Error('not written yet: fkDecide');
}
export function penaltyCorner(m: Match, taker: PlayerRecord): { y: number; speed: number } {
  throw new Error('not written yet: penaltyCorner');
}
