import { type PerspectiveCamera, Vector3 } from 'three';
import { clamp } from '#common';
import { FIELD } from '#engine';

/** Where a sound is heard: its side, and its share of the loudness. */
export interface Placement {
  pan: number;
  gain: number;
}

export interface Spot {
  x: number;
  y: number;
  z?: number;
}

/** Whoever draws the match. */
export interface Seen {
  readonly camera?: PerspectiveCamera;
}

/** Height of the pitch in the arena. */
const GROUND = 0.061;
/** Metres from the ball at which a sound has half its loudness. */
const HALF = 14;

const point = new Vector3();

/** Sounds come from where they are seen, and those near the ball count. */
export function place({ camera }: Seen, { x, y, z = 0 }: Spot, ball: Spot): Placement {
  let pan = 0;
  let near = 1;
  if (camera) {
    point.set(x - FIELD.CX, z + GROUND, y - FIELD.CY);
    near = clamp(24 / Math.max(6, point.distanceTo(camera.position)), 0.6, 1.3);
    point.project(camera);
    if (point.z < 1) pan = clamp(point.x * 0.75, -0.85, 0.85);
  }
  const away = Math.hypot(x - ball.x, y - ball.y);
  return { pan, gain: near / (1 + (away / HALF) ** 2) };
}
