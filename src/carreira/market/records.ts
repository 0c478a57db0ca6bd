import { dict, yearOf } from '../base/index.ts';
import type { CareerState, MarketState, MarketWindow } from '../state/index.ts';
import { RULES } from './rules.ts';

const MAPS = [
  ...(['windows', 'scout', 'seen', 'refused', 'interest', 'closed'] as const),
  ...(['moved', 'sellOn', 'listed', 'promises'] as const),
];
const LISTS = ['negs', 'approaches', 'pay', 'bonus'] as const;

const preSeason = (season: number): MarketWindow => ({
  id: `${season}:pre`,
  kind: 'pre',
  label: 'Mercato',
  open: `${yearOf(season)}-${RULES.pre.open}`,
  close: `${yearOf(season)}-${RULES.pre.close}`,
});

/** Gives a career the market records that it lacks, and its season a first window. */
export function init(c: CareerState): CareerState {
  c.market ??= dict<unknown>({ seq: 0, hour: null, today: null }) as unknown as MarketState;
  const { market } = c;
  for (const map of MAPS) market[map] ??= dict();
  for (const list of LISTS) market[list] ??= [];
  market.windows[c.season] ??= { pre: preSeason(c.season), mid: null };
  return c;
}
