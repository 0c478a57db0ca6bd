import type { PlayerRecord, Point, Side } from '../state/index.ts';

export function subZone(team: Side): Point {
  throw new Error('not written yet: subZone');
}
export function placeAtZone(p: PlayerRecord): void {
  throw new Error('not written yet: placeAtZone');
}
export function offPitchWalk(p: PlayerRecord, leaver: PlayerRecord | null, dt: number): void {
  throw new Error('not written yet: offPitchWalk');
}
