import { dict } from '../base/index.ts';
import type { CareerState, MarketWindow } from '../state/index.ts';
import { autofill } from './autofill.ts';
import { payDue } from './commitments.ts';
import { cpuRound } from './cpuRound.ts';
import type { MarketEvent } from './events.ts';
import { end, openNegs } from './negotiations.ts';
import { init } from './records.ts';
import { resolve } from './replies.ts';
import { RULES } from './rules.ts';
import { rumor } from './rumours.ts';
import { lastDay, windowNow } from './windows.ts';

/** Announces a window once. */
function announce({ market }: CareerState, window: MarketWindow): MarketEvent[] {
  market.opened ??= dict();
  if (market.opened[window.id]) return [];
  market.opened[window.id] = true;
  return [{ type: 'abertura', window }];
}

/** A day of the market, once the date has moved; `roundDay` when games are played on it. */
export function day(c: CareerState, { roundDay = false } = {}): MarketEvent[] {
  const events = [...payDue(init(c)), ...resolve(c)];
  const open = windowNow(c);
  if (open) events.push(...announce(c, open));
  if (open && !lastDay(c)) events.push(...cpuRound(c));
  if (!open && roundDay) events.push(...rumor(c));
  return events;
}

/** Ends a window: talks are over, and no club keeps a free place. */
export function close(c: CareerState, window: MarketWindow): MarketEvent[] {
  const { market } = init(c);
  market.closed[window.id] = true;
  market.hour = null;
  for (const n of openNegs(c)) end(n, 'A janela fechou');
  return [...autofill(c), { type: 'fechamento', window }];
}

/** An hour of a window's last day; the one after the last closes it. */
export function hour(c: CareerState): { ev: MarketEvent[]; closed: boolean } {
  const { market } = init(c);
  const open = windowNow(c);
  if (!open || !lastDay(c)) return { ev: [], closed: false };
  const [first, last] = RULES.lastHours;
  market.hour = market.hour === null ? first : market.hour + 1;
  if (market.hour > last) return { ev: close(c, open), closed: true };
  return { ev: [...resolve(c), ...cpuRound(c, { limit: 1, onlyVacancy: true })], closed: false };
}
