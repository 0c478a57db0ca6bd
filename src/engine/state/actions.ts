import type { Point } from './maths.ts';

export type TackleStyle = 'standing' | 'shoulder' | 'slide' | 'poke';

export type BlockStyle = 'leg' | 'slide';

/** What all gestures have. */
export interface Gesture {
  /** A new id is a new gesture. */
  id: string;
  /** Seconds since it began. */
  elapsed: number;
  duration: number;
  /** When the contact frame comes. */
  contact: number;
  contacted: boolean;
  /** The ball at the contact. */
  contactX?: number;
  contactY?: number;
}

/** One that goes to a place: a kick's aim, a tackle's meeting point, a spot on a shot's line. */
interface AimedGesture extends Gesture {
  targetX: number;
  targetY: number;
}

export interface KickAction extends AimedGesture {
  kind: 'shoot' | 'pass';
  speed: number;
  /** A pass's chosen receiver. */
  receiver: string | null;
}

export interface TackleAction extends AimedGesture {
  kind: 'tackle';
  style: TackleStyle;
  /** Side of the carrier from which it comes. */
  side: number;
  /** The carrier. */
  opponent: string;
  /** Running speed until the contact. */
  approachSpeed: number;
}

export interface BlockAction extends AimedGesture {
  kind: 'block';
  style: BlockStyle;
  /** Seconds before it can meet the ball. */
  react: number;
}

interface HeaderAction extends Gesture {
  kind: 'header';
  /** Whether its duel was won. */
  won: boolean;
}

/** What a tackle leaves its carrier with. */
interface TackledAction extends Gesture {
  kind: 'stumble' | 'evade';
}

/** A gesture with a contact frame. */
export type TimedAction = KickAction | TackleAction | BlockAction | HeaderAction | TackledAction;

export const isKick = (action: TimedAction | null): action is KickAction =>
  action?.kind === 'shoot' || action?.kind === 'pass';

/** Where an athlete wants to send the ball. */
export interface Kick extends Point {
  speed: number;
  /** At goal; a pass otherwise. */
  shot: boolean;
  /** A pass's chosen receiver. */
  receiver?: string | null;
}

/** A kick that waits until the athlete reaches the ball. */
export interface QueuedKick extends Kick {
  /** Elapsed time at which it lapses. */
  until: number;
}

/** The carrier's rhythm of touches. */
export interface Dribble {
  /** Share of the interval since the last touch; a touch is due at 1. */
  phase: number;
  /** Foot of the last touch, +1 or −1. */
  foot: number;
  touches: number;
  /** Seconds between touches. */
  interval: number;
  /** Seconds left in which a first touch settles. */
  settle: number;
  /** The carrier at his last carry step, and its tick. */
  px: number;
  py: number;
  pt: number;
}

export const newDribble = (): Dribble => ({
  phase: 0,
  foot: 1,
  touches: 0,
  interval: 0.38,
  settle: 0,
  px: 0,
  py: 0,
  pt: -1,
});

export interface Shield {
  /** An opponent is close. */
  active: boolean;
  by: string | null;
  /** Side of the facing on which he stands: +1 for (−fy, fx), 0 without one. */
  side: number;
  /** When the first of those who are close came. */
  since: number;
}

export type DribbleKind = 'pace' | 'cut' | 'stepover' | 'feint';

export interface DribbleMove {
  id: string;
  kind: DribbleKind;
  side: number;
  /** Elapsed time. */
  at: number;
}

/** A bad touch that waits for the next one. */
export interface DribbleError {
  until: number;
  move: DribbleKind;
  /** Radians by which the touch turns. */
  ang: number;
}

/** A gesture chosen by the person. */
export interface ChosenGesture {
  kind: 'cut' | 'feint' | 'slide';
  until: number;
  /** Direction he leaves in; towards the ball for a slide. */
  x: number;
  y: number;
  /** A feint's pretence: until when, where to, and whether its burst has begun. */
  fakeUntil?: number;
  fx?: number;
  fy?: number;
  burst?: boolean;
}

/** The carrier's last decision, for the debug overlay. */
export interface CarrierScores {
  chute: number;
  passe: number;
  drible: number;
  avança: number;
}
