import type { DribbleKind, Match, PlayerRecord } from '../state/index.ts';

export function dribbleMove(
  m: Match,
  p: PlayerRecord,
  rival: PlayerRecord | null,
  dx: number,
  dy: number,
): void {
  throw new Error('not written yet: dribbleMove');
}
export function dribbleErrorRoll(
  m: Match,
  p: PlayerRecord,
  rival: PlayerRecord | null,
  kind: DribbleKind,
): void {
  throw new Error('not written yet: dribbleErrorRoll');
}
