import type { Match, PlayerRecord } from '../state/index.ts';

export function runTop(m: Match, p: PlayerRecord): number {
  throw new Error('not written yet: runTop');
}
export function runTime(d: number, u: number, top: number, acc: number): number {
  throw new Error('not written yet: runTime');
}
export function runStep(m: Match, p: PlayerRecord, vx: number, vy: number, dt: number): void {
  throw new Error('not written yet: runStep');
}
