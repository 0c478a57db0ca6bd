import { clamp } from '#common';
import type { Point } from './maths.ts';

/**
 * The pitch, in metres. The origin is the corner where the left goal line meets the benches'
 * touchline: x runs along the pitch, y across it away from the benches, heights up from the floor.
 */
export const FIELD = Object.freeze({
  /** Length along x. */
  W: 50,
  /** Width along y. */
  H: 32,
  CX: 25,
  CY: 16,
  /** Penalty area: depth and width. */
  AREA_L: 13,
  AREA_W: 26,
  /** Goal area: depth and width. */
  GOAL_AREA_L: 4.5,
  GOAL_AREA_W: 15,
  /** Penalty mark, from the goal line. */
  SPOT: 9,
  CIRCLE_R: 6.5,
  /** Width of the grey zone's marking. */
  GREY_W: 6,
  GOAL_W: 6,
  GOAL_H: 2,
  GOAL_DEPTH: 1.5,
  LINE_W: 0.1,
  CORNER_R: 0.6,
});

/** Left and right goal lines. */
export const L = 0;
export const R = FIELD.W;
/** Touchlines: on the benches' side, and the far one. */
export const T = 0;
export const B = FIELD.H;
export const CX: number = FIELD.CX;
export const CY: number = FIELD.CY;
/** Posts: the one nearer the benches, and the far one. */
export const GT = CY - FIELD.GOAL_W / 2;
export const GB = CY + FIELD.GOAL_W / 2;

/** Coordinates, or a point, kept at least `margin` metres inside the lines. */
export const insideX = (x: number, margin: number): number => clamp(x, L + margin, R - margin);
export const insideY = (y: number, margin: number): number => clamp(y, T + margin, B - margin);
export const inside = (x: number, y: number, margin: number): Point => ({
  x: insideX(x, margin),
  y: insideY(y, margin),
});
