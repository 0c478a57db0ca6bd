import { hashText } from '#common';
import * as Competition from '#competition';
import { playMatch } from '../launch.ts';
import { resultScreen } from '../resultScreen.ts';
import type { Shell } from '../shell.ts';
import * as TeamSelect from '../teamSelect/index.ts';
import { otherGames } from './otherGames.ts';
import { playBatch } from './playBatch.ts';
import { leagueFormations, opponentOf, type UserLeague } from './userLeague.ts';

/** From the preparations for the user's open game to its result. */
export function playGame(
  shell: Shell,
  league: UserLeague,
  mode: 'play' | 'coach',
  hub: () => void,
): void {
  const { id } = Competition.userFixture(league)!;
  const { label } = Competition.currentBatch(league)!;
  TeamSelect.open({
    teams: shell.app.data()!.teams,
    fixed: [league.user, opponentOf(league)!],
    mode,
    label,
    title: 'Pré-jogo',
    onCancel: hub,
    onConfirm(selection) {
      playMatch(shell, {
        ...selection,
        label: `Liga · ${label}`,
        context: { kind: 'league', fixture: id },
        onEnd: (result) => finishGame(shell, league, id, result, hub),
        onQuit: hub,
      });
    },
  });
  shell.frame.hide();
}

export function simulateGame(shell: Shell, league: UserLeague, hub: () => void): void {
  const { id } = Competition.userFixture(league)!;
  const register = shell.app.data()!;
  const result = Competition.quickMatch(register, league.user, opponentOf(league)!, {
    formations: leagueFormations(register, league),
    seed: hashText(`${league.seed}:${id}:u`),
  });
  finishGame(shell, league, id, result, hub);
}

/** Enters the user's result, has the others play and shows how everybody did. */
function finishGame(
  shell: Shell,
  league: UserLeague,
  id: string,
  result: Competition.MatchResult,
  hub: () => void,
): void {
  const { app, frame } = shell;
  const batch = Competition.currentBatch(league)!;
  Competition.record(league, id, result);
  playBatch(shell, league);
  const others = batch.fixtures.filter((fixture) => fixture.id !== id);
  const leave = () => {
    if (app.inMatch()) app.stop();
    hub();
  };
  frame.show(
    'result',
    resultScreen(result, {
      title: batch.label,
      beside: others.length > 0 ? otherGames(league, batch, others) : null,
      actions: [{ label: 'Continuar', run: leave, primary: true }],
    }),
    leave,
  );
}
