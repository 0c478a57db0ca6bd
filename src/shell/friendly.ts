import * as v from 'valibot';
import { store } from '#common';
import type { ArenaResult } from '#competition';
import type { Pair } from '#engine';
import { NimbraSessionConfig } from '#match';
import { type MatchLaunch, playMatch, startMatch } from './launch.ts';
import { resultScreen } from './resultScreen.ts';
import type { Shell } from './shell.ts';
import * as TeamSelect from './teamSelect/index.ts';

const KEY = 'velboNimbra.teams';

const storedPair = v.pipe(
  v.string(),
  v.parseJson(),
  v.strictTuple([v.string(), v.string()]),
  v.check(([home, away]) => home !== away),
);

/** The clubs of the last friendly, or those of the first. */
export function lastFriendly(): Pair<string> {
  const pair = v.safeParse(storedPair, store.get(KEY));
  return pair.success ? pair.output : [...NimbraSessionConfig.TEAM_IDS];
}

/** From the choice of clubs to the result, and round again. */
export function openFriendly(shell: Shell, menu: () => void): void {
  const { app, frame } = shell;
  TeamSelect.open({
    teams: app.data()!.teams,
    current: shell.friendly,
    mode: 'play',
    choice: true,
    onCancel: menu,
    onConfirm({ teams, mode, cards, plan }) {
      shell.friendly = teams;
      store.set(KEY, JSON.stringify(teams));
      const launch: MatchLaunch = {
        teams,
        mode,
        cards,
        plan,
        label: 'Torvane · Amistoso',
        context: { kind: 'friendly' },
        onEnd: (result) => showResult(shell, launch, result, menu),
        onQuit: menu,
      };
      playMatch(shell, launch);
    },
  });
  frame.hide();
}

function showResult(shell: Shell, launch: MatchLaunch, result: ArenaResult, menu: () => void) {
  const { app, frame } = shell;
  const leave = () => {
    app.stop();
    menu();
  };
  const playAgain = () => {
    const { drawRandom } = NimbraSessionConfig;
    frame.hide();
    startMatch(shell, { ...launch, cards: [drawRandom(), drawRandom()] });
  };
  const actions = [
    { label: 'Jogar de novo', run: playAgain, primary: true },
    { label: 'Menu', run: leave },
  ];
  frame.show('result', resultScreen(result, { title: 'Amistoso', actions }), leave);
}
