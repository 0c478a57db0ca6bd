import type { ViewPlayer } from '#engine';
import type { Placement } from '../events/placement.ts';
import type { HeardMoment, HeardView, Sound } from '../sound.ts';

/** What the sounds of play depend on, as the engine's events tell it. */
interface EventDetails {
  kind?: string;
  /** Change of the ball's speed, and its speed, m/s. */
  impulse?: number;
  speed?: number;
  /** Of the ball, in metres: at a first touch, and at any other. */
  height?: number;
  z?: number;
  style?: unknown;
  catch?: boolean;
  dificil?: boolean;
  /** Of a keeper's dive, and the seconds to its peak. */
  altura?: string;
  pico?: number;
  viaSetPiece?: string;
}

/** What is known of a game event. */
export interface ResponseContext {
  ev: EventDetails;
  view: HeardView | null;
  /** It is shown again. */
  replay: boolean;
  /** The event's place, and its athlete's. */
  g: number;
  pan: number;
  pos: Placement;
  who: ViewPlayer | undefined;
  /** Of a ceremony. */
  kind: string;
  value: HeardMoment['value'];
  cardType: string;
  /** Seconds that the die still rolls. */
  rest: number;
  /** The president's kick went in. */
  made: boolean;
}

/** What a response can count on when nobody says otherwise. */
export const USUAL: ResponseContext = {
  ev: {},
  view: null,
  replay: false,
  g: 1,
  pan: 0,
  pos: { gain: 1, pan: 0 },
  who: undefined,
  kind: '',
  value: null,
  cardType: '',
  rest: 0.9,
  made: false,
};

export type Response = (s: Sound, context: ResponseContext) => void;
