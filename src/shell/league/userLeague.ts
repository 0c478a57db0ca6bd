import { findClub, type TeamRegister } from '#clubs';
import * as Competition from '#competition';
import { TacticsPlan } from '#match';
import { formationsFor } from '../formations.ts';

/** A League that the user's club plays in. */
export interface UserLeague extends Competition.LeagueEdition {
  user: string;
}

/** The League on the device, when it can go on with the clubs of today. */
export function storedLeague(register: TeamRegister): UserLeague | null {
  const league = Competition.load('league');
  if (!league) return null;
  const { user, teams, stage, finalOrder } = league;
  const known = (abbr: string) => findClub(register, abbr) !== null;
  const whole = stage !== 'finished' || finalOrder?.length === teams.length;
  const fits = whole && [...teams, ...(finalOrder ?? [])].every(known);
  return fits && user && teams.includes(user) ? { ...league, user } : null;
}

export const newLeague = (register: TeamRegister, user: string, season = 1): UserLeague => ({
  ...Competition.newLeague(register, { user, season }),
  user,
});

/** Whom the user's club meets next, if it has a game to play. */
export function opponentOf(league: UserLeague): string | null {
  const fixture = Competition.userFixture(league);
  return fixture && (fixture.home === league.user ? fixture.away : fixture.home);
}

/** In the League the user's club plays by the plan that it has everywhere. */
export const leagueFormations = (register: TeamRegister, league: UserLeague) =>
  formationsFor(league, TacticsPlan.load(findClub(register, league.user)!));
