import { athleteKey, type RosterPlayer } from '#clubs';
import { develop } from '#competition';
import { askSalary, score } from '../athletes/index.ts';
import type { AthleteLocator } from '../athletes/whereabouts.ts';
import { fmtMoney } from '../base/index.ts';
import type { CareerState } from '../state/index.ts';
import { addTraining } from '../training/trainedRegister.ts';
import { RULES } from './rules.ts';

/** The club that an athlete developed in: his own or, without one, his last. */
const home = ({ abbr, free }: AthleteLocator): string | null => abbr ?? free?.from ?? null;

export const scoreOf = (c: CareerState, w: AthleteLocator): number => score(c, home(w), w.p);

/** His fundamentals, as his club has them in today's matches. */
export function abilitiesOf(c: CareerState, w: AthleteLocator): RosterPlayer['atributos'] {
  const athlete = structuredClone(w.p);
  develop(athlete, c.dev[athleteKey(home(w) ?? '', athlete.nome)]);
  addTraining(athlete, c.trn);
  return athlete.atributos;
}

/** The salary that he expects anywhere. */
export const expected = (c: CareerState, w: AthleteLocator): number => askSalary(c, home(w), w.p);

/** The release clause of whoever becomes a wildcard and costs nothing. */
export const promotedClause = (c: CareerState, w: AthleteLocator): number =>
  expected(c, w) * RULES.clause;

/** What a computer club pays him. */
export const salaryFor = (c: CareerState, w: AthleteLocator): number =>
  Math.max(w.p.salary || 0, expected(c, w));

/** What his club wants for him. */
export function askPrice(c: CareerState, w: AthleteLocator): number {
  if (w.abbr === null) return 0;
  return w.p.releaseClause > 0 ? w.p.releaseClause : RULES.askMult * salaryFor(c, w);
}

/** The instalments that a club still owes. */
const owedBy = ({ market }: CareerState, abbr: string): number =>
  market.pay.reduce((sum, { from, value }) => (from === abbr ? sum + value : sum), 0);

/** What a club can spend: what it owes is no longer its money. */
export const cashOf = (c: CareerState, abbr: string): number =>
  (c.clubs[abbr]?.cash ?? 0) - owedBy(c, abbr);

/** Tells the user that he can't pay, and what his cash doesn't show. */
export function noCash(c: CareerState, forWhat = ''): string {
  const owed = owedBy(c, c.user);
  const why = owed > 0 ? `: ${fmtMoney(owed)} são de parcelas a pagar` : '';
  return `Caixa insuficiente${forWhat}${why}`;
}
