import { athleteNoise, length, type Match, type PlayerRecord, type Spin } from '../state/index.ts';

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
export interface KickLine {
  /** The aim, and its distance from the ball. */
  x: number;
  y: number;
  d: number;
  /** Unit vector from the ball to the aim. */
  ux: number;
  uy: number;
  speed: number;
  /** This athlete's noise in this tick, 0 to 1: the same for the same `salt`. */
  noise: (salt: number) => number;
}

export function kickLine(m: Match, p: PlayerRecord, x: number, y: number, speed: number): KickLine {
  const dx = x - m.ball.x;
  const dy = y - m.ball.y;
  const d = length(dx, dy) || 1;
  const noise = (salt: number) => athleteNoise(m.tick, p.index, salt);
  return { x, y, d, ux: dx / d, uy: dy / d, speed, noise };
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
