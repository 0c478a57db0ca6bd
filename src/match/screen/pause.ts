import type { PauseReason } from '../session/matchSession.ts';
import { clearInput } from './controls.ts';
import { redraw } from './frameClock.ts';
import { speak } from './matchPage.ts';
import { emit, type MatchScreen } from './matchScreen.ts';

/** Nothing stops a match that is over, or being played to its end unseen. */
export function setPaused(s: MatchScreen, paused: boolean, reason: PauseReason = 'menu'): void {
  const { match } = s;
  if (!match || match.simulating || match.session.finished) return;
  const { session } = match;
  if (session.paused === paused) return;
  clearInput(s);
  if (paused) session.pause(reason);
  else session.resume();
  document.body.classList.toggle('is-paused', paused);
  redraw(s);
  emit(s, 'pause', paused);
  speak(s, paused ? 'Partida pausada.' : 'Partida retomada.');
}

/** The pause key and button: a match that goes on gets the menu, which pauses it. */
export function pauseOrResume(s: MatchScreen): void {
  const { match } = s;
  if (!match || match.ended) return;
  if (match.session.paused) setPaused(s, false);
  else emit(s, 'menu-request', undefined);
}

/** The person looks elsewhere. */
export function leaveFocus(s: MatchScreen): void {
  clearInput(s);
  const { match } = s;
  if (!match || match.simulating || match.session.finished || match.session.paused) return;
  setPaused(s, true, 'blur');
  emit(s, 'menu-request', { silent: true });
}
