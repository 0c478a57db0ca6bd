import type { CeremonyMoment } from '#broadcast';
import type { EventOf } from '#engine';
import type { SessionView } from '../session/matchSession.ts';
import { viewBetween } from './between.ts';
import { cut } from './camera.ts';
import { emit, type MatchOnScreen, type MatchScreen } from './matchScreen.ts';
import { eventsBetween, frameAt, goalReplay, type ReplayFrame, record } from './recording.ts';
import { heroOf } from './scorer.ts';

/** Seconds that a ball has to come to lie in the net; the match's own pause is hardly longer. */
const IN_NET = 1.2;
/** Seconds for which the scorer is looked at. */
const CHEERS = 2.4;

/**
 * What is shown once play has stopped. The engine pauses for a moment only; after a goal the screen makes
 * more of it:
 * 1. The match goes on until the ball lies in the net (`goal`).
 * 2. It waits while the scorer is looked at (`cheer`).
 * 3. It waits on while the director shows the goal again, for as long as its recording lasts.
 * Then comes the restart or, after the last goal, the closing scene: only now does the match count as over.
 */
export interface AfterPlay {
  /** One whose ball still rolls in the net. */
  goal: EventOf<'goal'> | null;
  /** Seconds that are left of it, and whether there is a replay to follow. */
  cheer: { left: number; encore: boolean } | null;
  /** Place of the replay's frame that was drawn last; −1 before the first. */
  replayed: number;
  /** Id of whoever had the last moment of his own; the closing scene is his as well. */
  hero: string | null;
  /** Ids of a kick's taker and the keeper whom he is alone with, until play goes on. */
  duel: readonly string[] | null;
  /** Seconds for which the engine has left the ball where an attempt or the match has ended. */
  idle: number;
}

export const noAfterPlay = (): AfterPlay => ({
  goal: null,
  cheer: null,
  replayed: -1,
  hero: null,
  duel: null,
  idle: 0,
});

/** Shows no more of it: a match's result is known, or is found out unseen. */
export function endShow({ direction }: MatchScreen, match: MatchOnScreen): void {
  match.after = noAfterPlay();
  direction.reset();
}

/** The match waits for what is presented, or for whoever has scored. */
export const waits = ({ direction, match }: MatchScreen): boolean =>
  direction.holding || Boolean(match?.after.cheer);

/** Or it is about to: nobody's order comes between a goal and its replay. */
export const isOnShow = (s: MatchScreen): boolean => waits(s) || Boolean(s.match?.after.goal);

/** Whose moment it is. */
export const heroNow = ({ after }: MatchOnScreen, view: SessionView): string | null =>
  after.cheer || view.finished ? after.hero : null;

/** Keeps what was played in this frame, and begins with what is shown after it. */
export function followPlay(s: MatchScreen, match: MatchOnScreen, frame: ReplayFrame): void {
  const { after } = match;
  if (!frame.view.paused && !waits(s)) lookOn(s, match, frame);
  frame.view.finished &&= !after.goal && !after.cheer;
}

function lookOn(s: MatchScreen, match: MatchOnScreen, { view, events }: ReplayFrame): void {
  const { after, recording } = match;
  record(recording, view, events);
  const end = events.find((event) => event.kind === 'finished');
  if (end) after.hero = heroOf(view, end);
  after.goal = events.find((event) => event.kind === 'goal') ?? after.goal;
  const { goal } = after;
  if (goal && view.elapsed - goal.at >= IN_NET) lookAtScorer(s, match, view, goal);
}

/** His goal can be shown again from now on. */
function lookAtScorer(
  s: MatchScreen,
  match: MatchOnScreen,
  view: ReplayFrame['view'],
  goal: EventOf<'goal'>,
): void {
  const { after } = match;
  after.goal = null;
  const replay = goalReplay(match.recording, view, [goal]);
  if (replay) {
    match.replay = replay;
    emit(s, 'replay-ready', undefined);
  }
  after.cheer = { left: CHEERS, encore: replay !== null };
  after.hero = heroOf(view, goal);
  cut(s);
}

/** Once its scorer has been seen a goal is shown again. */
export function cheerOn(s: MatchScreen, match: MatchOnScreen, seconds: number): void {
  const { cheer } = match.after;
  if (!cheer) return;
  cheer.left -= seconds;
  if (cheer.left > 0) return;
  endCheer(s, match);
  if (cheer.encore) startReplay(s, match);
}

/** Of the engine's pause nothing is left then: the next that is seen of the match is its restart. */
function endCheer(s: MatchScreen, { after, session }: MatchOnScreen): void {
  if (!after.cheer) return;
  after.cheer = null;
  while (session.engine.stage === 'goal' && session.stepFixed(1));
  cut(s);
}

/** False when there is no goal to show. */
export function startReplay(s: MatchScreen, match: MatchOnScreen): boolean {
  const { replay, after } = match;
  if (!replay) return false;
  // A goal whose ball still rolls is the last one, and has its turn in a moment.
  if (after.goal) return true;
  endCheer(s, match);
  after.replayed = -1;
  s.direction.showAgain(replay);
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
  const events = eventsBetween(frames, match.after.replayed, shown);
  match.after.replayed = shown;
  const { view } = frames[shown]!;
  const next = frames[shown + 1]?.view;
  const now = frames[0]!.view.elapsed + moment.time;
  return { view: next ? viewBetween(view, next, now) : view, events };
}
