import type { CommandResult, Match, Payload, SecretCardType, Side } from '../state/index.ts';

export function cardTargets(
  m: Match,
  team: Side,
  type: SecretCardType,
): { side: 'own' | 'opp' | null; team: Side | null; eligible: string[] } {
  throw new Error('not written yet: cardTargets');
}
export function playCard(
  m: Match,
  team: Side,
  payload: Payload,
): CommandResult<Record<string, unknown>> {
  throw new Error('not written yet: playCard');
}
export function jokerStealAvailable(m: Match, team: Side): boolean {
  throw new Error('not written yet: jokerStealAvailable');
}
