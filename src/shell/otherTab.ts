import { Carreira } from '#carreira';
import { attempt } from '#common';
import * as Competition from '#competition';
import { errorScreen } from '#look';
import type { Kept } from './keep.ts';
import type { MatchLaunch } from './launch.ts';
import { matchGoesOn, type Shell } from './shell.ts';

/** Whether another tab has gone on with it: what was played last counts. */
const OVERTAKEN: Readonly<Record<Kept, (shell: Shell) => boolean>> = {
  career: ({ career }) => career !== null && Carreira.isOvertaken(career),
  league: ({ league }) => league !== null && Competition.isOvertaken('league'),
};

/** Leaves what another tab has gone on with to be read again, but for what is nowhere else. */
export function forgetOvertaken(shell: Shell): void {
  for (const what of ['career', 'league'] as const) {
    if (OVERTAKEN[what](shell) && !shell.unsaved.has(what)) shell[what] = null;
  }
}

/** Ends the game in this tab when another has gone on with it; answers whether it has. */
export function giveWay(shell: Shell, what: Kept): boolean {
  if (!OVERTAKEN[what](shell)) return false;
  const { app, frame, unsaved } = shell;
  const isNowhereElse = unsaved.delete(what);
  const isLost = isNowhereElse || matchGoesOn(shell);
  const text = `Vale o que você fez lá${isLost ? '; o que só estava aqui se perde' : ''}.`;
  shell.pending = null;
  app.stop();
  attempt('CarreiraUI', (career) => career.close());
  const goOn = () => location.reload();
  frame.show('error', errorScreen('Aberto em outra aba', text, 'Continuar aqui', goOn));
  return true;
}

/** A match that can't count any more is not to be played. */
export function callOff(shell: Shell, { context: { kind } }: MatchLaunch): boolean {
  return kind !== 'friendly' && giveWay(shell, kind === 'league' ? kind : 'career');
}
