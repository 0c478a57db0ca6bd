import { attempt } from '#common';
import { loadingScreen } from '#look';
import { confirmBox } from './boxes.ts';
import { pauseScreen } from './pauseScreen.ts';
import { matchGoesOn, type Shell } from './shell.ts';

/** Holds the match on screen and asks what to do with it. */
export function openPause(shell: Shell, settings: () => void): void {
  const { app, frame, pending } = shell;
  if (!pending || !matchGoesOn(shell)) return;
  const reopen = () => openPause(shell, settings);
  const resume = () => {
    frame.hide();
    app.resume();
  };
  const quit = () => {
    shell.pending = null;
    app.stop();
    frame.hide();
    pending.onQuit();
  };
  const restart = () => {
    frame.hide();
    app.restart();
  };
  /** The coach's panel lies over all that the shell shows. */
  const uncovered = (act: () => void) => () => {
    attempt('CoachPanel', (panel) => panel.close());
    act();
  };
  const ask = (question: Parameters<typeof confirmBox>[0], confirm: () => void) =>
    uncovered(() => frame.show('confirm', confirmBox(question, confirm, reopen), reopen));

  app.pause();
  frame.show(
    'pause',
    pauseScreen(app, pending, {
      resume,
      coach() {
        resume();
        attempt('CoachPanel', (panel) => panel.openPanel());
      },
      replay: uncovered(() => {
        frame.hide();
        app.replay();
      }),
      settings: uncovered(settings),
      restart: ask(RESTART, restart),
      simulateRest: ask(SIMULATE, () => simulateRest(shell, reopen)),
      quit: ask(pending.context.kind === 'tryout' ? QUIT_TRYOUT : QUIT, quit),
      redraw: reopen,
    }),
    resume,
  );
}

const SIMULATE = {
  title: 'Simular o restante?',
  text: 'A partida continua sem a tela, do placar de agora até o fim.',
  ok: 'Simular',
};
const RESTART = {
  title: 'Recomeçar a partida?',
  text: 'O placar de agora se perde.',
  ok: 'Recomeçar',
};
const QUIT = {
  title: 'Sair da partida?',
  text: 'O amistoso termina sem resultado.',
  ok: 'Sair',
};
const QUIT_TRYOUT = {
  title: 'Sair do Try-out?',
  text: 'A partida fica para simular depois.',
  ok: 'Sair',
};

/** Plays the match to its end off screen; its result then opens the next screen. */
async function simulateRest(shell: Shell, reopen: () => void): Promise<void> {
  const showProgress = (share: number) =>
    shell.frame.show('sim', loadingScreen(share, 'Simulando o restante'));
  showProgress(0);
  try {
    await shell.app.finishFast(showProgress);
  } finally {
    // It may have come to no end.
    reopen();
  }
}
