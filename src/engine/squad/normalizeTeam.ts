import type { TeamInput, TeamSpec } from '../state/index.ts';

export function normalizeTeam(team: TeamInput): TeamSpec {
  throw new Error('not written yet: normalizeTeam');
}
