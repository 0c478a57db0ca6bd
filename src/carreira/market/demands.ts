import { clamp } from '#common';
import type { AthleteLocator } from '../athletes/whereabouts.ts';
import { thousandsUp } from '../base/index.ts';
import type { CareerState, Purchase } from '../state/index.ts';
import { expected, scoreOf } from './prices.ts';
import { RULES } from './rules.ts';
import { competitors } from './standing.ts';

/**
 * The salary that an athlete asks of a club once he has refused `round` times. The more he has to
 * compete and the less good he is, the more he concedes, down to a floor.
 */
export function demandOf(
  c: CareerState,
  w: AthleteLocator,
  dest: string,
  seasons: number,
  round: number,
): number {
  const { own, better, close } = competitors(c, w, dest);
  const modesty = 1 - clamp((own - 7) / 13, 0, 1);
  const competition = Math.min(0.24, better * 0.07 + (close - better) * 0.025);
  const security = (clamp(seasons, 1, 3) - 1) * 0.025;
  const discount = competition + modesty * 0.14 + (w.abbr === null ? 0.04 : 0) + security;
  const floor = clamp(0.92 - discount, 0.56, 0.94);
  const step = clamp(0.04 + 0.32 * competition + 0.05 * modesty, 0.04, 0.14);
  const salary = expected(c, w) * Math.max(floor, 1 - step * round);
  return Math.min(thousandsUp(salary), RULES.maxSalary);
}

/** Better athletes get longer contracts. */
export function defaultSeasons(c: CareerState, w: AthleteLocator): number {
  const own = scoreOf(c, w);
  if (own >= 15) return 3;
  return own >= 11 ? 2 : 1;
}

/** Below this he signs for no club, however long they talk. */
export const leastDemand = (c: CareerState, w: AthleteLocator, dest: string): number =>
  demandOf(c, w, dest, defaultSeasons(c, w), Number.POSITIVE_INFINITY);

/** What the user has to offer him now, given the role that he promises. */
export function wantOf(
  c: CareerState,
  w: AthleteLocator,
  { seasons, pround, role }: Pick<Purchase, 'seasons' | 'pround' | 'role'>,
): number {
  const factor = 1 + (role ? RULES.contract.role[role] : 0);
  return thousandsUp(demandOf(c, w, c.user, seasons, pround) * factor);
}

/** What a signing bonus counts for in each season's salary, of which it replaces only a part. */
export const luvasValue = (
  { luvas, seasons }: Pick<Purchase, 'luvas' | 'seasons'>,
  want = Number.POSITIVE_INFINITY,
): number =>
  Math.min((luvas * RULES.contract.luvas) / Math.max(1, seasons), want * RULES.contract.luvasShare);

/** What a proposal is worth to an athlete who wants so much. */
export const playerValue = (
  n: Pick<Purchase, 'salary' | 'luvas' | 'seasons'>,
  want?: number,
): number => n.salary + luvasValue(n, want);
