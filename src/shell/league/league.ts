import * as Competition from '#competition';
import { keep } from '../keep.ts';
import type { Shell } from '../shell.ts';
import * as TeamSelect from '../teamSelect/index.ts';
import { batchScreen } from './batchScreen.ts';
import { editionScreen } from './editionScreen.ts';
import { FIRST_VIEW, type HubView, hubScreen } from './hubScreen.ts';
import { playBatch } from './playBatch.ts';
import { playGame, simulateGame } from './userGame.ts';
import { newLeague, type UserLeague } from './userLeague.ts';

/** Goes on with the user's League, or has him choose a club for a new one. */
export function openLeague(shell: Shell, menu: () => void): void {
  if (shell.league) {
    openHub(shell, shell.league, menu);
    return;
  }
  TeamSelect.open({
    teams: shell.app.data()!.teams,
    current: shell.friendly,
    mode: 'play',
    single: true,
    title: 'Seu clube na Liga',
    cta: 'Jogar com o ',
    onCancel: menu,
    onConfirm: ({ teams: [user] }) => beginSeason(shell, user, 1, menu),
  });
  shell.frame.hide();
}

function beginSeason(shell: Shell, user: string, season: number, menu: () => void): void {
  const league = newLeague(shell.app.data()!, user, season);
  shell.league = league;
  shell.hub = FIRST_VIEW;
  keep(shell, 'league');
  openHub(shell, league, menu);
}

/** The League's central screen, or how its season ended. */
function openHub(shell: Shell, league: UserLeague, menu: () => void): void {
  const { app, frame, hub } = shell;
  const reopen = () => openHub(shell, league, menu);
  if (league.stage === 'finished') {
    const champion = app.teamRow(league.finalOrder![0]!)!;
    const nextSeason = () => beginSeason(shell, league.user, league.season + 1, menu);
    frame.show('edition', editionScreen(league, champion, { menu, nextSeason }), menu);
    return;
  }
  const exits = {
    menu,
    look(view: Partial<HubView>) {
      shell.hub = { ...hub, ...view };
      reopen();
    },
    play: () => playGame(shell, league, 'play', reopen),
    coach: () => playGame(shell, league, 'coach', reopen),
    simulate: () => simulateGame(shell, league, reopen),
    simulateBatch() {
      const batch = Competition.currentBatch(league)!;
      playBatch(shell, league);
      frame.show('batch', batchScreen(batch, reopen), reopen);
    },
  };
  frame.show('hub', hubScreen(league, hub, exits), menu);
}
