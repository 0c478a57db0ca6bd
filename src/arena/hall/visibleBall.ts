import { clamp } from '#common';
import { PARAMS } from '#engine';
import type { Ball } from '../base/ball.ts';

const RADIUS = PARAMS.BALL_RADIUS;
/** Metres of the largest that it is drawn. */
const LARGEST = 0.22;
/** Of its radius, at least. */
const PIXELS = 3.6;

/**
 * On a small screen the ball is drawn larger than it is: the whole game is about it. `pixel`: metres
 * that one covers there.
 */
export function keepVisible({ mesh, shadow }: Ball, pixel: number): void {
  const radius = clamp(PIXELS * pixel, RADIUS, LARGEST);
  mesh.scale.setScalar(radius / RADIUS);
  mesh.position.y += radius - RADIUS;
  shadow.scale.multiplyScalar(radius / RADIUS);
}
