import type { Point } from './maths.ts';
import type { Pair, Side } from './sides.ts';

export type ClaimsReading = Pair<TeamClaims>;

/** Who goes for the ball on one side, in the last step of play. */
export interface TeamClaims {
  defending: boolean;
  primary: string | null;
  support: string | null;
}

export interface Claim {
  id: string;
  /** Elapsed time since when he has gone for the ball. */
  since: number;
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

export interface LastPass {
  from: string;
  /** Elapsed time when it left the foot. */
  at: number;
  /** Mate who received it. */
  completed: string | null;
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

export interface ReceivePoint extends Point {
  z: number;
  /** Seconds until the ball is there. */
  t: number;
}

export interface Landing extends Point {
  t: number;
}
