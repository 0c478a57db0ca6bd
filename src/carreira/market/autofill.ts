import { athletesOf, type TeamRow } from '#clubs';
import { payroll } from '../athletes/index.ts';
import { type AthleteLocator, locateFree } from '../athletes/whereabouts.ts';
import { LEAST_SALARY } from '../athletes/worth.ts';
import type { CareerState } from '../state/index.ts';
import type { MarketEvent } from './events.ts';
import { hire } from './hire.ts';
import { vacancy } from './places.ts';
import { expected, scoreOf } from './prices.ts';
import { RULES } from './rules.ts';

/** The first of the best. */
const best = (c: CareerState, among: readonly AthleteLocator[]): AthleteLocator | undefined =>
  among.toSorted((a, b) => scoreOf(c, b) - scoreOf(c, a))[0];

/** Makes a club's best draft athlete a wildcard. */
function promote(c: CareerState, club: TeamRow): MarketEvent | null {
  const { abbr } = club;
  const draftees = athletesOf(club)
    .filter(({ athlete }) => athlete.category === 'DRAFT' && !athlete.isThirteenth)
    .map(({ athlete, pos }) => ({ p: athlete, pos, abbr }));
  const w = best(c, draftees);
  if (!w) return null;
  const releaseClause = expected(c, w) * RULES.clause;
  Object.assign(w.p, { category: 'WILDCARD', salary: 0, contractSeasons: 1, releaseClause });
  return { type: 'promocao', club: abbr, nome: w.p.nome };
}

/**
 * Fills one place: with the best free agent, who on the last day takes what the club can pay, or
 * with one of its own. Were he to insist, clubs at their cap would lose their squads to the street.
 */
function fillPlace(c: CareerState, club: TeamRow): MarketEvent | null {
  const room = RULES.cap - payroll(club);
  const w = room < LEAST_SALARY ? undefined : best(c, c.free.map(locateFree));
  if (!w) return promote(c, club);
  const salary = Math.min(expected(c, w), room);
  const deal = hire(c, { nome: w.p.nome, to: club.abbr, fee: 0, salary });
  return deal.ok ? { type: 'transfer', deal, auto: true } : null;
}

/** Fills the free wildcard places of all clubs, the user's too. */
export function autofill(c: CareerState): MarketEvent[] {
  const events: MarketEvent[] = [];
  for (const club of c.world.teams) {
    while (vacancy(club) > 0) {
      const event = fillPlace(c, club);
      if (!event) break;
      events.push(event);
    }
  }
  return events;
}
