import { arrive, passDays } from '../athletes/index.ts';
import { addDays, diffDays } from '../base/index.ts';
import { batchDate, needsPreseason, renewalDate } from '../core/calendar.ts';
import { CONFIG } from '../core/config.ts';
import { protectDate } from '../draft/index.ts';
import { nextWindow, windowNow } from '../market/index.ts';
import type { CareerState } from '../state/index.ts';
import { advanceDay } from './advanceDay.ts';
import { pendingDecisions } from './inbox/decisions.ts';
import { tellReturns } from './medical.ts';
import type { SimulationOptions } from './round/batch.ts';
import { STOP_LABEL, type Stop } from './stops.ts';

const { advanceMaxDays } = CONFIG;
/** Days that one advance lives through at most. */
const LONGEST = advanceMaxDays + 20;

/** Between seasons, months pass at once until the day before something happens. */
function skipBreak(c: CareerState) {
  if (c.phase === 'fired' || pendingDecisions(c).length > 0) return;
  const marks = [
    batchDate(c),
    needsPreseason(c) ? renewalDate(c) : null,
    windowNow(c)?.close ?? null,
    nextWindow(c)?.open ?? null,
    c.draft.stage === 'protect' ? protectDate(c) : null,
  ];
  const [first] = marks.filter((mark) => mark !== null).sort();
  if (!first || diffDays(c.date, first) <= advanceMaxDays) return;
  const eve = addDays(first, -1);
  passDays(c, diffDays(c.date, eve));
  c.date = eve;
  tellReturns(c, arrive(c));
}

/** Lets the days pass until something needs the user. */
export function advance(
  c: CareerState,
  options: SimulationOptions = {},
): { stop: Stop | null; label: string } {
  skipBreak(c);
  for (let day = 0; day < LONGEST; day++) {
    const stop = advanceDay(c, options);
    if (stop) return { stop, label: STOP_LABEL[stop] };
  }
  return { stop: null, label: 'Semana corrida' };
}
