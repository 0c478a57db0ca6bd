import type { Pair, Side } from './sides.ts';
import type { Formation, FormatKind, Role } from './teamSpec.ts';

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
