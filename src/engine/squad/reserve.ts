import { highest, type Match, type PlayerRecord, type Side } from '../state/index.ts';
import { benchOf } from './eligibility.ts';

/** The most skilful outfielder on the bench, if possible one who doesn't take turns with others. */
export function bestReserve(m: Match, team: Side): PlayerRecord | null {
  const turns = m.mbOrder
    ? [...m.mbOrder[team], ...(m.reducedPool?.[team] ?? [])]
    : m.teams[team].escalationOrder;
  const bench = benchOf(m, team);
  const reserves = bench.filter((p) => !turns.includes(p.id));
  return highest(reserves.length > 0 ? reserves : bench, (p) => p.skill);
}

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
