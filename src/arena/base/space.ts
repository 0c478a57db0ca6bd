/**
 * The arena's space: metres and radians, Y up, the centre spot at the origin. The engine's x runs
 * along X and its y along Z, so the benches are at negative Z and the cameras at positive Z.
 */
import type { Vector3 } from 'three';
import { FIELD, PARAMS } from '#engine';

export interface Point3 {
  x: number;
  y: number;
  z: number;
}

export const sceneX = (x: number): number => x - FIELD.CX;
export const sceneZ = (y: number): number => y - FIELD.CY;
export const engineX = (x: number): number => x + FIELD.CX;
export const engineY = (z: number): number => z + FIELD.CY;

/** Heights of what lies on the ground, in the order in which it covers what is below. */
export const LAYER = Object.freeze({
  PITCH: 0.061,
  SHADOW: 0.075,
  DICE_SHADOW: 0.076,
  BALL_SHADOW: 0.079,
  AIM: 0.09,
  PASS: 0.093,
  SHOT: 0.094,
  SELECTION: 0.095,
  CHARGE: 0.097,
});

/** Where a ball's middle is in the arena: the engine's lies at height 0. */
export const ballAt = (out: Vector3, x: number, y: number, z: number): Vector3 =>
  out.set(sceneX(x), z + LAYER.PITCH + PARAMS.BALL_RADIUS, sceneZ(y));

/** Metres that a pixel covers at a distance from the camera; `fov`: its vertical angle in degrees. */
export const pixelSize = (distance: number, fov: number, canvasHeight: number): number =>
  (2 * distance * Math.tan((fov * Math.PI) / 360)) / Math.max(1, canvasHeight);
