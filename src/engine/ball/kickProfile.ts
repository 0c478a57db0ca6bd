import type { Match, PlayerRecord, Spin } from '../state/index.ts';

export function kickProfile(
  m: Match,
  p: PlayerRecord,
  x: number,
  y: number,
  speed: number,
  shot: boolean,
): { kind: string; vh: number; vz: number; z0: number; spin: Spin; aimX: number; aimY: number } {
  throw new Error('not written yet: kickProfile');
}
