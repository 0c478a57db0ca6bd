import { assetUrl } from '#clubs';

/** A recording: seconds into the file at which its sound begins, and seconds played from there. */
export interface SoundFile {
  readonly file: string;
  readonly at: number;
  readonly len: number;
}

/** The recordings, in the order in which they are read: the long ones last. */
export const FILES = {
  pass: { file: 'football-pass-sound.mp3', at: 0.115, len: 0.42 },
  kick: { file: 'shot-power.mp3', at: 0.125, len: 1 },
  punt: { file: 'soccer-ball-kick.mp3', at: 0.035, len: 1.1 },
  net: { file: 'football-shot-on-goal-hitting-the-net.mp3', at: 0.015, len: 1.3 },
  post1: { file: 'post-hit-1.mp3', at: 0.475, len: 2.2 },
  post2: { file: 'post-hit-2.mp3', at: 0.71, len: 1.2 },
  whistle: { file: 'whistle-start.mp3', at: 0.83, len: 1.6 },
  whistleEnd: { file: 'whistle-end.mp3', at: 0.32, len: 1.25 },
  crowdGoal: { file: 'crowd-goal.mp3', at: 0, len: 5 },
  applause: { file: 'crowd-applause.mp3', at: 0, len: 3 },
  gasp: { file: 'crowd-gasp-save.mp3', at: 0.14, len: 1.9 },
  cleats: { file: 'cleats-run.mp3', at: 0.03, len: 1 },
  freekick: { file: 'freekick-bounce.mp3', at: 0, len: 2 },
  cutdown: { file: 'cutdown.mp3', at: 0, len: 10.43 },
  goal: { file: 'goal.mp3', at: 0.19, len: 19.19 },
  president: { file: 'penalty-president.mp3', at: 0, len: 51.18 },
} as const satisfies Record<string, SoundFile>;

export type SoundName = keyof typeof FILES;

export const addressOf = (name: SoundName): string => assetUrl(`assets/sounds/${FILES[name].file}`);

/** What happens when in the long recordings, in seconds from the file's start. */
export const CUES = {
  /** Silent up to `lead`; the crowd explodes, roars over a beat and is gone by `end`. */
  goal: { explosion: 0.26, lead: 0.19, bodyEnd: 17, end: 18.6 },
  /** A signal for each second, and a longer one, up to `end`, for the ball's release. */
  cutdown: { beeps: [1.71, 2.72, 3.71, 4.72, 5.72], go: 6.73, end: 8.3 },
  /** Phrases of one `bar` follow each other from `phrase` on; it fades from `outro` to `end`. */
  president: {
    impact: 1.05,
    firstBeat: 1.13,
    beat: 0.5,
    phrase: 1.63,
    bar: 4,
    outro: 47.5,
    end: 49.7,
  },
} as const;
