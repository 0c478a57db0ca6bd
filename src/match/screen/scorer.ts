import type { GoalKind } from '#competition';
import type { EventOf } from '#engine';

type Goal = EventOf<'goal'>;

/** A president's penalty counts for nobody's record, yet it has its name. */
export const byPresident = ({ viaSetPiece }: Goal): boolean => viaSetPiece === 'president';

/** How the competitions file it. */
export function howOf(goal: Goal): Exclude<GoalKind, 'matchball'> {
  if (byPresident(goal)) return 'presidente';
  if (goal.viaSetPiece === 'card-reverso') return 'reverso';
  return goal.ownGoal ? 'contra' : 'jogo';
}

/** The id of whoever scored; null for a goal given for a rival's mistake. */
export const scorerOf = (goal: Goal): string | null =>
  byPresident(goal) ? goal.lastTouch : goal.player;
