import type { Match, PlayerRecord } from '../state/index.ts';
import type { Steer } from './pass.ts';

export function finalApproach(m: Match, p: PlayerRecord, steer: Steer): void {
  throw new Error('not written yet: finalApproach');
}
