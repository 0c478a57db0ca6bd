import type { DropContext, Match, Side } from '../state/index.ts';

export function startDrop(m: Match, context: DropContext): void {
  throw new Error('not written yet: startDrop');
}
export function startKickoff(m: Match, team: Side): void {
  throw new Error('not written yet: startKickoff');
}
