import type { MatchView } from '#engine';
import type { SoundName } from './files.ts';
import type { Bus, Graph } from './graph.ts';

/** What the sound reads of a match. */
export type HeardView = Pick<
  MatchView,
  'ball' | 'ballInPlay' | 'elapsed' | 'finished' | 'players' | 'setPiece' | 'stage' | 'timer'
>;

/** A ceremony, or a goal that is shown again. Seconds since it began. */
export interface HeardMoment {
  kind: string;
  time: number;
  /** Tells it from the one before. */
  id?: number | string;
  /** When a card is turned, or a die lies. */
  revealAt?: number;
  /** Of the die. */
  value?: number | null;
  cardType?: string;
}

/** What a sound lasts for. */
export type Owner = 'GOAL_CELEBRATION' | 'PRESIDENT' | 'COUNTDOWN' | 'TOLVAR_MOMENT';
export type TrackName = 'goal' | 'cutdown' | 'president';

/** A long recording, or the voices of a ceremony; it ends with its owner. Times on the graph's clock. */
export interface OwnedSound {
  /** The track's name, or the ceremony's. */
  id: string;
  /** What is heard, for people. */
  audio: string;
  owner: Owner | null;
  /** All of it passes through here. */
  stage: GainNode;
  startedAt: number;
  expectedEnd: number;
  /** Tracks only. */
  source: AudioBufferSourceNode | null;
  /** Seconds into the recording at which it started. */
  offset: number;
  /** When the ball was released, for the countdown. */
  releasedAt: number | null;
}

/** A parameter that glides, and where to. */
export interface Fader {
  readonly param: AudioParam;
  target: number;
}

/** The hall and its crowd, which never stop. */
export interface Crowd {
  /** 0 to 1. */
  intensity: number;
  /** Share of its loudness that owned sounds leave it. */
  duck: number;
  readonly rumble: Fader;
  readonly murmur: Fader;
  /** Overlapping pieces of the crowd's recording: where they enter, how bright and how loud they are. */
  readonly bed: AudioNode;
  readonly brightness: Fader;
  readonly loudness: Fader;
  /** When the next piece on each side is due, on the graph's clock. */
  readonly due: [left: number, middle: number, right: number];
  /** Running feet, once their recording is there. */
  cleats: Fader | null;
}

/** What no match hands on to the next. Deadlines in ms of the page's clock, 0 for none. */
export interface Scene {
  /** The ceremony of the last frame. */
  moment: Pick<HeardMoment, 'id' | 'kind' | 'time'> | null;
  /** Names the ceremony whose cues are being raised. */
  stingerOwner: string | null;
  /** Seconds that the countdown showed last. */
  countdownShown: number | null;
  /** The president's kick has been answered. */
  presReaction: boolean;
  /** The crowd holds its breath. */
  expect: boolean;
  hushUntil: number;
  spikeUntil: number;
}

export const newScene = (): Scene => ({
  moment: null,
  stingerOwner: null,
  countdownShown: null,
  presReaction: false,
  expect: false,
  hushUntil: 0,
  spikeUntil: 0,
});

export interface AudioTraceEntry {
  som: string;
  /** Seconds on the graph's clock. */
  t: number;
  [detail: string]: unknown;
}

/** The arena's sound, from the person's first gesture on. */
export interface Sound {
  readonly graph: Graph;
  /** The recordings that have been read so far. */
  readonly recordings: Partial<Record<SoundName, AudioBuffer>>;
  /** They are being read. */
  reading: boolean;
  /** When each was last started, in ms of the page's clock. */
  readonly lastStarts: Partial<Record<SoundName, number>>;
  readonly crowd: Crowd;
  /** By their ids, in the order in which they started. */
  readonly owned: Map<string, OwnedSound>;
  /** Where the present ceremony's voices go. */
  stinger: { id: string; bus: Bus } | null;
  /** How many long sounds were found without an owner. */
  orphans: number;
  /** When the countdown was last moved, on the graph's clock. */
  cutdownAlignAt: number;
  /** The second post is next. */
  postFlip: boolean;
  scene: Scene;
  /** The drawn ball's height and rise in the last frame. */
  prevBall: { z: number; vz: number } | null;
  readonly trace: AudioTraceEntry[] | null;
}
