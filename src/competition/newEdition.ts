import { clubsOf, type Register } from '#clubs';
import { hashText } from '#common';
import type { Fixture } from './records.ts';

export interface EditionOptions {
  /** Drawn from the time when absent. */
  seed?: number;
  season?: number;
  /** The user's club. */
  user?: string | null;
}

/** What a League and a Cup start with alike. */
export function newEdition(
  register: Register,
  { seed, season = 1, user = null }: EditionOptions,
  salt = '',
) {
  const teams = clubsOf(register).map(({ abbr }) => abbr);
  const noGames = (): Fixture[] => [];
  return {
    v: 1 as const,
    seed: (seed ?? hashText(salt + teams.join(',') + Date.now())) >>> 0,
    season,
    user,
    teams,
    playoffs: { qf: noGames(), sf: noGames(), final: noGames() },
    champion: null,
    runnerUp: null,
  };
}
