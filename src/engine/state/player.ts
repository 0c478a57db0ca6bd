import type { AttributeField } from '#clubs';
import type {
  CarrierScores,
  ChosenGesture,
  Dribble,
  DribbleError,
  DribbleMove,
  QueuedKick,
  Shield,
  TimedAction,
} from './actions.ts';
import { CX, CY } from './field.ts';
import type {
  BodySave,
  CrossClaim,
  DivePlan,
  KeeperGait,
  KeeperState,
  ShotRead,
} from './keeping.ts';
import type { Point } from './maths.ts';
import type { Side } from './sides.ts';
import { type AthleteStats, emptyStats } from './stats.ts';
import type { HomeSpot, Instruction, PlayerPosition } from './teamSpec.ts';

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

  /** Where he goes before a restart; none while play goes on. */
  place: Point | null = null;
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
  /** Direction in which a carrier wants the next touch, or a keeper his throw. */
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
  /** He went for a loose ball in the last step. */
  sweeping = false;
  /** His and the first attacker's time to a loose ball, and the margin asked. */
  gkTimes: { gk: number; rival: number | null; margem: number } | null = null;
}

/** Attributes of an athlete, 0 to 1; only the fields of his position are present. */
export type AttributeRecord = Partial<Record<AttributeField, number>> & {
  /** Whether the sheet filled every field, some or none. */
  fonte: 'planilha' | 'parcial' | 'legado';
  campos: readonly AttributeField[];
};
