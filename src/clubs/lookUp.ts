import { POSITIONS, type Position, type RosterPlayer, type TeamRow } from './register.ts';

/** The clubs that a computation is about: a register, a career's world or a bare list. */
export type Register = readonly TeamRow[] | { readonly teams: readonly TeamRow[] };

export const clubsOf = (register: Register): readonly TeamRow[] =>
  'teams' in register ? register.teams : register;

export const findClub = (register: Register, abbr: string): TeamRow | null =>
  clubsOf(register).find((club) => club.abbr === abbr) ?? null;

/** The name as the roster spells it: keys ratings, season goals and development. */
export const athleteKey = (abbr: string, name: string): string => `${abbr}|${name}`;

/** A club's athletes with their positions, keepers first. */
export const athletesOf = (club: TeamRow): { pos: Position; athlete: RosterPlayer }[] =>
  POSITIONS.flatMap((pos) => club.roster[pos].map((athlete) => ({ pos, athlete })));

export const byPosition = <T>(of: (pos: Position) => T): Record<Position, T> => {
  return { GOL: of('GOL'), ZAG: of('ZAG'), MEI: of('MEI'), ATA: of('ATA') };
};
