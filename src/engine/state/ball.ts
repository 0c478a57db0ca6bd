import { CX, CY } from './field.ts';

/** Spins in rad/s. */
export interface Spin {
  /** Positive makes the ball dip. */
  top: number;
  /** Positive bends the flight to the left of its travel. */
  side: number;
}

export class BallState {
  x = CX;
  y = CY;
  /** Height of its base above the floor. */
  z = 0;
  vx = 0;
  vy = 0;
  vz = 0;
  spin: Spin = { top: 0, side: 0 };
  /** Athlete in possession. */
  owner: string | null = null;
  /** Last athlete to touch it. */
  last: string | null = null;
  /** Seconds during which nobody may touch it. */
  lock = 0;
  /** A shot is travelling. */
  shot = false;
  /** Kind of the kick that last released it. */
  kick: string | null = null;
}
