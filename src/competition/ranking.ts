import { athleteKey } from '#clubs';
import { compareTexts } from '#common';
import { allFixtures, loserOf } from './fixtures.ts';
import { goalNote } from './goals.ts';
import { leagueTable } from './league.ts';
import type { Edition, LeagueEdition } from './records.ts';

export interface ScorerTotal {
  team: string;
  name: string;
  /** A double goal counts 2. */
  goals: number;
}

/** Who scored most. */
export function scorers(edition: Edition): ScorerTotal[] {
  const totals = new Map<string, ScorerTotal>();
  const goals = allFixtures(edition).flatMap(({ result }) => result?.scorers ?? []);
  for (const { team, name, points, how } of goals) {
    if (goalNote(how)) continue;
    const key = athleteKey(team, name);
    const total = totals.get(key) ?? { team, name, goals: 0 };
    total.goals += points;
    totals.set(key, total);
  }
  return [...totals.values()].sort((a, b) => b.goals - a.goals || compareTexts(a.name, b.name));
}

/** The playoff clubs, the one that waits for the semi-finals first; nobody before the rounds are over. */
export const seedsOf = ({ seeds }: Edition): string[] => {
  if (!seeds) return [];
  return Array.isArray(seeds) ? [...seeds] : [...seeds.V, ...seeds.D];
};

/** Whether a club has another game to play in an edition. */
export function playsOn(edition: Edition, abbr: string): boolean {
  const { stage, playoffs } = edition;
  if (stage === 'finished') return false;
  if (playoffs.qf.length === 0) return true;
  const out = [...playoffs.qf, ...playoffs.sf].map(loserOf);
  return seedsOf(edition).includes(abbr) && !out.includes(abbr);
}

const regularPlace = (league: LeagueEdition, abbr: string): number =>
  leagueTable(league).find((row) => row.abbr === abbr)?.pos ?? league.teams.length;

/** How far a club came in the playoffs, and nothing when it never got there. */
function playoffExit(edition: Edition, abbr: string) {
  const { champion, runnerUp, playoffs } = edition;
  if (abbr === champion) return { place: 1, label: 'Campeão' };
  if (abbr === runnerUp) return { place: 2, label: 'Vice-campeão' };
  if (playoffs.sf.map(loserOf).includes(abbr)) return { place: 3, label: 'Semifinal' };
  if (playoffs.qf.map(loserOf).includes(abbr)) return { place: 5, label: 'Quartas de final' };
  return null;
}

/** A Cup's place for the clubs that its groups put out. */
const CUP_GROUP_PLACE = 8;

/** A club's place; those who left a Cup in the same stage share it. */
export function placement(edition: Edition, abbr: string): number {
  if (edition.kind === 'cup') return playoffExit(edition, abbr)?.place ?? CUP_GROUP_PLACE;
  if (edition.finalOrder) return edition.finalOrder.indexOf(abbr) + 1;
  return regularPlace(edition, abbr);
}

export function placementLabel(edition: Edition, abbr: string): string {
  const exit = playoffExit(edition, abbr);
  if (exit) return exit.label;
  if (edition.kind === 'cup') return 'Fase de grupos';
  return `${regularPlace(edition, abbr)}º na fase regular`;
}
