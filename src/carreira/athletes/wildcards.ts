import { athletesOf, type RosterPlayer, type TeamRow } from '#clubs';

/** Has a contract that runs out and a salary under the cap; a thirteenth man hasn't. */
export const isWildcard = ({ category, isThirteenth }: RosterPlayer): boolean =>
  category === 'WILDCARD' && !isThirteenth;

/** Came from the draft and has no contract; a thirteenth man is neither. */
export const isDrafted = ({ category, isThirteenth }: RosterPlayer): boolean =>
  category === 'DRAFT' && !isThirteenth;

export const wildcardsOf = (club: TeamRow): RosterPlayer[] =>
  athletesOf(club)
    .map(({ athlete }) => athlete)
    .filter(isWildcard);

export const payroll = (club: TeamRow): number =>
  wildcardsOf(club).reduce((sum, { salary }) => sum + (salary || 0), 0);
