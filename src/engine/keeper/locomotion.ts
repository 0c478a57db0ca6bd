import type { KeeperGait, KeeperState, Match, PlayerRecord } from '../state/index.ts';

export function gkLocomotion(
  m: Match,
  p: PlayerRecord,
  vx: number,
  vy: number,
): { vx: number; vy: number; state: KeeperGait } {
  throw new Error('not written yet: gkLocomotion');
}
export function keeperStep(p: PlayerRecord, vx: number, vy: number, dt: number): void {
  throw new Error('not written yet: keeperStep');
}
export function turnKeeper(m: Match, p: PlayerRecord, dt: number): void {
  throw new Error('not written yet: turnKeeper');
}
export function isPositioning(state: KeeperState | null): boolean {
  throw new Error('not written yet: isPositioning');
}
