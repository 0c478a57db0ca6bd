import { rnd } from '../base/index.ts';
import type { CareerState } from '../state/index.ts';
import { RULES } from './rules.ts';

/** The clubs in the order in which they pick first: the worst of the last League, mostly. */
function firstRound(c: CareerState): string[] {
  const { season, lastLeague, world } = c;
  const drawn = (clubs: readonly string[], ...key: (string | number)[]) => {
    const draws = new Map(clubs.map((abbr) => [abbr, rnd(c, ...key, abbr)]));
    return clubs.toSorted((a, b) => draws.get(a)! - draws.get(b)!);
  };
  if (season === 1 || !lastLeague) {
    return drawn(
      world.teams.map(({ abbr }) => abbr),
      'ordem1',
    );
  }
  const { order } = lastLeague;
  return [
    ...order.slice(7).reverse(),
    ...drawn(order.slice(2, 7), 'ordemmeio', season),
    ...order.slice(0, 2),
  ];
}

/** The clubs of all picks: there and back, round by round. */
export function makeOrder(c: CareerState): string[] {
  const first = firstRound(c);
  return Array.from({ length: RULES.rounds }, (_, i) =>
    i % 2 === 0 ? first : first.toReversed(),
  ).flat();
}

/** The order of this season's draft, which from its first use on only trades change. */
export function storedOrder(c: CareerState): string[] {
  if (c.draft.order.length === 0) c.draft.order = makeOrder(c);
  return c.draft.order;
}
