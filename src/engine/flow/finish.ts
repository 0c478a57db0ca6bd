import type { Conclusion, Match, Side } from '../state/index.ts';

export function finish(m: Match, team: Side, kind: Conclusion): void {
  throw new Error('not written yet: finish');
}
