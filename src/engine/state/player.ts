import type { AttributeField } from '#clubs';
import { CX, CY } from './field.ts';
import type { Side } from './match.ts';
import type { Point } from './maths.ts';
import type { HomeSpot, Instruction, PlayerPosition } from './teamSpec.ts';

/** Attributes of an athlete, 0 to 1; only the fields of his position are present. */
export type AttributeRecord = Partial<Record<AttributeField, number>> & {
  /** Whether the sheet filled every field, some or none. */
  fonte: 'planilha' | 'parcial' | 'legado';
  campos: readonly AttributeField[];
};

/** What an athlete did in this match. */
export interface AthleteStats {
  gols: number;
  assistencias: number;
  finalizacoes: number;
  finalizacoesCertas: number;
  passes: number;
  passesCertos: number;
  desarmes: number;
  interceptacoes: number;
  dribles: number;
  driblesCertos: number;
  defesas: number;
  defesasDificeis: number;
  /** Points conceded in goal: a goal worth two counts 2. */
  golsSofridos: number;
  faltasCometidas: number;
  faltasSofridas: number;
  amarelos: number;
  vermelhos: number;
  /** Regulation seconds on the pitch. */
  segundos: number;
}

export const emptyStats = (): AthleteStats => ({
  gols: 0,
  assistencias: 0,
  finalizacoes: 0,
  finalizacoesCertas: 0,
  passes: 0,
  passesCertos: 0,
  desarmes: 0,
  interceptacoes: 0,
  dribles: 0,
  driblesCertos: 0,
  defesas: 0,
  defesasDificeis: 0,
  golsSofridos: 0,
  faltasCometidas: 0,
  faltasSofridas: 0,
  amarelos: 0,
  vermelhos: 0,
  segundos: 0,
});

export type TackleStyle = 'standing' | 'shoulder' | 'slide' | 'poke';
export type BlockStyle = 'leg' | 'slide';

/** A gesture with a contact frame. */
export interface TimedAction {
  /** A new id is a new gesture. */
  id: string;
  kind: 'shoot' | 'pass' | 'tackle' | 'stumble' | 'evade' | 'header' | 'block';
  /** Seconds since it began. */
  elapsed: number;
  duration: number;
  /** When the contact frame comes. */
  contact: number;
  contacted: boolean;
  /** A kick's aim, a tackle's meeting point, a block's place on the shot's line. */
  targetX?: number;
  targetY?: number;
  /** A kick's speed. */
  speed?: number;
  /** A pass's chosen receiver. */
  receiver?: string | null;
  style?: TackleStyle | BlockStyle;
  /** Side of the carrier from which a tackle comes. */
  side?: number;
  /** A tackle's carrier. */
  opponent?: string;
  /** Running speed of a tackle until the contact. */
  approachSpeed?: number;
  /** The ball at the contact. */
  contactX?: number;
  contactY?: number;
  /** Whether a header's duel was won. */
  won?: boolean;
  /** Seconds before a block can meet the ball. */
  react?: number;
}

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

export type KeeperState =
  | 'TRACK'
  | 'SHUFFLE'
  | 'ADVANCE'
  | 'RETREAT'
  | 'CLOSE_ANGLE'
  | 'SET'
  | 'JOCKEY'
  | 'RUSH'
  | 'SWEEP'
  | 'LET_GO'
  | 'PENALTY_WAIT'
  | 'CLAIM'
  | 'READ'
  | 'WATCH'
  | 'STEP'
  | 'BLOCK'
  | 'DIVE'
  | 'DOWN'
  | 'GETUP'
  | 'EXIT'
  | 'ENTER'
  | 'FK_SETUP';

export type KeeperGait =
  | 'GK_SET'
  | 'GK_RECOVER_RUN'
  | 'GK_PIVOT'
  | 'GK_RUSH'
  | 'GK_FORWARD_STEP'
  | 'GK_SHUFFLE_LEFT'
  | 'GK_SHUFFLE_RIGHT'
  | 'GK_DIAGONAL_RETREAT'
  | 'GK_BACKPEDAL'
  | 'GK_DIVE'
  | 'GK_WITH_BALL';

export type DiveClass = 'low' | 'mid' | 'high';

/** How a keeper reads a shot. */
export interface ShotRead {
  /** Where the ball crosses his line: place, seconds from now, on target. */
  goal: { y: number; z: number; t: number; on: boolean } | null;
  /** Where he can meet it, and in how many seconds it is there. */
  ix: number;
  iy: number;
  iz: number;
  it: number;
  /** His distance from there; infinite without such a point. */
  d: number;
  aTempo: boolean;
  /** The ball's last toucher and the elapsed time when he read it. */
  last: string | null;
  at: number;
}

/** A dive, fixed at take-off. */
export interface DivePlan {
  id: string;
  /** Elapsed time of the take-off. */
  t0: number;
  /** Where he took off. */
  sx: number;
  sy: number;
  /** Direction. */
  ux: number;
  uy: number;
  /** Flight speed, and his speed along the direction at take-off. */
  vf: number;
  vin: number;
  /** Seconds to the peak. */
  tp: number;
  cls: DiveClass;
  /** Where he means to meet the ball, and in how many seconds it is there. */
  ix: number;
  iy: number;
  iz: number;
  it: number;
  /** How far beyond his body the hands reach at the peak. */
  hand: number;
  /** His facing at take-off. */
  fx: number;
  fy: number;
  saved?: boolean;
}

/** A save with the standing body. */
export interface BodySave {
  id: string;
  t0: number;
  cls: 'mid' | 'high';
}

/** Where a keeper can claim a cross. */
export interface CrossClaim extends Point {
  z: number;
  /** Seconds from `at` until the ball is there. */
  t: number;
  at: number;
  /** His running speed. */
  speed: number;
}

/**
 * One athlete of the match, or a president's avatar. Times count down in seconds unless they are
 * marked as elapsed time.
 */
export class PlayerRecord {
  id = '';
  /** Place in the match's list of athletes. */
  index = 0;
  team: Side = 0;
  teamId = '';
  name = '';
  number = 0;
  pos: PlayerPosition = 'MEI';
  /** Registered keeper. */
  gk = false;
  /** In goal now. */
  keeper = false;
  skill = 0.5;
  attrs: AttributeRecord | null = null;
  starter = false;
  personId: string | null = null;
  /** Medically able to play. */
  apto = true;
  /** Just back from an injury. */
  emRetorno = false;
  /** The avatar of a president. */
  president = false;
  /** Difficulty: factors of the computer's club, none for others. */
  diffMult: number | null = null;
  thinkMult: number | null = null;

  /** Condition and readiness on arrival, 0 to 1; never rewritten. */
  cond0 = 1;
  pront = 0.5;
  /** Gained in this match, 0 to 1. */
  fadiga = 0;
  lesionado = false;
  /** Exposure so far, and the exposure at which he is injured. */
  expoLesao = 0;
  limiarLesao = Number.MAX_VALUE;

  /** Spot of his registered position, as fractions of length and width. */
  hx = 0.43;
  hy = 0.5;
  /** Spots from his side's plan. */
  homeWith: HomeSpot | null = null;
  homeWithout: HomeSpot | null = null;
  instr: Instruction | null = null;

  x = CX;
  y = CY;
  vx = 0;
  vy = 0;
  /** Facing, a unit vector. */
  fx = 1;
  fy = 0;
  /** On the pitch now. */
  active = false;
  /** Before he may touch the ball or act again. */
  cool = 0;
  /** Before his next challenge or skill move. */
  tackle = 0;
  /** Before he challenges the same carrier again. */
  rechallenge = 0;
  /** Left in a burst. */
  dash = 0;
  /** Since he won the ball. */
  carry = 0;
  /** Before he decides again. */
  think = 0;
  individualGoals = 0;
  yellows = 0;
  sentOff = false;
  /** Regulation second at which a suspension ends. */
  suspendedUntil: number | null = null;
  stats: AthleteStats = emptyStats();

  /** Off the pitch: waiting beside the substitution zone, or walking to the bench. */
  transit: 'wait' | 'out' | null = null;
  /** Walking off. */
  subOut = false;
  /** A keeper on his way back to goal. */
  entering = false;
  /** Takes part in a substitution on foot. */
  fieldSub = false;
  /** While it lasts he may stand on the touchline's strip. */
  justIn = 0;

  action: TimedAction | null = null;
  kickQueue: QueuedKick | null = null;
  dribble: Dribble | null = null;
  shield: Shield | null = null;
  dribbleErr: DribbleError | null = null;
  move: DribbleMove | null = null;
  gesture: ChosenGesture | null = null;
  forceTackle: 'standing' | 'slide' | null = null;
  /** Elapsed time until which a call makes him press. */
  pressUntil = 0;
  /** Why his next shot is taken. */
  portaChute: string | null = null;

  /** What he is doing, for the debug overlay. */
  intent = '';
  /** Time to the ball in his side's claims. */
  eta: number | null = null;
  /** Where he runs to. */
  tgtX = 0;
  tgtY = 0;
  /** Direction in which a carrier wants the next touch. */
  wantX = 0;
  wantY = 0;
  /** Goes for the ball or its carrier. */
  chasing = false;
  covering = false;
  scores: CarrierScores | null = null;
  /** Elapsed time until which a clear chance holds off a pass under pressure. */
  chanceAte = 0;
  /** Seconds until a high ball reaches his head. */
  headerSoon: number | null = null;

  /** The rest belongs to whoever keeps goal. */
  gkState: KeeperState | null = null;
  gkLoco: KeeperGait | null = null;
  /** Standing ready for a shot. */
  set = false;
  /** Reaction left after a shot. */
  reaction = 0;
  read: ShotRead | null = null;
  block: BodySave | null = null;
  divePlan: DivePlan | null = null;
  /** Left of a dive, landing included. */
  dive = 0;
  /** Where the last dive meant to meet the ball, and its time to the peak. */
  diveX = 0;
  diveY = 0;
  diveZ = 0;
  diveT = 0;
  /** Left on the ground. */
  down = 0;
  /** The ball is in his hands. */
  holding = false;
  /** Elapsed time at which he began to gather a low ball. */
  gatherAt: number | null = null;
  /** Last evaluation of a cross. */
  crossPlan: { at: number; claim: CrossClaim | null } | null = null;
  /** Seconds until a cross that he claims is there. */
  crossSoon: number | null = null;
  /** He went for a loose ball in the last pass. */
  sweeping = false;
  /** His and the first attacker's time to a loose ball, and the margin asked. */
  gkTimes: { gk: number; rival: number | null; margem: number } | null = null;
}
