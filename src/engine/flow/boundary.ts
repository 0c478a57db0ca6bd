import type { Match } from '../state/index.ts';

export function processBoundary(m: Match): boolean {
  throw new Error('not written yet: processBoundary');
}
export function endInterval(m: Match): void {
  throw new Error('not written yet: endInterval');
}
