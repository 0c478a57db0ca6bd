import type { Match, PlayerRecord, Side, StandIn } from '../state/index.ts';

export function processSanctions(m: Match): void {
  throw new Error('not written yet: processSanctions');
}
export function standInKeeper(
  m: Match,
  team: Side,
  leaving: PlayerRecord,
  keepNumbers: boolean,
): StandIn | null {
  throw new Error('not written yet: standInKeeper');
}
