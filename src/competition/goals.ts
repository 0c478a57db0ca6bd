/** How a goal came about; the last three count for nobody's record. */
export const GOAL_KINDS = ['jogo', 'matchball', 'presidente', 'contra', 'reverso'] as const;
export type GoalKind = (typeof GOAL_KINDS)[number];

const NOTES: Partial<Record<GoalKind, string>> = {
  presidente: 'presidente',
  contra: 'contra',
  reverso: 'pênalti reverso',
};

/**
 * What is said beside the name that a goal bears when it is no athlete's of the club: a president's, or
 * a rival's whose mistake it was.
 */
export const goalNote = (kind: GoalKind): string | null => NOTES[kind] ?? null;
