import { addDays, WEEKDAYS, weekday } from '../base/index.ts';
import type {
  CareerDate,
  CareerState,
  DayBlock,
  TrainingLogEntry,
  TrainingSession,
} from '../state/index.ts';
import { blockOf } from './blocks.ts';
import { emptySlots, slotsOf } from './plan.ts';
import { init } from './records.ts';
import { BLOCK_LABEL } from './rules.ts';

/** A day of the user's week as the screens show it. */
export interface WeekPlanDay {
  day: CareerDate;
  wd: number;
  label: string;
  block: DayBlock | null;
  blockLabel: string | null;
  /** The user planned it, not his staff. */
  custom: boolean;
  slots: (TrainingSession | null)[];
  /** What the club did on it. */
  done: TrainingLogEntry | null;
  past: boolean;
  today: boolean;
}

/** Seven days of the user's club, whose matches are on the given ones. */
export function week(
  c: CareerState,
  first: CareerDate,
  matches: ReadonlySet<CareerDate>,
): WeekPlanDay[] {
  const { trn, date } = init(c);
  return Array.from({ length: 7 }, (_, i) => {
    const day = addDays(first, i);
    const wd = weekday(day);
    const block = blockOf(day, matches);
    const planned = slotsOf(c, wd);
    return {
      day,
      wd,
      label: WEEKDAYS[wd]!,
      block,
      blockLabel: block && BLOCK_LABEL[block],
      custom: planned !== null,
      slots: planned ?? emptySlots(),
      done: trn.feito[day] ?? null,
      past: day < date,
      today: day === date,
    };
  });
}
