import {
  athleteNoise,
  type Kick,
  length,
  type Match,
  type PlayerRecord,
  type Point,
  type Spin,
} from '../state/index.ts';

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
  const { from, d, ux, uy } = aimLine(m.ball, x, y);
  return { from, d, ux, uy, x, y, speed, noise };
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

/** The straight way from the ball to where a kick is aimed. */
interface AimLine {
  from: Point;
  /** Its length, and its direction as a unit vector. */
  d: number;
  ux: number;
  uy: number;
}

export function aimLine({ x: fromX, y: fromY }: Point, x: number, y: number): AimLine {
  const dx = x - fromX;
  const dy = y - fromY;
  const d = length(dx, dy) || 1;
  return { from: { x: fromX, y: fromY }, d, ux: dx / d, uy: dy / d };
}

/** How far along the line somebody stands, and how far beside it: negative on its left. */
export const along = ({ from, ux, uy }: AimLine, p: Point): number =>
  (p.x - from.x) * ux + (p.y - from.y) * uy;
export const beside = ({ from, ux, uy }: AimLine, p: Point): number =>
  (p.x - from.x) * uy - (p.y - from.y) * ux;
