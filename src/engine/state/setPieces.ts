import type { Kick } from './actions.ts';
import type { Point } from './maths.ts';
import type { Side } from './sides.ts';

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

export type KickOption = 'chute' | 'passe' | 'curto' | 'afasta' | 'penalti' | 'toque';

export type ShotStyle = 'curva' | 'aoLado' | 'rasteira' | 'forte' | 'porCima';

/** A decided kick that waits for its run-up. */
export interface RunUp extends Kick {
  style: ShotStyle | null;
}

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

export type SetPiecePurpose = 'card-penalty' | 'card-reverso' | 'president';

export interface SetPieceRestore {
  activeIds: string[];
  keeperIds?: string[];
  attackingTeam: Side;
}
