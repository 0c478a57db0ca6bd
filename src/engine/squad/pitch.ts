import type { Match, PlayerRecord, Point } from '../state/index.ts';

export function resetKeeperMotion(p: PlayerRecord): void {
  throw new Error('not written yet: resetKeeperMotion');
}
export function leavePitch(m: Match, p: PlayerRecord): void {
  throw new Error('not written yet: leavePitch');
}
export function enterPitch(m: Match, p: PlayerRecord, at: Point & { keeper?: boolean }): void {
  throw new Error('not written yet: enterPitch');
}
