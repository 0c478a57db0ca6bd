import { Vector3 } from 'three';
import { clamp } from '#common';
import type { Velbo3D } from './velbo3d.ts';

/** The layer of all that only helps the player: no photo shows it. */
export const AIDS = 1;

/** Share of the picture's width and height around the ball that a photo shows. */
const CLOSE = 0.42;

/** Metres to what the camera looks at from which on that fills its picture. */
const NEAR = 5;

/**
 * Fills the canvas with the play around the ball, as sharp as the canvas can be, or with whom the
 * camera is close to.
 */
export function drawPhoto({ renderer, scene, camera, target, ball }: Velbo3D): void {
  const { x, y, z } = ball.mesh.getWorldPosition(new Vector3()).project(camera);
  const { aspect } = camera;
  const inSight = z < 1 && Math.abs(x) <= 1.1 && Math.abs(y) <= 1.1;
  if (inSight && camera.position.distanceTo(target) > NEAR) {
    const left = clamp((x + 1 - CLOSE) / 2, 0, 1 - CLOSE);
    // The ball lies a little below the middle.
    const top = clamp((1 - y) / 2 - 0.55 * CLOSE, 0, 1 - CLOSE);
    camera.setViewOffset(aspect, 1, left * aspect, top, CLOSE * aspect, CLOSE);
  }
  camera.layers.disable(AIDS);
  // Those of the last frame do.
  renderer.shadowMap.autoUpdate = false;
  renderer.render(scene, camera);
  renderer.shadowMap.autoUpdate = true;
  camera.layers.enable(AIDS);
  camera.clearViewOffset();
}
