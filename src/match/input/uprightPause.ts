import { find } from '#common';

/** Whether a match stands still because its phone is held upright, and not by the person's wish. */
let pausedByTurning = false;

/** Pauses the match that a person plays, and asks for a turn, while his phone is held upright. */
export function pauseWhileUpright(): void {
  const hint = document.getElementById('rotate-hint');
  const match = find('VelboApp');
  if (!hint || !match) return;

  const { classList, dataset } = document.body;
  const running = match.inMatch() && !match.ended();
  const upright =
    running &&
    dataset.mode === 'play' &&
    classList.contains('is-playing') &&
    document.documentElement.classList.contains('portrait');
  const menuOpen = classList.contains('shell-open');
  hint.hidden = menuOpen || !upright;
  // Under a menu the match is the menu's to pause; the rule judges anew when it closes.
  if (menuOpen) return;

  if (upright && !match.isPaused()) {
    pausedByTurning = true;
    match.pause();
  } else if (!upright && pausedByTurning) {
    pausedByTurning = false;
    if (running && match.isPaused()) match.resume();
  }
}
