import type { Match, Side } from '../state/index.ts';

export function manualTeam(m: Match): Side | null {
  throw new Error('not written yet: manualTeam');
}
