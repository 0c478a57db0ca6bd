import { clubLabel } from '#clubs';
import { speak } from './matchPage.ts';
import { matchResult } from './matchResult.ts';
import { emit, type MatchOnScreen, type MatchScreen } from './matchScreen.ts';

/** Milliseconds between looks at whether the last goal is still being shown. */
const PATIENCE = 100;
/** Looks at whether the last photo is there; a page that isn't drawn takes none. */
const LOOKS = 20;

/**
 * Fixes the result of a match that the engine has finished, and hands it over once the closing
 * scene has had its milliseconds and the last photo is taken; a goal that is shown again comes first.
 */
export function endMatch(s: MatchScreen, match: MatchOnScreen, closing: number): void {
  const { session, mode, options, photos } = match;
  match.ended = true;
  photos.finalDue = true;
  const result = {
    ...matchResult(session, { mode, context: options.context ?? null }),
    // The list itself: the last photo is yet to come.
    shots: photos.taken,
  };
  let looks = LOOKS;
  const handOver = () => {
    if (s.match !== match) return;
    if (photos.finalDue && looks-- > 0) {
      setTimeout(handOver, PATIENCE);
      return;
    }
    emit(s, 'end', result);
    options.onEnd?.(result);
  };
  const close = () => {
    if (s.match !== match) return;
    if (s.direction.holding) setTimeout(close, PATIENCE);
    else setTimeout(handOver, closing);
  };
  const winner = clubLabel(result.teams[result.winner]);
  const how = result.shootout ? ' no shootout' : '';
  speak(s, `Fim de jogo. ${winner} venceu${how}.`);
  close();
}
