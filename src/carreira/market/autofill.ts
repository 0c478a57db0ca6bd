import { athletesOf, type TeamRow } from '#clubs';
import { salaryPerPlace, USUAL_PAY } from '../athletes/contracts.ts';
import { payroll } from '../athletes/index.ts';
import { type AthleteLocator, locateFree } from '../athletes/whereabouts.ts';
import { isDrafted } from '../athletes/wildcards.ts';
import { thousandsDown } from '../base/index.ts';
import type { CareerState } from '../state/index.ts';
import { leastDemand } from './demands.ts';
import type { MarketEvent } from './events.ts';
import { hire } from './hire.ts';
import { vacancy } from './places.ts';
import { expected, promotedClause, scoreOf } from './prices.ts';
import { RULES } from './rules.ts';

/** The first of the best. */
const best = (c: CareerState, among: readonly AthleteLocator[]): AthleteLocator | undefined =>
  among.toSorted((a, b) => scoreOf(c, b) - scoreOf(c, a))[0];

/** Makes a club's best draft athlete a wildcard. */
function promote(c: CareerState, club: TeamRow): MarketEvent | null {
  const { abbr } = club;
  const draftees = athletesOf(club)
    .filter(({ athlete }) => isDrafted(athlete))
    .map(({ athlete, pos }) => ({ p: athlete, pos, abbr }));
  const w = best(c, draftees);
  if (!w) return null;
  const releaseClause = promotedClause(c, w);
  Object.assign(w.p, { category: 'WILDCARD', salary: 0, contractSeasons: 1, releaseClause });
  return { type: 'promocao', club: abbr, nome: w.p.nome };
}

/** What a club pays for a free place at the end: its share or, while the cap has room, usual pay. */
function lastOffer(club: TeamRow): number {
  const room = thousandsDown((RULES.cap - payroll(club)) / vacancy(club));
  return Math.max(salaryPerPlace(club), Math.min(USUAL_PAY, room));
}

/**
 * Fills one place: with the best free agent who signs for what the club can pay, or with one of its
 * own. Rather than play for nothing after the draft, the best take usual pay.
 */
function fillPlace(c: CareerState, club: TeamRow): MarketEvent | null {
  const { abbr } = club;
  const offer = lastOffer(club);
  const signs = (agent: AthleteLocator) =>
    Math.min(leastDemand(c, agent, abbr), USUAL_PAY) <= offer;
  // Whom the user has let go, nobody brings back to him.
  const agents = c.free.filter(({ from }) => abbr !== c.user || from !== abbr);
  const w = best(c, agents.map(locateFree).filter(signs));
  if (!w) return promote(c, club);
  const deal = hire(c, {
    nome: w.p.nome,
    to: abbr,
    fee: 0,
    salary: Math.min(expected(c, w), offer),
  });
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
