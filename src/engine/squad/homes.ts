import type { HomeSpot, Match, PlayerRecord, Point } from '../state/index.ts';

export function zoneHome(zone: string): HomeSpot | null {
  throw new Error('not written yet: zoneHome');
}
export function assignHomes(m: Match): void {
  throw new Error('not written yet: assignHomes');
}
export function fasePosHome(m: Match, p: PlayerRecord, attacking: boolean): HomeSpot | null {
  throw new Error('not written yet: fasePosHome');
}
export function homeOf(
  m: Match,
  p: PlayerRecord,
  attacking: boolean,
): { hx: number; hy: number; zoned: boolean } {
  throw new Error('not written yet: homeOf');
}
export function homeXY(m: Match, p: PlayerRecord, attacking: boolean): Point {
  throw new Error('not written yet: homeXY');
}
