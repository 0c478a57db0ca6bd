import type { Match, PlayerRecord, PossessionMemory } from '../state/index.ts';

export function possess(m: Match, p: PlayerRecord): void {
  throw new Error('not written yet: possess');
}
export function select(m: Match, nearest: boolean): boolean {
  throw new Error('not written yet: select');
}
export function trackControl(m: Match): PossessionMemory {
  throw new Error('not written yet: trackControl');
}
