import { byPosition, type Position } from '#clubs';
import { clamp } from '#common';
import { dict } from '../base/index.ts';
import type { CareerState, TryoutGame, TryoutState, TryoutTeam } from '../state/index.ts';
import { type Hopeful, rank } from './pool.ts';
import { dayDate, of } from './record.ts';
import { RULES } from './rules.ts';

/** Spreads the athletes, the best first, so that all teams are about as good in every position. */
function split(athletes: readonly Hopeful[], letters: readonly string[]): TryoutTeam[] {
  const teams = letters.map((abbr) => {
    const names: TryoutTeam['names'] = byPosition(() => []);
    return { abbr, names, size: 0, sum: 0 };
  });
  type Team = (typeof teams)[number];
  const needier = (a: Team, b: Team, pos: Position) =>
    a.names[pos].length - b.names[pos].length || a.size - b.size || a.sum - b.sum;
  for (const { nome, pos, score } of athletes) {
    const team = teams.reduce((best, next) => (needier(next, best, pos) < 0 ? next : best));
    team.names[pos].push(nome);
    team.size++;
    team.sum += score;
  }
  return teams.map(({ abbr, names }) => ({ abbr, names, first: [] }));
}

/** Neighbours meet on the first day, the two halves on the second: nobody meets twice. */
function schedule(c: CareerState, letters: readonly string[]): TryoutGame[] {
  const half = letters.length / 2;
  const ofDay = (day: 0 | 1, pair: (i: number) => [home: number, away: number]) =>
    Array.from({ length: half }, (_, i): TryoutGame => {
      const [home, away] = pair(i).map((team) => letters[team]!) as [string, string];
      const id = `TO${day * half + i + 1}`;
      return { id, home, away, day, date: dayDate(c, day), result: null, watched: false };
    });
  return [...ofDay(0, (i) => [2 * i, 2 * i + 1]), ...ofDay(1, (i) => [i, i + half])];
}

/** Sets up the season's try-out, once, with all who can be drafted. */
export function build(c: CareerState): TryoutState | null {
  const { season, draft } = c;
  if (draft.season !== season || of(c)) return of(c);
  const athletes = rank(c, Object.values(draft.pool));
  const keepers = athletes.filter(({ pos }) => pos === 'GOL').length;
  const { min, perTeam, teams } = RULES;
  if (athletes.length < min.players || keepers < min.keepers) {
    c.tryout = { season, skipped: true };
    return c.tryout;
  }
  const pairs = Math.ceil(athletes.length / (2 * perTeam));
  const letters = RULES.letters.slice(0, clamp(2 * pairs, teams[0], teams[1]));
  c.tryout = {
    season,
    teams: split(athletes, letters),
    games: schedule(c, letters),
    stats: dict(),
    stop: null,
  };
  return c.tryout;
}
