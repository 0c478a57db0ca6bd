import { init as initAthletes } from '../athletes/index.ts';
import type { CareerState } from '../state/index.ts';

/** Gives a career of an earlier version the parts that it lacks. */
export function repair(career: CareerState): CareerState {
  career.show ??= [];
  initAthletes(career);
  return career;
}
