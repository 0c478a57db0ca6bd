import { type RandomSource, randomSource } from '#common';
import { BallState } from './ball.ts';
import type { Claim, LastPass, PassPlan, PossessionMemory } from './claims.ts';
import type { ControlInput, LoggedCommand, LoggedInput } from './commands.ts';
import type { MatchEvent } from './events.ts';
import type { Generation } from './generation.ts';
import type {
  FieldSub,
  Format,
  KeeperSubState,
  RotationRequest,
  Selection,
  TeamRecord,
} from './lineUp.ts';
import type { Assist, Mode } from './options.ts';
import type { Difficulty } from './params/index.ts';
import type { DiceValue, Phase, Stage } from './phases.ts';
import type { PlayerRecord } from './player.ts';
import type { DeadBall, DropContext, RestartKind } from './restarts.ts';
import type { Sanction } from './sanctions.ts';
import type { FreeKickState, SetPieceRestore, SetPieceState } from './setPieces.ts';
import type { Conclusion, Shootout } from './shootout.ts';
import type { Pair, Side } from './sides.ts';
import { emptyTeamStats, type TeamStats } from './stats.ts';
import type { HandCard, Mentality, TeamSpec } from './teamSpec.ts';

/** Of the engine, written into every snapshot; and of the league's rules that it follows. */
export const VERSION = 'velbo-nimbra-v4';
export const RULES_VERSION = 'RG-2026-02-25';

/**
 * One match as plain data, each field with its value before the whistle; the rules are functions
 * over it. "Elapsed" counts real seconds of play and pauses, "regulation" the official clock.
 */
export class Match {
  /** Who plays it: no data, so that no copy of the match holds it. */
  declare readonly generation: Generation;
  version: string = VERSION;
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
  /** The same in all its formats together: the match's own clock stands still meanwhile. */
  mbPlayed = 0;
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
  /** The next restart is a pass to the taker's nearest mate. */
  restartAuto = false;
  restartKind: RestartKind | null = null;
  restartTeam: Side | null = null;
  /** Each side's first man for the ball, in the last step of play. */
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
  /** Regulation seconds played, those of the MatchBall included. */
  mentalityCooldownUntil: Pair<number> = [0, 0];
  mentalityCpuNextAt: Pair<number> = [0, 0];
  mentalityPending: Pair<Mentality | null> = [null, null];
  fieldSub: Pair<FieldSub | null> = [null, null];
  /** Regulation seconds. */
  nextRotationAt: Pair<number | null> = [null, null];
  rotationPending: RotationRequest | null = null;
}
