import { findClub, loadRegister } from '#clubs';
import type { TeamInput } from '#engine';
import { NimbraSessionConfig } from '#match';

/** The two clubs that play where no others are named. */
export async function loadTeams(): Promise<TeamInput[]> {
  const register = await loadRegister();
  return NimbraSessionConfig.TEAM_IDS.map((abbr) =>
    NimbraSessionConfig.teamSpecFromRoster(findClub(register, abbr)!),
  );
}
