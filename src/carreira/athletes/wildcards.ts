import { athletesOf, type RosterPlayer, type TeamRow } from '#clubs';

/** Has a contract that runs out and a salary under the cap; a thirteenth man hasn't. */
export const isWildcard = ({ category, isThirteenth }: RosterPlayer): boolean =>
  category === 'WILDCARD' && !isThirteenth;

export const wildcardsOf = (club: TeamRow): RosterPlayer[] =>
  athletesOf(club)
    .map(({ athlete }) => athlete)
    .filter(isWildcard);

export const payroll = (club: TeamRow): number =>
  wildcardsOf(club).reduce((sum, { salary }) => sum + (salary || 0), 0);
