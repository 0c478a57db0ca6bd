/*
 * Books one shootout attempt in the counts, the history and the turn order, then starts a pause of
 * 1.5 with the ball loose. Leaving the stage 'shootout-live' is what makes a repeated call return
 * early.
 */
import { round } from '#common';
import { announce, type Match, other, record } from '../state/index.ts';

/** Ends the attempt in progress; a second outcome of the same attempt is ignored. */
export function resolveShootout(m: Match, made: boolean): void {
  const { shootout } = m;
  if (!shootout || shootout.team === null || !shootout.taker || m.stage !== 'shootout-live') return;
  const { team, taker: player } = shootout;
  shootout.taken[team]++;
  if (made) shootout.score[team]++;
  shootout.history.push({ team, player, made, elapsed: round(shootout.elapsed, 2) });
  // shootout.team still names the side that has just shot.
  shootout.nextTeam = other(team);
  record(m, 'shootout-result', { team, player, made });
  m.stage = 'shootout-result';
  m.timer = 1.5;
  m.ball.owner = null;
  m.ball.shot = false;
  announce(m, made ? 'CONVERTEU!' : 'NÃO CONVERTEU', 1.5);
}
