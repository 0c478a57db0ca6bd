import type { PlayerRecord } from './player.ts';
import type { Side } from './sides.ts';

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
