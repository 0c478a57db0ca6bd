import type { Register } from '#clubs';
import { hashText } from '#common';
import type { Pair, Side } from '#engine';
import { advance, currentBatch } from './edition.ts';
import { findFixture, isPlayed } from './fixtures.ts';
import type { ArenaResult, MatchResult } from './matchResult.ts';
import { type QuickMatchOptions, quickMatch } from './quickMatch.ts';
import { ratings } from './ratings.ts';
import type { Edition } from './records.ts';

/** Only the arena counts what each athlete did. */
export const isFromArena = (result: MatchResult): result is ArenaResult => 'playerStats' in result;

/** Who took the field. */
function lineupsOf(result: MatchResult): Pair<string[]> | null {
  if ('lineups' in result) return result.lineups;
  if (!result.playerStats) return null;
  const athletes = Object.values(result.playerStats).filter(({ entrou }) => entrou);
  const namesOf = (side: 'A' | 'B') =>
    athletes.filter((athlete) => athlete.side === side).map(({ name }) => name);
  return [namesOf('A'), namesOf('B')];
}

/** Enters a result, whichever club it lists first; a game's first result stays. */
export function record(edition: Edition, id: string, result: MatchResult): boolean {
  const fixture = findFixture(edition, id);
  if (!fixture || isPlayed(fixture)) return false;
  const flipped = result.teams[0] === fixture.away;
  const ordered = <T>([one, two]: Pair<T>): Pair<T> => (flipped ? [two, one] : [one, two]);
  const lineups = lineupsOf(result);
  fixture.result = {
    score: ordered(result.score),
    winner: ordered<Side>([0, 1])[result.winner],
    shootout: result.shootout && ordered(result.shootout),
    source: result.source ?? 'arena',
    scorers: result.scorers.map(({ team, name, points, how }) => {
      return { team, name, points: points || 1, how: how ?? 'jogo' };
    }),
    lineups: lineups && ordered(lineups),
  };
  return true;
}

export interface BatchOptions extends Pick<QuickMatchOptions, 'ratings' | 'formations'> {
  /** Ids of games to leave open. */
  skip?: readonly string[];
}

/** Plays the open games off screen, moves the edition on and names the games. */
export function simulateBatch(
  register: Register,
  edition: Edition,
  { ratings: table = ratings(register), formations, skip = [] }: BatchOptions = {},
): string[] {
  const open = currentBatch(edition)?.fixtures ?? [];
  const games = open.filter((fixture) => !isPlayed(fixture) && !skip.includes(fixture.id));
  for (const { id, home, away } of games) {
    const seed = hashText(`${edition.seed}:${edition.season}:${id}`);
    record(edition, id, quickMatch(register, home, away, { ratings: table, formations, seed }));
  }
  advance(edition);
  return games.map(({ id }) => id);
}
