import type { Match } from '../state/index.ts';
import type { LiveMatchStats } from './matchView.ts';

export function matchStats(m: Match): LiveMatchStats {
  throw new Error('not written yet: matchStats');
}
