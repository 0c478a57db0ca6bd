import type { Register } from '#clubs';
import type { Pair } from '#engine';
import { loserOf, winnerOf } from './fixtures.ts';
import { type EditionOptions, newEdition } from './newEdition.ts';
import type { Fixture, LeagueEdition } from './records.ts';
import { RULES } from './rules.ts';
import { roundRobin } from './schedule.ts';
import { type StandingRow, table } from './standings.ts';

/** A round robin of all clubs, then playoffs of the best seven. */
export function newLeague(register: Register, options: EditionOptions = {}): LeagueEdition {
  const edition = newEdition(register, options);
  const rounds = roundRobin(edition.teams, edition.seed).map((games, i) =>
    games.map(([home, away], k) => {
      return { id: `L${i + 1}-${k + 1}`, home, away, result: null, round: i + 1 };
    }),
  );
  return { ...edition, kind: 'league', name: 'Liga', stage: 'regular', rounds, finalOrder: null };
}

/** The table of the regular phase. */
export const leagueTable = ({ teams, rounds }: LeagueEdition): StandingRow[] =>
  table(teams, rounds.flat());

/** Picks the playoff clubs. The leader waits; the quarter-finals of the others are returned. */
export function closeRegularPhase(league: LeagueEdition): Pair<string>[] {
  const seeds = leagueTable(league)
    .slice(0, RULES.playoffTeams)
    .map(({ abbr }) => abbr);
  league.seeds = seeds;
  return [
    [seeds[1]!, seeds[6]!],
    [seeds[2]!, seeds[5]!],
    [seeds[3]!, seeds[4]!],
  ];
}

export function leagueSemifinals({ seeds, playoffs }: LeagueEdition): Pair<string>[] {
  const [first, second, third] = playoffs.qf.map(winnerOf);
  return [
    [seeds![0]!, third!],
    [first!, second!],
  ];
}

/** All clubs of a finished League; those who went out together stay in table order. */
export function leagueFinalOrder(league: LeagueEdition): string[] {
  const { playoffs, champion, runnerUp } = league;
  const regular = leagueTable(league).map(({ abbr }) => abbr);
  const losers = (games: Fixture[]) => {
    const out = games.map(loserOf);
    return regular.filter((abbr) => out.includes(abbr));
  };
  const placed = [champion!, runnerUp!, ...losers(playoffs.sf), ...losers(playoffs.qf)];
  return [...placed, ...regular.filter((abbr) => !placed.includes(abbr))];
}
