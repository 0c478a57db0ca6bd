import type { Pass } from '../play/pass.ts';
import type { Match, PlayerRecord } from '../state/index.ts';

export function anticipateHeaders(m: Match, pass: Pass): void {
  throw new Error('not written yet: anticipateHeaders');
}
export function headerStep(m: Match, active: PlayerRecord[]): boolean {
  throw new Error('not written yet: headerStep');
}
