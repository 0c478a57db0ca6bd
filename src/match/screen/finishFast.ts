import { attempt, clamp } from '#common';
import { PHASE_BOUNDARIES } from '#engine';
import { autoDecisions } from '../session/index.ts';
import { endShow } from './afterPlay.ts';
import { clearInput } from './controls.ts';
import { endMatch } from './endMatch.ts';
import { redraw } from './frameClock.ts';
import type { MatchScreen } from './matchScreen.ts';
import { nextTask } from './nextTask.ts';

/** Steps between two turns of the page. */
const BLOCK = 240;
/** Twice as many blocks as the longest matches take. */
const MOST_BLOCKS = 400;

/**
 * Plays the match to its end without showing it; true once there is a result. The computer moves
 * the person's athletes, and nothing pauses it on the way.
 */
export async function finishFast(
  s: MatchScreen,
  progress: (share: number) => void = () => {},
): Promise<boolean> {
  const { match } = s;
  if (!match || match.simulating || match.session.finished) return false;
  const { session } = match;
  const { engine } = session;
  match.simulating = true;
  clearInput(s);
  session.resume();
  endShow(s, match);
  attempt('CoachPanel', (panel) => {
    // What was decided in the pause still counts.
    panel.update(session.getView(), true);
    panel.leave();
  });
  document.body.classList.remove('is-paused');
  attempt('VelboAudio', (audio) => audio.stopAllEventAudio());
  // A selection that waits would refuse the other order.
  autoDecisions(session);
  session.command('coach');
  for (let block = 0; block < MOST_BLOCKS && !session.finished; block++) {
    autoDecisions(session);
    session.stepFixed(BLOCK);
    progress(clamp(engine.clock / PHASE_BOUNDARIES.END, 0, 1));
    await nextTask();
    if (s.match !== match) return false;
  }
  match.simulating = false;
  match.cursor = match.drawnEvents = engine.events.length;
  redraw(s);
  if (session.finished) endMatch(s, match, 0);
  return session.finished;
}
