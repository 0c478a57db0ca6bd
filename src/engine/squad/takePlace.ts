import type { Match, PlayerRecord } from '../state/index.ts';

/**
 * An entrant takes a leaver's place in the orders by which his side is fielded later. They are for
 * outfielders: a registered keeper never gets into one.
 */
export function takePlace(m: Match, entrant: PlayerRecord, leaver: PlayerRecord): void {
  if (entrant.gk) return;
  const { team } = leaver;
  for (const order of [m.teams[team].escalationOrder, m.reducedPool?.[team], m.mbOrder?.[team]]) {
    const place = order?.indexOf(leaver.id) ?? -1;
    if (order && place >= 0 && !order.includes(entrant.id)) order[place] = entrant.id;
  }
}
