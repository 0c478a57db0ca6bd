import type { EventOf } from '#engine';

type Goal = EventOf<'goal'>;

/** A president's penalty counts for nobody's record, yet it has its name. */
export const byPresident = ({ viaSetPiece }: Goal): boolean => viaSetPiece === 'president';

/** The id of whoever scored; null for a goal given for a rival's mistake. */
export const scorerOf = (goal: Goal): string | null =>
  byPresident(goal) ? goal.lastTouch : goal.player;
