/*
 * Times one match and a whole League season with the same clubs. Both benchmarks draw on one
 * growing seed, so no two runs play the same game and the median covers many courses of play.
 */
import { leagueTable, newLeague, quickMatch, ratings, simulateBatch } from '#competition';
import { makeClubs } from '../../src/competition/clubs.fixture.ts';
import type { Benchmark } from './main.ts';

const clubs = makeClubs();
const table = ratings(clubs);
let seed = 0;

export const benchmarks: Benchmark[] = [
  {
    name: 'quick match',
    measures: 'one match on a given rating table',
    run: () => quickMatch(clubs, 'KIV', 'R8N', { ratings: table, seed: ++seed }),
  },
  {
    name: 'League season',
    measures: '45 games and the playoffs, with a rating table for each of the 12 batches',
    run: () => {
      const league = newLeague(clubs, { seed: ++seed });
      while (league.stage !== 'finished') simulateBatch(clubs, league);
      return leagueTable(league);
    },
  },
];
