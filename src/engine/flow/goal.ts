import type { Match, Side } from '../state/index.ts';

export function goal(m: Match, team: Side): void {
  throw new Error('not written yet: goal');
}
