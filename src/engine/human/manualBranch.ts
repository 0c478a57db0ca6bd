import type { Pass, Steer } from '../play/pass.ts';
import type { Match, PlayerRecord } from '../state/index.ts';

export function manualBranch(m: Match, p: PlayerRecord, pass: Pass, steer: Steer): void {
  throw new Error('not written yet: manualBranch');
}
