import { type RandomSource, randomSource } from '#common';
import { BallState } from './ball.ts';
import type { EngineCommand } from './commands.ts';
import type { MatchEvent } from './events.ts';
import type { Point } from './maths.ts';
import type { Difficulty } from './params/index.ts';
import type { DiceValue, Phase, Stage } from './phases.ts';
import type { Kick, PlayerRecord } from './player.ts';
import type { Formation, FormatKind, HandCard, Mentality, Role, TeamSpec } from './teamSpec.ts';

export type Side = 0 | 1;
/** One value a side. */
export type Pair<T> = [T, T];
export const SIDES: readonly Side[] = [0, 1];
export const other = (side: Side): Side => (side === 0 ? 1 : 0);

/** "play": the person moves an athlete and decides; "coach": he decides; the others: nobody does. */
export type Mode = 'play' | 'coach' | 'watch' | 'auto' | 'sim';
export type DropContext = 'opening' | 'dice' | 'matchball';
export type RestartKind =
  'SAÍDA DE BOLA' | 'LATERAL' | 'ESCANTEIO' | 'TIRO DE META' | 'ATENDIMENTO' | 'FALTA' | 'PÊNALTI';
export type Conclusion = 'matchball' | 'shootout';

export type AssistMode = 'manual' | 'semi' | 'auto';
export interface Assist {
  pass: AssistMode;
  shot: AssistMode;
}

/** The person's stick, within the unit disc, and his shot button. */
export interface ControlInput {
  x: number;
  y: number;
  charge: boolean;
}
export interface LoggedInput extends ControlInput {
  tick: number;
  /** Number of the last command accepted before it. */
  seq: number;
}

export interface TeamRecord {
  id: string;
  abbr: string;
  name: string;
  formation: Formation | null;
  starters: string[];
  /** Outfielders in the order in which they come on. */
  escalationOrder: string[];
  /** The squad's ids. */
  players: string[];
}

/** A restart's ball that has not moved yet. */
export interface DeadBall extends Point {
  kind: RestartKind;
  /** Elapsed time when it was marked. */
  at: number;
}

export interface Format {
  /** Athletes a side, the keeper included. */
  n: number;
  /** The keeper is on all the time. */
  gk: boolean;
  label: string;
}

export type SelectionKind = FormatKind | 'shootout';
/** Athletes to be chosen before play goes on. */
export interface Selection {
  kind: SelectionKind;
  n: number;
  gk: boolean;
  /** Its number in the match, from 1. */
  serial: number;
  /** Side that chooses; none without a person. */
  team: Side | null;
  /** Proposed choice. */
  ids: string[];
  defaults: Pair<string[]>;
  eligible: string[];
}

export interface ShootoutAttempt {
  team: Side;
  player: string;
  made: boolean;
  /** Seconds it lasted. */
  elapsed: number;
}
export interface Shootout {
  first: Side;
  nextTeam: Side;
  score: Pair<number>;
  taken: Pair<number>;
  history: ShootoutAttempt[];
  /** Takers of the first five attempts. */
  orders: Pair<string[]>;
  /** The attempt in progress, or the last one. */
  team: Side | null;
  taker: string | null;
  elapsed: number;
  touchedKeeper: boolean;
}

export interface LastPass {
  from: string;
  /** Elapsed time when it left the foot. */
  at: number;
  /** Mate who received it. */
  completed: string | null;
}

export interface Claim {
  id: string;
  /** Elapsed time since when he has gone for the ball. */
  since: number;
}
/** Who goes for the ball on one side, in the last physics pass. */
export interface TeamClaims {
  defending: boolean;
  /** Times to the ball by athlete; none for the side that has it. */
  eta: Map<string, number> | null;
  primary: string | null;
  support: string | null;
}
export type ClaimsReading = Pair<TeamClaims>;

export interface ReceivePoint extends Point {
  z: number;
  /** Seconds until the ball is there. */
  t: number;
}
export interface Landing extends Point {
  t: number;
}
/** A pass on its way to its receiver. Seconds count from `rpAt`. */
export interface PassPlan {
  id: string;
  from: string;
  to: string;
  team: Side;
  /** Elapsed time of the release. */
  at: number;
  /** Where it was aimed. */
  tx: number;
  ty: number;
  /** Where they meet. */
  rp: ReceivePoint | null;
  /** Elapsed time of the last reading; −1 before the first. */
  rpAt: number;
  landing: Landing | null;
  onTime: boolean;
  /** The receiver's running time. */
  eta: number | null;
}

/** Which side last had the ball at its feet. */
export interface PossessionMemory {
  team: Side | null;
  since: number;
  /** Elapsed times at which each side last had it. */
  lastAt: Pair<number>;
  /** Tick of the last update. */
  at: number | null;
}

export type ThreatCode =
  | 'SHOT_THREAT'
  | 'OPPONENT_ATTACKING'
  | 'LOOSE_BALL_NEAR_GOAL'
  | 'CROSS_IN_PROGRESS'
  | 'OPPONENT_POSSESSION'
  | 'RECENT_OPPONENT_POSSESSION'
  | 'BALL_TOWARD_GOAL'
  | 'RUNNER_IN_BEHIND'
  | 'BALL_IN_DEFENSIVE_THIRD';
export interface ThreatReading {
  level: 'LOW' | 'MEDIUM' | 'HIGH' | 'CRITICAL';
  /** The level as a number, 0 to 3. */
  n: number;
  reasons: ThreatCode[];
}

/** The keeper comes and goes with possession: one side's change. Times are elapsed times. */
export interface KeeperSubState {
  state: 'IDLE' | 'WAIT_SAFE_WINDOW' | 'GK_EXITING' | 'OUT_EXITING' | 'GK_ENTERING' | 'GK_READY';
  dir: 'out' | 'in' | null;
  since: number;
  requestedAt: number;
  safe: boolean | null;
  reasons: string[];
  threat: ThreatReading | null;
  outId: string | null;
  inId: string | null;
}

export interface Sanction {
  /** Its number, from 1. */
  id: number;
  team: Side;
  player: string;
  /** "secret" is the suspension card. */
  kind: 'yellow' | 'red' | 'secret';
  /** A red from a second yellow. */
  second: boolean;
  minute: number;
  /** Its start waits for 23:00. */
  deferred: boolean;
  /** Regulation seconds of its start and end. */
  applyAt: number;
  until: number;
  applied: boolean;
  resolved: boolean;
  standIn?: StandIn | null;
}
/** Who went in goal for a booked keeper. */
export interface StandIn {
  id: string;
  type: 'bench-gk' | 'outfield';
  /** The outfielder taken off for a bench keeper. */
  benched?: string | null;
}

export type ShotStyle = 'curva' | 'aoLado' | 'rasteira' | 'forte' | 'porCima';
export type KickOption = 'chute' | 'passe' | 'curto' | 'afasta' | 'penalti' | 'toque';
/** States of a free kick or penalty, in their order; a wall only stands at free kicks. */
export type FreeKickPhase =
  | 'FOUL'
  | 'SET_PIECE_SETUP'
  | 'WALL_READY'
  | 'PENALTY_AWARDED'
  | 'KICKER_READY_WAIT'
  | 'KICKER_READY'
  | 'GK_READY'
  | 'KICK_READY'
  | 'PENALTY'
  | 'PLAY_RESUMED';

/** A decided kick that waits for its run-up. */
export interface RunUp extends Kick {
  style: ShotStyle | null;
}

/** A free kick or normal penalty, from the whistle until shortly after the kick. */
export interface FreeKickState {
  id: string;
  team: Side;
  type: 'DIRETO' | 'PENALTI';
  phase: FreeKickPhase;
  /** Seconds since the whistle. */
  t: number;
  /** When each phase and the run-up were first reached. */
  times: Partial<Record<FreeKickPhase | 'RUN_UP', number>>;
  spot: Point;
  /** Distance to the goal, and angle to its axis in degrees. */
  dist: number;
  ang: number;
  context: 'ataque' | 'meio' | 'defesa';
  /** Side of the near post. */
  side: number;
  taker: string;
  fouled: string | null;
  offender: string | null;
  wall: string[];
  slots: Point[];
  /** The defending keeper's place, and the stretch of goal he covers. */
  gk: (Point & { covers?: [number, number] }) | null;
  runSpot: Point;
  short: string | null;
  shortSpot: Point | null;
  minSetup: number;
  /** The person takes it. */
  manual: boolean;
  /** How long the computer's taker has looked. */
  look: number;
  /** Elapsed time since when it may be taken. */
  readyAt: number | null;
  runUp: RunUp | null;
  kicked: boolean;
  kickedAt: number | null;
  option: KickOption | null;
  style: ShotStyle | null;
  /** The wall jumps. */
  jump: boolean;
  /** The wall hid the shot from the keeper. */
  screened?: boolean;
  /** Where a penalty was given, and the mark the ball rolls to. */
  foulAt?: Point;
  ballTo?: Point;
}

export type SetPiecePurpose = 'card-penalty' | 'card-reverso' | 'president';
/** A kick with only its taker and the keeper on the pitch. */
export interface SetPieceState {
  attackingTeam: Side;
  /** From the mark, or run from the middle. */
  kind: 'penalty' | 'shootout';
  taker: string;
  purpose: SetPiecePurpose;
  /** The side that played a reverse penalty. */
  meta: { activator: Side } | null;
  kicked: boolean;
  /** Seconds since it went live. */
  elapsed: number;
  manual: boolean;
  /** Metres from the goal's centre. */
  aim: number;
  runUp: (Point & { speed: number; at: number }) | null;
}
export interface SetPieceRestore {
  activeIds: string[];
  keeperIds?: string[];
  attackingTeam: Side;
}

export type FieldSubReason = 'manual' | 'rotation' | 'rotation-aprovada' | 'phase-plan';
/** A substitution on foot. */
export interface FieldSub {
  outId: string;
  inId: string;
  reason: FieldSubReason;
  /** Elapsed time of the request. */
  since: number;
  role?: Role;
}

export interface RotationRequest {
  team: Side;
  out: string;
  in: string;
  /** Real seconds left to answer. */
  timer: number;
  /** The side's period in regulation seconds. */
  every: number;
}

export interface TeamStats {
  shots: number;
  shotsOnTarget: number;
  passes: number;
  saves: number;
  /** Regulation seconds. */
  possession: number;
}
const emptyTeamStats = (): TeamStats => ({
  shots: 0,
  shotsOnTarget: 0,
  passes: 0,
  saves: 0,
  possession: 0,
});

/** Of the engine, written into every snapshot; and of the league's rules that it follows. */
export const VERSION = 'velbo-nimbra-v4';
export const RULES_VERSION = 'RG-2026-02-25';

/**
 * One match as plain data, each field with its value before the whistle; the rules are functions
 * over it. "Elapsed" counts real seconds of play and pauses, "regulation" the official clock.
 */
export class Match {
  version = VERSION;
  rulesVersion = RULES_VERSION;

  /** What the match was built with. */
  seed = 37;
  teamSpecs!: Pair<TeamSpec>;
  mode: Mode = 'play';
  userTeam: Side | null = null;
  /** A training start. */
  training: string | null = null;
  /** Regulation seconds a real second. */
  rate = 10;
  lesoesLigadas = false;
  /** Some athlete brings career preparation. */
  preparoLigado = false;
  difficultyInit: Difficulty = 'medio';
  assistInit: Assist = { pass: 'semi', shot: 'semi' };

  rng: RandomSource = randomSource(37);
  players: PlayerRecord[] = [];
  byId = new Map<string, PlayerRecord>();
  teams!: Pair<TeamRecord>;

  /** Fixed steps taken. */
  tick = 0;
  elapsed = 0;
  /** Regulation seconds, 0 to 2160. */
  clock = 0;
  /** False from a drop's countdown until somebody has the ball. */
  clockStarted = false;
  /** The sides have swapped ends. */
  half: 0 | 1 = 0;
  phase: Phase = 'ramp';
  stage: Stage = 'live';
  /** Real seconds left of the stage. */
  timer = 0;
  /** A phase boundary that has been reached and waits. */
  boundary: number | null = null;
  /** Real seconds spent in the interval. */
  intervalWait = 0;
  deadBall: DeadBall | null = null;

  dropContext: DropContext | null = null;
  dropTime = 0;
  /** Nobody may touch a dropped ball before. */
  dropLanded = false;
  /** Sides that won the opening drop and the dice's. */
  firstPossession: Side | null = null;
  dicePossession: Side | null = null;

  score: Pair<number> = [0, 0];
  finished = false;
  winner: Side | null = null;
  conclusion: Conclusion | null = null;
  /** Side that kicks off next. */
  nextKick: Side = 0;

  diceValue: DiceValue | null = null;
  /** 0 to 5. */
  diceFace: number | null = null;
  /** Score that wins the MatchBall. */
  target: number | null = null;
  mbIndex = 0;
  /** Regulation seconds in the MatchBall's format. */
  mbClock = 0;
  /** The next format comes at the next stoppage. */
  pendingReduction = false;
  mbOrder: Pair<string[]> | null = null;

  format: Format = { n: 2, gk: true, label: '1×1 + goleiro' };
  /** Outfielders of a reduced format whose keeper comes and goes. */
  reducedPool: Pair<string[]> | null = null;
  gkSwapAt = -1e9;
  gkSub: Pair<KeeperSubState> | null = null;
  /** Who covers an empty goal. */
  coverId: Pair<string | null> | null = null;
  ctrl: PossessionMemory | null = null;

  selectionSerial = 0;
  selection: Selection | null = null;
  shootout: Shootout | null = null;

  ball = new BallState();
  lastPass: LastPass | null = null;
  restartAuto = false;
  restartKind: RestartKind | null = null;
  restartTeam: Side | null = null;
  /** Each side's first man for the ball, in the last physics pass. */
  claim: Pair<Claim | null> = [null, null];
  passPlan: PassPlan | null = null;

  input: ControlInput = { x: 0, y: 0, charge: false };
  inputLog: LoggedInput[] = [];
  commands: LoggedCommand[] = [];
  /** Number of the last accepted command. */
  seq = 0;
  rejected = 0;
  /** Athlete whom the person moves. */
  control: string | null = null;
  /** Of a shot, 0 to 1. */
  charge = 0;
  difficulty: Difficulty = 'medio';
  assist: Assist = { pass: 'semi', shot: 'semi' };

  /** The announcement, and the real seconds it stays. */
  event = '';
  eventTime = 0;
  events: MatchEvent[] = [];
  teamStats: Pair<TeamStats> = [emptyTeamStats(), emptyTeamStats()];

  fk: FreeKickState | null = null;
  setPiece: SetPieceState | null = null;
  /** The line-up that a one-off kick froze. */
  _setPieceRestore: SetPieceRestore | null = null;
  /** Who kicks off after a one-off kick without a goal. */
  _setPieceKickoffTeam: Side | null = null;
  sanctions: Sanction[] = [];
  presidentUsed: Pair<boolean> = [false, false];
  presidentOutcome: Pair<'goal' | 'miss' | null> = [null, null];
  /** Regulation second until which a side's goals count double by card. */
  cardDoubleUntil: Pair<number> = [0, 0];
  starPlayer: Pair<string | null> = [null, null];
  hands: Pair<HandCard[]> = [[], []];
  aiCardTimer = 0;
  mentality: Pair<Mentality> = ['equilibrada', 'equilibrada'];
  /** Regulation seconds. */
  mentalityCooldownUntil: Pair<number> = [0, 0];
  mentalityCpuNextAt: Pair<number> = [0, 0];
  mentalityPending: Pair<Mentality | null> = [null, null];
  fieldSub: Pair<FieldSub | null> = [null, null];
  /** Regulation seconds. */
  nextRotationAt: Pair<number | null> = [null, null];
  rotationPending: RotationRequest | null = null;
}

export interface LoggedCommand extends Required<Omit<EngineCommand, 'team'>> {
  seq: number;
  tick: number;
  team: Side | null;
}

/** A contact judged a foul. */
export interface FoulCall {
  /** The carrier who was fouled, and the offender. */
  attacker: PlayerRecord;
  defender: PlayerRecord;
  committed: boolean;
  behind: boolean;
  /** The offender's running speed. */
  speed: number;
  card: 'none' | 'yellow' | 'red';
}

/** How a match is played; everything may be missing. */
export interface EngineOptions {
  seed?: number;
  mode?: Mode;
  userTeam?: Side | null;
  /** Regulation seconds a real second. */
  rate?: number;
  /** In-match injuries, only when exactly true. */
  lesoes?: boolean;
  difficulty?: string;
  assist?: Partial<Assist>;
  /** A training start at 36:00: "shootout", or anything else for the MatchBall. */
  scenario?: string | null;
}
