import type { DivePlan, Match, PlayerRecord, ShotRead } from '../state/index.ts';

export function startDive(
  m: Match,
  p: PlayerRecord,
  read: ShotRead,
  vd: number,
  tp: number,
  hand: number,
  need: number,
): void {
  throw new Error('not written yet: startDive');
}
export function diveDisp(plan: DivePlan, tau: number): number {
  throw new Error('not written yet: diveDisp');
}
export function diveStep(m: Match, p: PlayerRecord, dt: number): void {
  throw new Error('not written yet: diveStep');
}
export function diveTouches(m: Match, p: PlayerRecord): boolean {
  throw new Error('not written yet: diveTouches');
}
export function saveStyle(m: Match, p: PlayerRecord): 'corpo' | 'baixa' | 'meia' | 'alta' {
  throw new Error('not written yet: saveStyle');
}
export function settleKeepers(m: Match, dt: number): void {
  throw new Error('not written yet: settleKeepers');
}
