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
