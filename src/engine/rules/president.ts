import type { CommandResult, Match, PlayerRecord, Side } from '../state/index.ts';

export function presidentEligible(m: Match, team: Side): boolean {
  throw new Error('not written yet: presidentEligible');
}
export function presidentAvatar(m: Match, team: Side, which?: unknown): PlayerRecord | null {
  throw new Error('not written yet: presidentAvatar');
}
export function presidentPenalty(
  m: Match,
  team: Side,
  which?: unknown,
): CommandResult<{ pending: true; taker: string }> {
  throw new Error('not written yet: presidentPenalty');
}
