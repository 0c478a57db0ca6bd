import type { CameraMode, NimbraRenderer } from '#arena';
import type { TolvarBroadcast } from '#broadcast';
import type { Register, TeamRegister } from '#clubs';
import type { ArenaResult, MatchContext } from '#competition';
import type { Pair } from '#engine';
import type { GamePlan } from '../plan/index.ts';
import type { SessionMode, VelboCareerInfo } from '../session/index.ts';
import type { MatchSession, SessionView } from '../session/matchSession.ts';
import type { AfterPlay } from './afterPlay.ts';
import type { Controls } from './controls.ts';
import type { Legend } from './controlsHud.ts';
import type { Direction } from './direction.ts';
import type { FrameClock } from './frameClock.ts';
import type { Hud } from './hud.ts';
import type { PhotoAlbum } from './matchPhotos.ts';
import type { GoalReplay, Recording } from './recording.ts';
import type { VelboSettings } from './settings.ts';

/** A match as whoever starts it wants it; its clubs are those that the arena was prepared for. */
export interface MatchStartOptions {
  /** Anything but "play" and "watch" is "coach". */
  mode?: string;
  /** Drawn when absent. */
  seed?: number;
  /** Clubs to play from instead of the loaded ones. */
  data?: Register | null;
  /** Card types; the person's club comes first. */
  cards?: readonly (string | null)[] | null;
  plan?: GamePlan | null;
  opponentPlan?: GamePlan | null;
  career?: VelboCareerInfo | null;
  context?: MatchContext | null;
  /** The moment that the match is decided, and once the person has seen how it ended. */
  onResult?: (result: ArenaResult) => void;
  onEnd?: (result: ArenaResult) => void;
}

/** What the screen tells others, by kind. */
export interface VelboAppEvents {
  settings: VelboSettings;
  /** The match is paused now, or goes on. */
  pause: boolean;
  start: { mode: SessionMode; teams: Pair<string>; context: MatchContext | null };
  stop: undefined;
  end: ArenaResult;
  error: unknown;
  'replay-ready': undefined;
  camera: CameraMode;
  'coach-open': undefined;
  /** `silent`: nobody asked, the window lost the focus. */
  'menu-request': { silent: true } | undefined;
}
export type VelboAppEvent = {
  [Kind in keyof VelboAppEvents]: [kind: Kind, detail: VelboAppEvents[Kind]];
}[keyof VelboAppEvents];
export type Listener = (...event: VelboAppEvent) => void;

/** What is built for a pairing and stands until another is prepared. */
export interface Arena {
  pair: Pair<string>;
  /** The pairing's clubs, when they are not the loaded ones. */
  custom: Register | null;
  canvas: HTMLCanvasElement;
  renderer: NimbraRenderer;
  overlay: TolvarBroadcast | undefined;
  /** Everything is loaded: matches may be played. */
  ready: boolean;
  /** The match behind the menus; it stands still. */
  preview: MatchSession;
}

/** The match on screen, from its start until it is stopped or another begins. */
export interface MatchOnScreen {
  session: MatchSession;
  mode: SessionMode;
  options: MatchStartOptions;
  /** Where its next events begin. */
  cursor: number;
  /** The same for the arena, which misses what happens while it shows a replay. */
  drawnEvents: number;
  /** Its last view, and the last one of an earlier step. */
  latest: SessionView | null;
  earlier: SessionView | null;
  /** It has a result. */
  ended: boolean;
  /** Ends the closing scene, while that is shown. */
  close: (() => void) | null;
  /** It is played to its end without being shown. */
  simulating: boolean;
  /** Elapsed match seconds before which the settings are not sent again. */
  settingsDue: number;
  recording: Recording;
  /** Its last goal. */
  replay: GoalReplay | null;
  after: AfterPlay;
  photos: PhotoAlbum;
}

/** The one place where a match meets the page. */
export interface MatchScreen {
  /** The match's part of the page. */
  readonly host: HTMLElement;
  /** The clubs, once they are loaded, and their loading. */
  register: TeamRegister | null;
  loading: Promise<TeamRegister> | null;
  arena: Arena | null;
  match: MatchOnScreen | null;
  /** Of the last match, for one more. */
  lastOptions: MatchStartOptions | null;
  /** How many pairings were asked for; the last one wins. */
  preparations: number;
  camera: CameraMode;
  readonly settings: VelboSettings;
  readonly direction: Direction;
  readonly controls: Controls;
  readonly legend: Legend;
  readonly hud: Hud;
  readonly clock: FrameClock;
  readonly listeners: Set<Listener>;
}

/** One listener's failure is not the others'. */
export function emit({ listeners }: MatchScreen, ...event: VelboAppEvent): void {
  for (const listener of listeners) {
    try {
      listener(...event);
    } catch (error) {
      console.error(error);
    }
  }
}
