import type { CommandResult, Difficulty, Match } from '../state/index.ts';

export function applyDifficulty(m: Match): void {
  throw new Error('not written yet: applyDifficulty');
}
export function setDifficulty(m: Match, level: unknown): CommandResult<{ level: Difficulty }> {
  throw new Error('not written yet: setDifficulty');
}
