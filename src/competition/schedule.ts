import type { Pair } from '#engine';
import { shuffle } from './random.ts';

interface Round {
  games: Pair<string>[];
  /** Who has no partner in a list of odd length. */
  resting?: string;
}

/**
 * Pairs everybody with everybody once: first with last, second with last but one and so on, then
 * all but the first move one place on.
 */
export function circle(list: readonly string[]): Round[] {
  const places: (string | null)[] = list.length % 2 === 0 ? [...list] : [...list, null];
  return places.slice(1).map(() => {
    const round: Round = { games: [] };
    for (let i = 0; i < places.length / 2; i++) {
      const one = places[i];
      const two = places[places.length - 1 - i];
      if (one && two) round.games.push([one, two]);
      else round.resting = one ?? two ?? undefined;
    }
    places.splice(1, 0, places.pop()!);
    return round;
  });
}

/** The rounds of a single round robin, each a list of [home, away]. */
export const roundRobin = (clubs: readonly string[], seed: number): Pair<string>[][] =>
  circle(shuffle(clubs, seed)).map(({ games }, round) =>
    round % 2 === 0 ? games : games.map(([one, two]) => [two, one]),
  );
