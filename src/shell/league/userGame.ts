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
  const batch = Competition.currentBatch(league)!;
  const { label } = batch;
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
        onResult: (result) => enterResult(shell, league, id, result),
        onEnd: (result) => showResult(shell, league, batch, result, hub),
        onQuit: hub,
      });
    },
  });
  shell.frame.hide();
}

export function simulateGame(shell: Shell, league: UserLeague, hub: () => void): void {
  const { id } = Competition.userFixture(league)!;
  const batch = Competition.currentBatch(league)!;
  const register = shell.app.data()!;
  const result = Competition.quickMatch(register, league.user, opponentOf(league)!, {
    formations: leagueFormations(register, league),
    seed: hashText(`${league.seed}:${id}:u`),
  });
  enterResult(shell, league, id, result);
  showResult(shell, league, batch, result, hub);
}

/** Enters the user's result and has the others play. */
function enterResult(
  shell: Shell,
  league: UserLeague,
  id: string,
  result: Competition.MatchResult,
): void {
  Competition.record(league, id, result);
  playBatch(shell, league);
}

/** Shows how everybody did who played in that batch. */
function showResult(
  shell: Shell,
  league: UserLeague,
  batch: Competition.Batch,
  result: Competition.MatchResult,
  hub: () => void,
): void {
  const { app, frame } = shell;
  const others = batch.fixtures.filter((fixture) => !Competition.involves(fixture, league.user));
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
