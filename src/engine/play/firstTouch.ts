import type { Match, PlayerRecord } from '../state/index.ts';

export function firstTouch(
  m: Match,
  p: PlayerRecord,
  chega: { vx: number; vy: number; z: number; vz: number },
): void {
  throw new Error('not written yet: firstTouch');
}
