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
export function athletesOf({ roster }: TeamRow): { pos: Position; athlete: RosterPlayer }[] {
  // A career walks its squads all day, and with flatMap this takes ten times as long.
  const squad: ReturnType<typeof athletesOf> = [];
  for (const pos of POSITIONS) {
    for (const athlete of roster[pos]) squad.push({ pos, athlete });
  }
  return squad;
}

export const byPosition = <T>(of: (pos: Position) => T): Record<Position, T> => {
  return { GOL: of('GOL'), ZAG: of('ZAG'), MEI: of('MEI'), ATA: of('ATA') };
};
