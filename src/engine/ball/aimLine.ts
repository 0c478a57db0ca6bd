import { length, type Point } from '../state/index.ts';

/** The straight way from the ball to where a kick is aimed. */
export interface AimLine {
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
