/*
 * Exports one function, which throws an error whenever it is called.
 */
import type { Match, PlayerRecord } from '../state/index.ts';

export function resolveBodies(m: Match, active: PlayerRecord[], owner: PlayerRecord | null): void {
  throw new Error('not written yet: resolveBodies');
}
