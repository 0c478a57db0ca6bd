import type { Match, PlayerRecord, Point } from '../state/index.ts';

export function execTarget(
  m: Match,
  p: PlayerRecord,
  x: number,
  y: number,
  field: 'chute' | 'passe',
  gain: number,
): Point {
  throw new Error('not written yet: execTarget');
}
