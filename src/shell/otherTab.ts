import { Carreira } from '#carreira';
import { attempt, keysOf } from '#common';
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
  for (const what of keysOf(OVERTAKEN)) {
    if (OVERTAKEN[what](shell) && !shell.unsaved.has(what)) shell[what] = null;
  }
}

/** Ends the game in this tab when another has gone on with it; answers whether it has. */
export function giveWay(shell: Shell, what: Kept): boolean {
  if (!OVERTAKEN[what](shell)) return false;
  const { app, frame, unsaved, career } = shell;
  if (what === 'career' && unsaved.has(what)) {
    // Days that the device has refused are nowhere else: they go on as a career of their own.
    delete career!.saveId;
    return false;
  }
  const texts = ['Vale o que você fez lá.'];
  if (matchGoesOn(shell)) texts.push('A partida daqui não conta mais.');
  if (unsaved.delete(what)) texts.push('O que o aparelho não salvou aqui se perde.');
  shell.pending = null;
  app.stop();
  attempt('CarreiraUI', (career) => career.close());
  const goOn = () => location.reload();
  frame.show('error', errorScreen('Aberto em outra aba', texts.join(' '), 'Continuar aqui', goOn));
  return true;
}

/** A match that can't count any more is not to be played. */
export function callOff(shell: Shell, { context: { kind } }: MatchLaunch): boolean {
  return kind !== 'friendly' && giveWay(shell, kind === 'league' ? kind : 'career');
}

/** Another tab has saved something: the user is told before he goes on here with what counts no more. */
export function lookAround(shell: Shell, menu: () => void): void {
  const { frame, pending } = shell;
  if (frame.screen === 'menu') menu();
  else if (pending) callOff(shell, pending);
  else if (frame.screen === 'hub') giveWay(shell, 'league');
  else if (attempt('CarreiraUI', (career) => career.isOpen())) giveWay(shell, 'career');
}
