import { dayNumber } from '../base/index.ts';
import type { CareerState } from '../state/index.ts';

/** The most stories of a kind in one paper. */
const PER_PAPER = 3;

export type Vary = <Way>(ways: readonly Way[]) => Way;

/**
 * For one paper: answers what takes turns among the ways to say something, so that neither this paper
 * nor next week's repeats itself. Lists of three or six ways would always begin with the same one.
 */
export function variety({ date, season, seed }: CareerState): Vary {
  const start = PER_PAPER * (Math.floor(dayNumber(date) / 7) + season) + seed;
  const told = new Map<unknown, number>();
  return (ways) => {
    const nth = told.get(ways) ?? 0;
    told.set(ways, nth + 1);
    return ways[(start + nth) % ways.length]!;
  };
}
