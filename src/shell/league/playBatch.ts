import * as Competition from '#competition';
import type { Shell } from '../shell.ts';
import { leagueFormations, type UserLeague } from './userLeague.ts';

/** Has every open game of the League's batch decided, which moves the League on. */
export function playBatch(shell: Shell, league: UserLeague): void {
  const register = shell.app.data()!;
  Competition.simulateBatch(register, league, { formations: leagueFormations(register, league) });
  keepLeague(shell, league);
}

/** A full device costs the League its future, not its present. */
export function keepLeague({ frame }: Shell, league: UserLeague): void {
  if (!Competition.save('league', league)) {
    frame.notify('Não deu para salvar', 'Espaço do aparelho cheio');
  }
}
