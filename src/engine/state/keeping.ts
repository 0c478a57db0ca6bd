import type { Point } from './maths.ts';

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
