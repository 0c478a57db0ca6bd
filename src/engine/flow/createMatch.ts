import type { EngineOptions, Match, TeamInput } from '../state/index.ts';

export function createMatch(m: Match, teams: readonly TeamInput[], options?: EngineOptions): void {
  throw new Error('not written yet: createMatch');
}
