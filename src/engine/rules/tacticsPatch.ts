import type { CommandResult, Match, Payload, Side } from '../state/index.ts';

export function applyTacticsPatch(
  m: Match,
  team: Side,
  payload: Payload,
): CommandResult<Record<string, unknown>> {
  throw new Error('not written yet: applyTacticsPatch');
}
