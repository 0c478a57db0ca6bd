import {
  athleteNoise,
  type Kick,
  type Match,
  type PlayerRecord,
  type Spin,
} from '../state/index.ts';
import { type AimLine, aimLine } from './aimLine.ts';

/** How the ball leaves the foot, the head or the hands. */
export interface KickProfile {
  kind: string;
  /** Horizontal and vertical speed. */
  vh: number;
  vz: number;
  /** Height of the contact. */
  z0: number;
  spin: Spin;
  /** Where the ball sets out to. */
  aimX: number;
  aimY: number;
}

/** A kick as it is asked for. */
export interface KickLine extends AimLine {
  /** The aim. */
  x: number;
  y: number;
  speed: number;
  /** This athlete's noise in this tick, 0 to 1: the same for the same `salt`. */
  noise: (salt: number) => number;
}

export function kickLine(m: Match, p: PlayerRecord, { x, y, speed }: Kick): KickLine {
  const noise = (salt: number) => athleteNoise(m.tick, p.index, salt);
  return { ...aimLine(m.ball, x, y), x, y, speed, noise };
}

/** A flat kick at the aim. */
export const flatKick = (kind: string, line: KickLine): KickProfile => ({
  kind,
  vh: line.speed,
  vz: 0,
  z0: 0,
  spin: { top: 0, side: 0 },
  aimX: line.x,
  aimY: line.y,
});
