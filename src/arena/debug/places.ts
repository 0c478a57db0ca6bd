import { type BallState, PARAMS } from '#engine';
import { LAYER, type Point3, sceneX, sceneZ } from '../base/space.ts';

/** A place of the engine's pitch in the arena, `height` metres above the turf. */
export const spot = ({ x, y }: { x: number; y: number }, height = 0): Point3 => ({
  x: sceneX(x),
  y: height + LAYER.PITCH,
  z: sceneZ(y),
});

/** The engine's ball lies at height 0. */
export const ballCentre = (ball: Pick<BallState, 'x' | 'y' | 'z'>): Point3 =>
  spot(ball, ball.z + PARAMS.BALL_RADIUS);
