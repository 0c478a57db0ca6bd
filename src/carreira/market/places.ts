import { athletesOf, type Position, type TeamRow } from '#clubs';
import type { RosteredAthlete } from '../athletes/whereabouts.ts';
import { isWildcard } from '../athletes/wildcards.ts';
import { RULES } from './rules.ts';

/** A club's wildcards, whom alone clubs trade. */
export function wcOf(club: TeamRow): RosteredAthlete[] {
  const { abbr } = club;
  return athletesOf(club)
    .filter(({ athlete }) => isWildcard(athlete))
    .map(({ athlete, pos }) => ({ p: athlete, pos, abbr }));
}

/** Places that a club has for more of them. */
export const vacancy = (club: TeamRow): number => Math.max(0, RULES.wildcards - wcOf(club).length);

/** Whether somebody can leave a club without emptying his position, given who comes for him. */
export const canSpare = (
  { roster }: TeamRow,
  leaves: Position,
  arrives: Position | null = null,
): boolean => leaves === arrives || roster[leaves].length > 1;
