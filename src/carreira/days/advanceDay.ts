import { arrive, passDay } from '../athletes/index.ts';
import { addDays } from '../base/index.ts';
import {
  batchDate,
  matchDays,
  needsPreseason,
  nextUserMatch,
  renewalDate,
} from '../core/calendar.ts';
import { block } from '../draft/index.ts';
import { draftFreeAgents } from '../draft/squads.ts';
import { lastDay, day as marketDay, hour as marketHour } from '../market/index.ts';
import type { CareerState } from '../state/index.ts';
import { day as trainingDay } from '../training/index.ts';
import {
  dayDate,
  markStop,
  stopped,
  of as tryoutOf,
  today as tryoutToday,
} from '../tryout/index.ts';
import { tellMarket } from './bridges/market.ts';
import { catchUp, openTryout } from './bridges/tryout.ts';
import { pendingDecisions } from './inbox/decisions.ts';
import { interact } from './interactions.ts';
import { tellReturns, tellTraining } from './medical.ts';
import type { SimulationOptions } from './round/batch.ts';
import { simulateOpenBatch } from './round/simulateOpenBatch.ts';
import { closeEdition } from './season/closeEdition.ts';
import { startPreseason } from './season/preseason.ts';
import type { Stop } from './stops.ts';

const playsToday = (c: CareerState): boolean => nextUserMatch(c)?.date === c.date;

/** Today has try-out games for which the days have not stopped yet. */
function stopForTryout(c: CareerState): boolean {
  if (tryoutToday(c).length === 0 || stopped(c)) return false;
  markStop(c);
  return true;
}

/** What has to happen before the day can end. */
function finishDay(c: CareerState): Stop | null {
  // A career of the first generation may come with an edition that nobody has closed.
  closeEdition(c);
  if (c.phase === 'fired') return 'demissao';
  if (pendingDecisions(c).length > 0) return 'decisao';
  if (block(c)) return 'draft';
  // Older careers had no try-out when their draft athletes were protected.
  if (c.draft.stage === 'mercato' && !tryoutOf(c) && c.date < dayDate(c, 0)) openTryout(c);
  if (stopForTryout(c)) return 'tryout';
  catchUp(c);
  if (playsToday(c)) return 'jogo';
  if (!lastDay(c)) return null;
  const { ev, closed } = marketHour(c);
  if (closed && c.draft.stage === 'mercato') draftFreeAgents(c);
  tellMarket(c, ev);
  return closed ? 'janela' : 'hora';
}

/** All athletes train or rest; then it is tomorrow. Nobody trains before a season's first day. */
function sleep(c: CareerState) {
  const tomorrow = addDays(c.date, 1);
  const isEve = needsPreseason(c) && tomorrow === renewalDate(c);
  if (!isEve) tellTraining(c, trainingDay(c, c.date, matchDays(c)));
  passDay(c, c.date);
  c.date = tomorrow;
  tellReturns(c, arrive(c));
}

/** An important message has come after the journals' counter stood there. */
const hasNews = ({ inbox }: CareerState, since: number): boolean =>
  inbox.some(({ id, important }) => important && Number(id.slice(1)) > since);

/** What the new day brings. */
function beginDay(c: CareerState, options: SimulationOptions): Stop | null {
  if (needsPreseason(c) && c.date >= renewalDate(c)) {
    startPreseason(c);
    return 'renovacao';
  }
  interact(c);
  if (block(c)) return 'draft';
  const round = batchDate(c);
  const roundDay = round !== null && round <= c.date;
  const since = c.seq;
  const events = marketDay(c, { roundDay });
  tellMarket(c, events);
  if (events.some(({ type }) => type === 'abertura')) return 'janela';
  if (lastDay(c)) return 'mercado';
  if (stopForTryout(c)) return 'tryout';
  if (playsToday(c)) return 'jogo';
  if (roundDay) {
    simulateOpenBatch(c, options);
    if (c.fired) return 'demissao';
  }
  if (hasNews(c, since)) return 'mensagem';
  return roundDay ? 'fase' : null;
}

/** Lives one day of the career, or what is left of it; answers why it stopped. */
export function advanceDay(c: CareerState, options: SimulationOptions = {}): Stop | null {
  const stop = finishDay(c);
  if (stop) return stop;
  sleep(c);
  return beginDay(c, options);
}
