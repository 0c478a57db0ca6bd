import * as Competition from '#competition';
import { keep } from '../keep.ts';
import type { Shell } from '../shell.ts';
import { leagueFormations, type UserLeague } from './userLeague.ts';

/** Has every open game of the League's batch decided, which moves the League on. */
export function playBatch(shell: Shell, league: UserLeague): void {
  const register = shell.app.data()!;
  Competition.simulateBatch(register, league, { formations: leagueFormations(register, league) });
  keep(shell, 'league');
}
