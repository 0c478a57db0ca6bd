import { goalX, L, type Match, other, type Side } from '../state/index.ts';

/** The goal line that a side defends. */
export const ownLine = (m: Match, team: Side): number => goalX(m, other(team));

/**
 * The sense of x that leads from a goal line onto the pitch. It is not always the sense in which
 * the keeper's side attacks: in the shootout both goals are one.
 */
export const outward = (line: number): 1 | -1 => (line === L ? 1 : -1);

/** A one-off kick or a shootout attempt: one taker against the keeper. */
export const isDuel = (m: Match): boolean => m.setPiece !== null || m.phase === 'shootout';
