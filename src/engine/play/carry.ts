import type { Match, PlayerRecord } from '../state/index.ts';

export function carryStep(m: Match, p: PlayerRecord, active: PlayerRecord[], dt: number): void {
  throw new Error('not written yet: carryStep');
}
