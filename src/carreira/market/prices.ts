import { askSalary, score } from '../athletes/index.ts';
import type { AthleteLocator } from '../athletes/whereabouts.ts';
import type { CareerState } from '../state/index.ts';
import { RULES } from './rules.ts';

/** The club that an athlete developed in: his own or, without one, his last. */
const home = ({ abbr, free }: AthleteLocator): string | null => abbr ?? free?.from ?? null;

export const scoreOf = (c: CareerState, w: AthleteLocator): number => score(c, home(w), w.p);

/** The salary that he expects anywhere. */
export const expected = (c: CareerState, w: AthleteLocator): number => askSalary(c, home(w), w.p);

/** What a computer club pays him. */
export const salaryFor = (c: CareerState, w: AthleteLocator): number =>
  Math.max(w.p.salary || 0, expected(c, w));

/** What his club wants for him. */
export function askPrice(c: CareerState, w: AthleteLocator): number {
  if (w.abbr === null) return 0;
  return w.p.releaseClause > 0 ? w.p.releaseClause : RULES.askMult * salaryFor(c, w);
}

/** What a club can spend: instalments that it owes are no longer its money. */
export function cashOf({ clubs, market }: CareerState, abbr: string): number {
  const owed = market.pay.filter(({ from }) => from === abbr);
  return owed.reduce((left, { value }) => left - value, clubs[abbr]?.cash ?? 0);
}
