import { clubLabel } from '#clubs';
import { attempt } from '#common';
import { endShow, isOnShow } from './afterPlay.ts';
import { speak } from './matchPage.ts';
import { matchResult } from './matchResult.ts';
import { emit, type MatchOnScreen, type MatchScreen } from './matchScreen.ts';

/** Milliseconds between looks at whether the last goal is still being shown. */
const PATIENCE = 100;

/**
 * Hands over the result of a match that the engine has finished. Its closing scene, so many
 * milliseconds after the last goal was shown again, only shows it.
 */
export function endMatch(s: MatchScreen, match: MatchOnScreen, closing: number): void {
  const { session, mode, options, photos } = match;
  const result = {
    ...matchResult(session, { mode, context: options.context ?? null }),
    shots: photos.taken,
  };
  const close = () => {
    if (s.match !== match || !match.close) return;
    match.close = null;
    // Behind the next screen the last goal would go on, and be heard.
    if (isOnShow(s)) endShow(s, match);
    emit(s, 'end', result);
    options.onEnd?.(result);
  };
  attempt('CoachPanel', (panel) => panel.leave());
  match.ended = true;
  match.close = close;
  options.onResult?.(result);
  const winner = clubLabel(result.teams[result.winner]);
  const how = result.shootout ? ' no shootout' : '';
  speak(s, `Fim de jogo. ${winner} venceu${how}.`);
  if (closing === 0) close();
  else closeLater(s, close, closing);
}

/** A goal that is shown again comes first. */
function closeLater(s: MatchScreen, close: () => void, wait: number): void {
  if (isOnShow(s)) setTimeout(closeLater, PATIENCE, s, close, wait);
  else setTimeout(close, wait);
}
