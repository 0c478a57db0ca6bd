import { addDays } from '../base/index.ts';
import type { CareerDate, DayBlock } from '../state/index.ts';

/** Why a club can't train on a day, by the days on which it plays. */
export function blockOf(date: CareerDate, matches: ReadonlySet<CareerDate>): DayBlock | null {
  if (matches.has(date)) return 'jogo';
  if (matches.has(addDays(date, 1))) return 'vespera';
  return matches.has(addDays(date, -1)) ? 'pos' : null;
}
