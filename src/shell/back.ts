import { attempt } from '#common';
import { isShortcut } from './arrowKeys.ts';
import { closeHelp, helpIsOpen } from './help.ts';
import { matchGoesOn, type Shell } from './shell.ts';
import * as TeamSelect from './teamSelect/index.ts';
import { holdWindow } from './windowBack.ts';

declare global {
  /** The native shell calls it for the device's Back; false leaves Back to the system. */
  var VelboBack: () => boolean;
}

const coachIsOpen = () => attempt('CoachPanel', (panel) => panel.isOpen()) ?? false;
const careerIsOpen = () => attempt('CarreiraUI', (career) => career.isOpen()) ?? false;

/** Takes one step back from whatever lies on top; false when the game has nothing to leave. */
function goBack(shell: Shell, pause: () => void): boolean {
  const { frame } = shell;
  if (helpIsOpen()) {
    closeHelp();
  } else if (coachIsOpen()) {
    attempt('CoachPanel', (panel) => panel.close());
  } else if (TeamSelect.isOpen()) {
    return TeamSelect.back();
  } else if (careerIsOpen()) {
    attempt('CarreiraUI', (career) => career.back());
  } else if (frame.screen === null) {
    if (!matchGoesOn(shell)) return shell.app.skipClosing();
    pause();
  } else if (['menu', 'splash', 'error'].includes(frame.screen)) {
    return false;
  } else {
    frame.back();
  }
  return true;
}

/** The device's Back, the Escape key and the window's Back all mean the same. */
export function answerBack(shell: Shell, pause: () => void): void {
  const back = () => goBack(shell, pause);
  globalThis.VelboBack = back;
  addEventListener('keydown', (event) => {
    // The key that pauses a match also goes on with it.
    const resumes = event.code === 'KeyP' && shell.frame.screen === 'pause' && !isShortcut(event);
    if (event.defaultPrevented || !(event.key === 'Escape' || resumes)) return;
    // These close themselves; a pause may end under an open coach panel.
    if (helpIsOpen() || TeamSelect.isOpen() || (coachIsOpen() && !resumes)) return;
    event.preventDefault();
    // Held down, it would pause and resume in turn.
    if (event.repeat) return;
    if (resumes) shell.frame.back();
    else back();
  });
  holdWindow(back);
}
