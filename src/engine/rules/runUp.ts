import type { KickOption, Match, PlayerRecord, ShotStyle } from '../state/index.ts';

export function fkRunUp(
  m: Match,
  taker: PlayerRecord,
  x: number,
  y: number,
  speed: number,
  shot: boolean,
  style: ShotStyle | null,
  option: KickOption,
): boolean {
  throw new Error('not written yet: fkRunUp');
}
export function penaltyRunUp(
  m: Match,
  taker: PlayerRecord,
  x: number,
  y: number,
  speed: number,
): boolean {
  throw new Error('not written yet: penaltyRunUp');
}
