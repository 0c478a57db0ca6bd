import * as Competition from '#competition';
import { tellUnsaved } from '../keep.ts';
import type { Shell } from '../shell.ts';
import { leagueFormations, type UserLeague } from './userLeague.ts';

/** Has every open game of the League's batch decided, which moves the League on. */
export function playBatch(shell: Shell, league: UserLeague): void {
  const register = shell.app.data()!;
  Competition.simulateBatch(register, league, { formations: leagueFormations(register, league) });
  keepLeague(shell, league);
}

export const keepLeague = (shell: Shell, league: UserLeague): void =>
  tellUnsaved(shell, Competition.save('league', league));
