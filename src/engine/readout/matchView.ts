import type {
  Assist,
  AttributeRecord,
  BallState,
  BlockStyle,
  Conclusion,
  DiceValue,
  Difficulty,
  DiveClass,
  DropContext,
  FieldSubReason,
  Format,
  Formation,
  FreeKickState,
  Gesture,
  HandCard,
  Instruction,
  KeeperSubState,
  Match,
  Mentality,
  Mode,
  Pair,
  PassPlan,
  Phase,
  PlayerPosition,
  PlayerRecord,
  PlayState,
  Point,
  PresidentSpec,
  RestartKind,
  Sanction,
  SecretCardType,
  Selection,
  SetPieceState,
  Shootout,
  Side,
  Stage,
  TackleStyle,
  TeamStats,
  TeamStyle,
  ThreatReading,
  TimedAction,
} from '../state/index.ts';

/** An athlete as the screen sees him. Metres, seconds, m/s. */
export interface ViewPlayer {
  id: string;
  team: Side;
  name: string;
  number: number;
  pos: PlayerPosition;
  gk: boolean;
  /** In goal now. */
  keeper: boolean;
  active: boolean;
  x: number;
  y: number;
  vx: number;
  vy: number;
  fx: number;
  fy: number;
  /** Left of a burst, and of a dive. */
  dash: number;
  dive: number;
  skill: number;
  president: boolean;
  action: ViewAction | null;
  dribble: PlayerRecord['dribble'];
  shield: PlayerRecord['shield'];
  move: PlayerRecord['move'];
  diveZ: number;
  diveY: number;
  diveT: number;
  headerSoon: number | null;
  intent: string;
  eta: number | null;
  down: number;
  holding: boolean;
  crossSoon: number | null;
  transit: PlayerRecord['transit'];
  subOut: boolean;
  entering: boolean;
  /** The next four, keepers only. */
  gkState?: PlayerRecord['gkState'];
  set?: boolean;
  gkMove: KeeperMove | null;
  gkTimes?: PlayerRecord['gkTimes'];
  gkLoco?: PlayerRecord['gkLoco'];
  read: {
    ix: number;
    iy: number;
    iz: number;
    it: number;
    d: number;
    goal: NonNullable<PlayerRecord['read']>['goal'];
  } | null;
  tgtX: number;
  tgtY: number;
  /** Only a man of the free kick's wall: his place in it and his jump. */
  wall?: { slot: number; lift: number };
}

/** A gesture; what only some kinds have may be missing. */
export interface ViewAction extends Gesture {
  kind: TimedAction['kind'];
  style?: TackleStyle | BlockStyle;
  side?: number;
  targetX?: number;
  targetY?: number;
}

export type KeeperMove =
  | {
      kind: 'dive';
      id: string;
      cls: DiveClass;
      ux: number;
      uy: number;
      fx: number;
      fy: number;
      tp: number;
      /** Seconds since it began. */
      age: number;
      ix: number;
      iy: number;
      iz: number;
      hand: number;
    }
  | { kind: 'block'; id: string; cls: 'mid' | 'high'; age: number };

/** A club as its coach sees it. */
export interface CoachView {
  mentality: Mentality;
  /** Regulation seconds until it may change. */
  mentalityReadyIn: number;
  mentalityPending: Mentality | null;
  formation: Formation | null;
  style: TeamStyle | null;
  /** By athlete: zones with and without the ball, and instructions. */
  plan: Record<
    string,
    { with: string | null; without: string | null; instr: Instruction | null } | null
  >;
  rotation: { mode: 'off' | 'aprovar' | 'auto'; minutes: number; nextAt: number | null };
  sub: { out: string; in: string; reason: FieldSubReason } | null;
  subBlock: string | null;
  bench: string[];
  /** Regulation seconds played by athlete. */
  seconds: Record<string, number>;
}

export interface RotationCandidate {
  id: string;
  name: string;
  number: number;
  pos: PlayerPosition;
}

type ThreatView = Pick<ThreatReading, 'level' | 'reasons'>;

/** A copy of the match for whoever shows it. */
export interface MatchView {
  version: string;
  mode: Mode;
  userTeam: Side | null;
  control: string | null;
  rate: number;
  clock: number;
  elapsed: number;
  phase: Phase;
  stage: Stage;
  timer: number;
  half: 0 | 1;
  score: Pair<number>;
  format: Format;
  diceValue: DiceValue | null;
  diceFace: number | null;
  target: number | null;
  /** The pending rotation request as the screen shows it; real seconds. */
  rodizio: {
    team: Side;
    restante: number;
    total: number;
    out: RotationCandidate | null;
    in: RotationCandidate | null;
  } | null;
  mbIndex: number;
  mbClock: number;
  mbLabel: string | null;
  finished: boolean;
  winner: Side | null;
  conclusion: Conclusion | null;
  charge: number;
  announce: { text: string; time: number } | null;
  dropContext: DropContext | null;
  restartKind: RestartKind | null;
  restartTeam: Side | null;
  dir: Pair<1 | -1>;
  teams: Pair<{ id: string; abbr: string; name: string }>;
  players: ViewPlayer[];
  atributos: { esquema: number; escala: number; porAtleta: Record<string, AttributeRecord> };
  ball: BallState;
  selection:
    | (Pick<Selection, 'kind' | 'n' | 'gk' | 'serial' | 'team' | 'ids' | 'eligible'> & {
        needsKeeper: boolean;
      })
    | null;
  shootout: Pick<
    Shootout,
    'team' | 'taker' | 'elapsed' | 'score' | 'taken' | 'history' | 'first'
  > | null;
  ballInPlay: boolean;
  playState: PlayState;
  fk:
    | (Pick<
        FreeKickState,
        | 'phase'
        | 'times'
        | 'type'
        | 'team'
        | 'spot'
        | 'dist'
        | 'ang'
        | 'context'
        | 'taker'
        | 'wall'
        | 'slots'
        | 'gk'
        | 'runSpot'
        | 'short'
        | 'option'
        | 'style'
        | 'kicked'
        | 't'
      > & { restart: 'NORMAL_PENALTY' | 'FREE_KICK'; foulAt: Point | null })
    | null;
  setPiece: Pick<
    SetPieceState,
    'attackingTeam' | 'kind' | 'purpose' | 'taker' | 'elapsed' | 'manual' | 'kicked' | 'aim'
  > | null;
  presidentUsed: Pair<boolean>;
  presidentOutcome: Match['presidentOutcome'];
  cardDoubleUntil: Pair<number>;
  starPlayer: Pair<string | null>;
  /** The stretch in which a card's duration stands still, and the end; regulation seconds. */
  cardWindow: { blockFrom: number; blockTo: number; end: number };
  presidentEligible: Pair<boolean>;
  presidentName: Pair<PresidentSpec['name'] | null>;
  presidents: Pair<string[]>;
  presidentBlock: Pair<'president-used' | 'no-president' | 'time' | 'phase' | null>;
  rotationPending: { team: Side; out: string; in: string; timer: number; total: number } | null;
  coach: Pair<CoachView>;
  /** Eligible targets of the person's cards by type. */
  cardTargets: Record<SecretCardType, string[]> | null;
  caps: Capabilities;
  athleteControl: boolean;
  assist: Assist;
  difficulty: Difficulty;
  aim: AimPreview | null;
  sanctions: Pick<Sanction, 'team' | 'player' | 'kind' | 'until' | 'second'>[];
  secretCardWindowOpen: boolean;
  specialsPhaseOpen: boolean;
  /** `type` is null for a rival's card that is not revealed. */
  hands: Pair<
    (Pick<HandCard, 'id' | 'used' | 'revealed' | 'stolen' | 'as' | 'extra' | 'origem'> & {
      type: SecretCardType | null;
    })[]
  >;
  jokerSteal: boolean;
  teamStats: Pair<TeamStats>;
  gkSub: Pair<
    | (Pick<KeeperSubState, 'state' | 'dir' | 'safe' | 'reasons' | 'outId' | 'inId'> & {
        threat: ThreatView | null;
      })
    | null
  >;
  coverId: Pair<string | null> | null;
  threat: Pair<ThreatView>;
  pass:
    | (Pick<PassPlan, 'from' | 'to' | 'tx' | 'ty' | 'rp' | 'landing' | 'eta' | 'onTime'> & {
        age: number;
      })
    | null;
}

export interface Capabilities {
  mode: Mode;
  /** The person moves athletes now. */
  athletes: boolean;
  /** The person decides for a club. */
  decisions: boolean;
  replay: false;
}

/** Where the person's pass and shot would go now. */
export interface AimPreview {
  pass: { id: string | null; x: number; y: number } | null;
  shot: Point;
  mode: Assist;
}
