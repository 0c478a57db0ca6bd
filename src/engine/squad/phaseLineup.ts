import type { Match } from '../state/index.ts';

export function phaseLineupStep(m: Match): void {
  throw new Error('not written yet: phaseLineupStep');
}
