import { hashText } from '#common';
import type { Fixture, LeagueEdition, MatchResult } from '#competition';
import * as Competition from '#competition';
import { formationsFor } from '../formations.ts';
import { playMatch } from '../launch.ts';
import { resultScreen } from '../resultScreen.ts';
import type { Shell } from '../shell.ts';
import { open } from '../teamSelect/index.ts';
import { batchScreen } from './batchScreen.ts';
import { editionScreen } from './editionScreen.ts';
import { opponentOf } from './gameTab.ts';
import { hubScreen } from './hubScreen.ts';
import { otherGames } from './otherGames.ts';

/** Goes on with the user's League, or has him choose a club for a new one. */
export function openLeague(shell: Shell, menu: () => void): void {
  shell.league ??= Competition.load('league');
  if (shell.league) openHub(shell, shell.league, menu);
  else chooseClub(shell, menu);
}

function chooseClub(shell: Shell, menu: () => void): void {
  open({
    teams: shell.app.data()!.teams,
    current: shell.friendly,
    mode: 'play',
    single: true,
    title: 'Seu clube na Liga',
    cta: 'Jogar com o ',
    onCancel: menu,
    onConfirm: ({ teams: [user] }) => beginSeason(shell, { user }, menu),
  });
  shell.frame.hide();
}

function beginSeason(shell: Shell, options: Competition.EditionOptions, menu: () => void): void {
  shell.league = Competition.newLeague(shell.app.data()!, options);
  keep(shell, shell.league);
  openHub(shell, shell.league, menu);
}

/** A full device costs the League its future, not its present. */
function keep({ frame }: Shell, league: LeagueEdition): void {
  if (!Competition.save('league', league)) {
    frame.notify('Não deu para salvar', 'Espaço do aparelho cheio');
  }
}

/** The League's central screen; a finished season shows how it ended. */
function openHub(shell: Shell, league: LeagueEdition, menu: () => void): void {
  const { app, frame } = shell;
  if (league.stage === 'finished') {
    const { user, season } = league;
    const nextSeason = () => beginSeason(shell, { user, season: season + 1 }, menu);
    const champion = app.teamRow(league.champion!)?.name ?? league.champion!;
    frame.show('edition', editionScreen(league, champion, { menu, nextSeason }), menu);
    return;
  }
  const reopen = () => openHub(shell, league, menu);
  frame.show(
    'hub',
    hubScreen(league, shell.hub, {
      menu,
      look(view) {
        Object.assign(shell.hub, view);
        reopen();
      },
      play: () => playGame(shell, league, 'play', reopen),
      coach: () => playGame(shell, league, 'coach', reopen),
      simulate: () => simulateGame(shell, league, reopen),
      simulateBatch() {
        const { label, fixtures } = Competition.currentBatch(league)!;
        finishBatch(shell, league);
        frame.show('batch', batchScreen(label, fixtures, league.user, reopen), reopen);
      },
    }),
    menu,
  );
}

function playGame(shell: Shell, league: LeagueEdition, mode: 'play' | 'coach', hub: () => void) {
  const { app, frame } = shell;
  const fixture = Competition.userFixture(league)!;
  const { label } = Competition.currentBatch(league)!;
  const user = league.user!;
  open({
    teams: app.data()!.teams,
    fixed: [user, opponentOf(fixture, user)],
    mode,
    label,
    title: 'Pré-jogo',
    onCancel: hub,
    onConfirm(selection) {
      playMatch(shell, {
        ...selection,
        label: `Liga · ${label}`,
        context: { kind: 'league', fixture: fixture.id },
        onEnd: (result) => finishGame(shell, league, fixture, result, hub),
        onQuit: hub,
      });
    },
  });
  frame.hide();
}

function simulateGame(shell: Shell, league: LeagueEdition, hub: () => void): void {
  const fixture = Competition.userFixture(league)!;
  const user = league.user!;
  const result = Competition.quickMatch(shell.app.data()!, user, opponentOf(fixture, user), {
    formations: formationsFor(shell, league),
    seed: hashText(`${league.seed}:${fixture.id}:u`),
  });
  finishGame(shell, league, fixture, result, hub);
}

/** Enters the user's result, has the others play and shows how everybody did. */
function finishGame(
  shell: Shell,
  league: LeagueEdition,
  { id }: Fixture,
  result: MatchResult,
  hub: () => void,
): void {
  const { app, frame } = shell;
  const { label, fixtures } = Competition.currentBatch(league)!;
  Competition.record(league, id, result);
  finishBatch(shell, league);
  const leave = () => {
    if (app.inMatch()) app.stop();
    hub();
  };
  frame.show(
    'result',
    resultScreen(result, {
      title: label,
      beside: otherGames(league, fixtures, id),
      actions: [{ label: 'Continuar', run: leave, primary: true }],
    }),
    leave,
  );
}

function finishBatch(shell: Shell, league: LeagueEdition): void {
  Competition.simulateBatch(shell.app.data()!, league, {
    formations: formationsFor(shell, league),
  });
  keep(shell, league);
}
