import type { CeremonyMoment } from '#broadcast';
import { viewBetween } from './between.ts';
import { cut } from './camera.ts';
import { eventsBetween, frameAt, goalReplay, type ReplayFrame, record } from './goalReplay.ts';
import { emit, type MatchOnScreen, type MatchScreen } from './matchScreen.ts';

/** Keeps what was played in this frame, and shows a goal again at once. */
export function followPlay(
  s: MatchScreen,
  match: MatchOnScreen,
  { view, events }: ReplayFrame,
): void {
  if (view.paused || s.direction.holding) return;
  record(match.recording, view, events);
  const replay = goalReplay(match.recording, view, events);
  if (!replay) return;
  match.replay = replay;
  startReplay(s, match);
  emit(s, 'replay-ready', undefined);
}

/** False when there is no goal to show. */
export function startReplay(s: MatchScreen, match: MatchOnScreen): boolean {
  const { replay } = match;
  if (!replay) return false;
  s.direction.showAgain(replay);
  match.replayed = -1;
  cut(s);
  return true;
}

/** What is drawn of a replay now; none while the match itself is shown. */
export function replayedFrame(
  match: MatchOnScreen,
  moment: CeremonyMoment | null,
): ReplayFrame | null {
  if (moment?.kind !== 'replay' || !match.replay) return null;
  const { frames } = match.replay;
  const shown = frameAt(frames, moment.time);
  const events = eventsBetween(frames, match.replayed, shown);
  match.replayed = shown;
  const { view } = frames[shown]!;
  const next = frames[shown + 1]?.view;
  const now = frames[0]!.view.elapsed + moment.time;
  return { view: next ? viewBetween(view, next, now) : view, events };
}
