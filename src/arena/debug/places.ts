import { Vector3 } from 'three';
import type { BallState } from '#engine';
import { ballAt, LAYER, type Point3, sceneX, sceneZ } from '../base/space.ts';

/** A place of the engine's pitch in the arena, `height` metres above the turf. */
export const spot = ({ x, y }: { x: number; y: number }, height = 0): Point3 => ({
  x: sceneX(x),
  y: height + LAYER.PITCH,
  z: sceneZ(y),
});

export const ballCentre = ({ x, y, z }: Pick<BallState, 'x' | 'y' | 'z'>): Point3 =>
  ballAt(new Vector3(), x, y, z);
