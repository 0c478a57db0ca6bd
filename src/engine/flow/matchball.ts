import type { Match } from '../state/index.ts';

export function startMatchball(m: Match): void {
  throw new Error('not written yet: startMatchball');
}
