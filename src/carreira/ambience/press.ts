import { athletesOf, type TeamRow } from '#clubs';
import { clamp, compareTexts, round } from '#common';
import { type Edition, placement } from '#competition';
import { score } from '../athletes/index.ts';
import { dict } from '../base/index.ts';
import type { CareerState, PressExpectations } from '../state/index.ts';
import { moveFans } from './fans.ts';
import { init } from './records.ts';
import { RULES } from './rules.ts';

const { per, max } = RULES.press;
const LINE_UP = 7;

/** How good a club's best are, as many as can play. */
export function meanOfBest(c: CareerState, club: TeamRow): number {
  const best = athletesOf(club)
    .map(({ athlete }) => score(c, club.abbr, athlete))
    .sort((a, b) => b - a)
    .slice(0, LINE_UP);
  return best.reduce((sum, value) => sum + value, 0) / Math.max(1, best.length);
}

/** The press ranks the complete squads before a League. */
export function expectations(c: CareerState): PressExpectations {
  const ranked = init(c)
    .world.teams.map((club) => ({ abbr: club.abbr, value: meanOfBest(c, club) }))
    .sort((a, b) => b.value - a.value || compareTexts(a.abbr, b.abbr));
  c.amb.press = {
    season: c.season,
    order: ranked.map(({ abbr }) => abbr),
    v: dict(Object.fromEntries(ranked.map(({ abbr, value }) => [abbr, round(value, 2)]))),
  };
  return c.amb.press;
}

/** A club's expected and final place in a League, and how many fans that won or lost it. */
export interface PressVerdict {
  abbr: string;
  exp: number;
  got: number;
  d: number;
}

/** Holds a finished League against what the press expected of it. */
export function pressVerdict(c: CareerState, comp: Edition): PressVerdict[] {
  const { press } = init(c).amb;
  if (comp.kind !== 'league' || press?.season !== comp.season) return [];
  return press.order.map((abbr, i) => {
    const exp = i + 1;
    const got = placement(comp, abbr);
    const d = clamp(round((exp - got) * per), -max, max);
    moveFans(c, abbr, d);
    return { abbr, exp, got, d };
  });
}
