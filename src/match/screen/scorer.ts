import type { GoalKind } from '#competition';
import type { EventOf, ViewPlayer } from '#engine';
import type { SessionView } from '../session/matchSession.ts';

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

/**
 * Whose moment a goal or the end of a shootout is: the scorer's, or that of whoever of his side is next to
 * the ball, when somebody has beaten his own keeper.
 */
export function heroOf(
  { players, ball }: SessionView,
  event: Goal | EventOf<'finished'>,
): string | null {
  const scorer = event.kind === 'goal' ? scorerOf(event) : null;
  const away = ({ id, x, y }: ViewPlayer) =>
    id === scorer ? -1 : Math.hypot(x - ball.x, y - ball.y);
  const side = players.filter((p) => p.active && p.team === event.team);
  return side.sort((a, b) => away(a) - away(b))[0]?.id ?? null;
}
