import './shell.css';
import type { CareerState } from '#carreira';
import { attempt, find } from '#common';
import { errorScreen } from '#look';
import { moveFocus } from './arrowKeys.ts';
import { answerBack } from './back.ts';
import { boot } from './boot.ts';
import { openCareer } from './career/career.ts';
import {
  type CareerMatch,
  careerMatch,
  type TryoutMatch,
  tryoutMatch,
} from './career/careerMatch.ts';
import { storedCareer } from './career/inUse.ts';
import { pickCareerClub } from './career/newCareer.ts';
import { openSaves } from './career/saves.ts';
import { formationsFor } from './formations.ts';
import { Frame } from './frame.ts';
import { lastFriendly, openFriendly } from './friendly.ts';
import { keep, keepRest } from './keep.ts';
import { FIRST_VIEW } from './league/hubScreen.ts';
import { openLeague } from './league/league.ts';
import { storedLeague } from './league/userLeague.ts';
import { menuScreen } from './menuScreen.ts';
import { forgetOvertaken, lookAround } from './otherTab.ts';
import { openPause } from './pause.ts';
import { settingsScreen } from './settingsScreen.ts';
import { matchGoesOn, type Shell } from './shell.ts';

declare module '#common' {
  interface Modules {
    GameShell: GameShell;
  }
}
export type GameShell = ReturnType<typeof createGameShell>;

/** Everything outside a match: boots the game into `host` and leads from screen to screen. */
export function createGameShell(host: HTMLElement) {
  const shell: Shell = {
    frame: new Frame(host),
    app: find('VelboApp')!,
    career: null,
    league: null,
    hub: FIRST_VIEW,
    friendly: lastFriendly(),
    pending: null,
    management: null,
    unsaved: new Set(),
  };
  const { app, frame } = shell;

  function menu(): void {
    forgetOvertaken(shell);
    shell.career ??= storedCareer(shell);
    shell.league ??= storedLeague(app.data()!);
    const exits = {
      career: () => openCareer(shell, menu),
      league: () => openLeague(shell, menu),
      friendly: () => openFriendly(shell, menu),
      saves,
      settings: () => settings(),
    };
    frame.show('menu', menuScreen(shell, exits));
  }
  const saves = () => openSaves(shell, menu);
  function settings(leave: () => void = menu): void {
    frame.show(
      'settings',
      settingsScreen(app.settings, leave, () => settings(leave)),
      leave,
    );
  }
  const pause = () => openPause(shell, () => settings(pause));

  host.addEventListener('click', ({ target }) => {
    if ((target as Element).closest('button')) attempt('VelboAudio', (audio) => audio.ui());
  });
  app.on((...[kind]) => {
    if (kind === 'menu-request' && frame.screen === null) pause();
    if (kind === 'error') {
      const text = 'O 3D deste aparelho foi interrompido.';
      const screen = errorScreen('A arena parou', text, 'Recarregar', () => location.reload());
      frame.show('error', screen);
      // Unseen it would go on, and count.
      shell.pending = null;
      app.stop();
    }
  });
  // Whoever points needs no ring; one left from the keys would go on to the next screen.
  const dropRing = () => document.querySelector<HTMLElement>('button:focus-visible')?.blur();
  addEventListener('pointerdown', dropRing, { capture: true });
  host.addEventListener('keydown', (event) => {
    if (moveFocus(host, event)) event.preventDefault();
  });
  // Another tab has saved something.
  addEventListener('storage', () => lookAround(shell, menu));
  // The browser asks whoever leaves when something is lost with the page.
  addEventListener('beforeunload', (event) => {
    keepRest(shell);
    const plays = matchGoesOn(shell) && shell.pending?.mode !== 'watch';
    // Chrome before 119 heeds nothing else.
    if (plays || shell.unsaved.size > 0) event.returnValue = true;
  });
  answerBack(shell, pause);
  boot(shell, menu);

  return Object.freeze({
    openMenu: menu,
    openSaves: saves,
    openSettings: settings,
    openPause: pause,
    show: frame.show.bind(frame),
    hide: frame.hide.bind(frame),
    formationsFor,
    careerMatch: (match: CareerMatch) => careerMatch(shell, match),
    tryoutMatch: (match: TryoutMatch) => tryoutMatch(shell, match),
    pickCareerClub: () => pickCareerClub(shell, menu),
    /** Whoever changes a career says so here: it is the one in use from then on. */
    keepCareer(career: CareerState) {
      shell.career = career;
      keep(shell, 'career');
    },
    gestao: () => shell.management,
  });
}
