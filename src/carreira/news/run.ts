import { form } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';

/** How many of its last games in the running edition a club has won, or lost, in a row. */
export function runOf(c: CareerState, abbr: string): { wins: number; losses: number } {
  const results = form(c, abbr, Number.POSITIVE_INFINITY);
  const length = (result: 'V' | 'D') =>
    results.length - 1 - results.findLastIndex((one) => one !== result);
  return { wins: length('V'), losses: length('D') };
}
