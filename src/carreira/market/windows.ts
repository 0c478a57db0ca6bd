import { addDays } from '../base/index.ts';
import type { CareerState, MarketWindow } from '../state/index.ts';
import { init } from './records.ts';
import { RULES } from './rules.ts';

/** The season's windows, the first one first. */
export function windows(c: CareerState): MarketWindow[] {
  const { pre, mid } = init(c).market.windows[c.season]!;
  return mid ? [pre, mid] : [pre];
}

/** Lets a window open tomorrow, between League and Cup. */
export function openMid(c: CareerState): MarketWindow {
  const season = init(c).market.windows[c.season]!;
  season.mid ??= {
    id: `${c.season}:mid`,
    kind: 'mid',
    label: 'Janela do meio',
    open: addDays(c.date, 1),
    close: addDays(c.date, RULES.midDays),
  };
  return season.mid;
}

const isClosed = ({ market }: CareerState, { id }: MarketWindow): boolean => id in market.closed;

/** The window that is open. */
export const windowNow = (c: CareerState): MarketWindow | null =>
  windows(c).find((w) => w.open <= c.date && c.date <= w.close && !isClosed(c, w)) ?? null;

/** The season's next window that isn't open yet. */
export function nextWindow(c: CareerState): MarketWindow | null {
  const ahead = windows(c).filter((w) => w.open > c.date && !isClosed(c, w));
  return ahead.sort((a, b) => (a.open < b.open ? -1 : 1))[0] ?? null;
}

/** Today is counted by the hour. */
export const lastDay = (c: CareerState): boolean => windowNow(c)?.close === c.date;

/** He has changed clubs in the window that is open, and stays until the next. */
export function hasMoved(c: CareerState, nome: string): boolean {
  const open = windowNow(c);
  return open !== null && c.market.moved[nome] === open.id;
}
