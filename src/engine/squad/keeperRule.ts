import type { Match } from '../state/index.ts';

export function applyKeeperPolicy(m: Match, force: boolean, dt?: number): void {
  throw new Error('not written yet: applyKeeperPolicy');
}
