import { applyDevelopment, currentBatch, type RatingTable, ratings } from '#competition';
import { matchData as prepare } from '../athletes/index.ts';
import type { CareerState } from '../state/index.ts';
import { apply } from '../training/index.ts';

type World = CareerState['world'];

/** A copy of the clubs in which every athlete is as good as years and training have made him. */
export const dataOf = (c: CareerState): World => apply(applyDevelopment(c.world, c.dev), c);

/** The same without what the years did: the base from which athletes develop further. */
export const trainedWorld = (c: CareerState): World => apply(structuredClone(c.world), c);

/** Who may play in the open round and, for simulated matches, in what shape. */
export function matchData(c: CareerState, kind: 'sim' | 'arena' = 'sim'): World {
  const first = currentBatch(c.comp)?.fixtures[0];
  return prepare(c, dataOf(c), kind, { playoff: first !== undefined && first.round === undefined });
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
