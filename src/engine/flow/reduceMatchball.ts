/*
 * Every call throws before anything in the match is changed.
 */
import type { Match } from '../state/index.ts';

export function reduceMatchball(m: Match): void {
  throw new Error('not written yet: reduceMatchball');
}
