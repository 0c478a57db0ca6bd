import type { CeremonyMoment } from '#broadcast';
import type { EventOf } from '#engine';
import { viewBetween } from './between.ts';
import { cut } from './camera.ts';
import { emit, type MatchOnScreen, type MatchScreen } from './matchScreen.ts';
import { eventsBetween, frameAt, goalReplay, type ReplayFrame, record } from './recording.ts';
import { heroOf } from './scorer.ts';

/** Seconds that a ball has to come to lie in the net; the match's own pause is hardly longer. */
const IN_NET = 1.2;
/** Seconds for which the scorer is looked at. */
const CHEERS = 2.4;

/** Keeps what was played in this frame. A goal is looked at until the ball lies, and then its scorer. */
export function followPlay(
  s: MatchScreen,
  match: MatchOnScreen,
  { view, events }: ReplayFrame,
): void {
  if (view.paused || s.direction.holding) return;
  record(match.recording, view, events);
  const end = events.find((event) => event.kind === 'finished');
  if (end) match.hero = heroOf(view, end);
  match.goal = events.find((event) => event.kind === 'goal') ?? match.goal;
  const { goal } = match;
  const rests = view.stage === 'goal' || view.stage === 'finished';
  if (goal && !(rests && view.elapsed - goal.at < IN_NET)) lookAtScorer(s, match, view, goal);
}

/** His goal can be shown again from now on. */
function lookAtScorer(
  s: MatchScreen,
  match: MatchOnScreen,
  view: ReplayFrame['view'],
  goal: EventOf<'goal'>,
): void {
  match.goal = null;
  const replay = goalReplay(match.recording, view, [goal]);
  if (replay) {
    match.replay = replay;
    emit(s, 'replay-ready', undefined);
  }
  // Somebody could not wait to call his president.
  if (view.setPiece) return;
  match.encore = replay !== null;
  match.hero = heroOf(view, goal);
  cut(s);
  s.direction.cheer(CHEERS);
}

/** Once its scorer has been seen a goal is shown again; of the pause after it nothing is left. */
export function endCheer(s: MatchScreen, match: MatchOnScreen): void {
  if (!match.encore || s.direction.cheering) return;
  while (match.session.engine.stage === 'goal' && match.session.stepFixed(1));
  startReplay(s, match);
}

/** False when there is no goal to show. */
export function startReplay(s: MatchScreen, match: MatchOnScreen): boolean {
  const { replay } = match;
  if (!replay) return false;
  s.direction.showAgain(replay);
  match.encore = false;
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
