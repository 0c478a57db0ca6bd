import { addDays, rnd } from '../base/index.ts';
import type { CareerState, MarketNegotiation } from '../state/index.ts';
import { RULES } from './rules.ts';
import { lastDay, windowNow } from './windows.ts';

/** Leaves it to the others to answer: in some days or, on a window's last day, hours. */
export function awaitReply(c: CareerState, n: MarketNegotiation): void {
  const [soonest, latest] = RULES.reply;
  const wait = (key: string) =>
    soonest + Math.floor(rnd(c, key, n.id, n.round, n.pround) * (latest - soonest + 1));
  const hourly = lastDay(c);
  n.status = 'wait';
  n.due = hourly ? c.date : addDays(c.date, wait('resp'));
  n.dueHour = hourly ? (c.market.hour ?? RULES.lastHours[0]) + wait('hora') : null;
  n.expires = null;
}

/** The window closes, and ends the talk, before the others answer. */
export function comesTooLate(c: CareerState, { status, due, dueHour }: MarketNegotiation): boolean {
  const window = windowNow(c);
  if (status !== 'wait' || due === null || !window) return false;
  return due > window.close || (dueHour ?? 0) > RULES.lastHours[1];
}

export function isDue({ date, market }: CareerState, n: MarketNegotiation): boolean {
  if (n.status !== 'wait' || n.due === null || n.due > date) return false;
  return n.dueHour === null || n.due < date || (market.hour ?? 0) >= n.dueHour;
}
