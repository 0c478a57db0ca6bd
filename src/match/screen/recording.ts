import type { Drawn } from '#arena';
import { type MatchEvent, OUTCOME_STAGES, type Side, type Stage } from '#engine';
import type { SessionView } from '../session/matchSession.ts';
import { scorerOf } from './scorer.ts';

/** Seconds of play that are kept, by the match's own time, and between two frames. */
const LENGTH = 5;
const INTERVAL = 1 / 30;
/** Steps add up to a hair less than the interval. */
const ROUNDING = 1e-6;
/** A goal after less play than this is not shown again. */
const FEWEST_FRAMES = 11;
/**
 * Everybody has been put in his place for a kick, and then it may be taken: so many seconds of what was
 * before belong to it.
 */
const BEFORE_KICK: Partial<Record<Stage, number>> = {
  'setpiece-ready': 0,
  'shootout-ready': 0,
  'setpiece-live': 0.6,
  'shootout-live': 0.6,
};

export interface ReplayFrame {
  view: Drawn<SessionView>;
  /** What happened since the frame before. */
  events: MatchEvent[];
}

/** The last seconds of play. */
export interface Recording {
  frames: ReplayFrame[];
  /** What happened since the last frame. */
  events: MatchEvent[];
}

/** A goal to be shown again, as the director takes it. */
export interface GoalReplay {
  frames: ReplayFrame[];
  /** In seconds. */
  duration: number;
  goalTeam: Side;
  points: number;
  /** Empty when nobody did. */
  scorer: string;
}

export const newRecording = (): Recording => ({ frames: [], events: [] });

const age = ({ frames }: Recording, now: SessionView, frame: number): number =>
  now.elapsed - (frames.at(frame)?.view.elapsed ?? Number.NEGATIVE_INFINITY);

/**
 * How much of what was before belongs to the play that `stage` begins, in seconds: nothing of a goal or a
 * missed kick, after which everybody is put in his place.
 */
function prelude(last: Stage | undefined, stage: Stage): number | undefined {
  if (last === stage) return undefined;
  const isOver = last && OUTCOME_STAGES.includes(last) && !OUTCOME_STAGES.includes(stage);
  return isOver ? 0 : BEFORE_KICK[stage];
}

function keepFrame(recording: Recording, view: SessionView): void {
  recording.frames.push({ view, events: recording.events });
  recording.events = [];
}

/** Takes down a frame of play. */
export function record(recording: Recording, view: SessionView, events: MatchEvent[]): void {
  const before = prelude(recording.frames.at(-1)?.view.stage, view.stage);
  if (before !== undefined) {
    recording.frames = recording.frames.filter(
      (frame) => view.elapsed - frame.view.elapsed < before,
    );
  }
  recording.events.push(...events);
  if (age(recording, view, -1) >= INTERVAL - ROUNDING) keepFrame(recording, view);
  while (age(recording, view, 0) > LENGTH) recording.frames.shift();
}

/** The play that led to a goal among the new events, up to the ball in the net. */
export function goalReplay(
  recording: Recording,
  view: SessionView,
  events: readonly MatchEvent[],
): GoalReplay | null {
  const goal = events.find((event) => event.kind === 'goal');
  if (!goal || recording.frames.length < FEWEST_FRAMES) return null;
  if (age(recording, view, -1) > 0) keepFrame(recording, view);
  return {
    frames: recording.frames.map((frame) => ({ ...frame, view: { ...frame.view, replay: true } })),
    duration: age(recording, view, 0),
    goalTeam: goal.team,
    points: goal.points,
    scorer: view.players.find((p) => p.id === scorerOf(goal))?.name ?? '',
  };
}

/** The place of the frame that shows a replay after so many seconds. */
export function frameAt(frames: readonly ReplayFrame[], seconds: number): number {
  const start = frames[0]!.view.elapsed;
  return frames.findLastIndex(({ view }) => view.elapsed - start <= seconds);
}

/** What happens in a replay from one frame to another, so that nothing happens twice. */
export const eventsBetween = (
  frames: readonly ReplayFrame[],
  shown: number,
  next: number,
): MatchEvent[] => frames.slice(shown + 1, next + 1).flatMap((frame) => frame.events);
