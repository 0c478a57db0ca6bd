import { applyDevelopment, currentBatch, isPlayoff, type RatingTable, ratings } from '#competition';
import { meanOfBest } from '../ambience/press.ts';
import { matchData as prepare } from '../athletes/index.ts';
import type { CareerState } from '../state/index.ts';
import { apply } from '../training/index.ts';

type World = CareerState['world'];

/** Goals a game of a usual club, for matches to end as in the arena. */
const GOALS = 2.4;
/** Share that each point adds by which a club's best are above the others'. */
const PER_POINT = 0.13;

/**
 * What matches are judged by once the register's totals belong to the past. That a club is as
 * dangerous as its best are good holds in the register too.
 */
function goalsOf(c: CareerState): number[] {
  const squads = c.world.teams.map((club) => meanOfBest(c, club));
  const league = squads.reduce((sum, value) => sum + value, 0) / squads.length;
  return squads.map((value) => GOALS * (1 + PER_POINT * (value - league)));
}

/** A copy of the clubs in which every athlete is as good as years and training have made him. */
export function dataOf(c: CareerState): World {
  const world = apply(applyDevelopment(c.world, c.dev), c);
  if (c.season === 1) return world;
  for (const [i, goals] of goalsOf(c).entries()) world.teams[i]!.goals = goals;
  return world;
}

/** The same without what the years did: the base from which athletes develop further. */
export const trainedWorld = (c: CareerState): World => apply(structuredClone(c.world), c);

/** Who may play in the open round and, for simulated matches, in what shape. */
export function matchData(c: CareerState, kind: 'sim' | 'arena' = 'sim'): World {
  const first = currentBatch(c.comp)?.fixtures[0];
  return prepare(c, dataOf(c), kind, { playoff: first !== undefined && isPlayoff(first) });
}

/** The clubs as they go into a round; results must not change what its games are judged by. */
export interface MatchDay {
  register: World;
  R: RatingTable;
}
export function matchDayOf(c: CareerState): MatchDay {
  const register = matchData(c);
  return { register, R: ratings(register) };
}
