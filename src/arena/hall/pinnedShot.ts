import type { CameraShot } from '../base/ceremony/shots.ts';

/**
 * The page's address can pin the camera, so that pictures can be compared: "qa-cam" lists the eye's
 * place, what it looks at and its angle, in metres and degrees.
 */
export function pinnedShot(address: string): CameraShot | null {
  const pin = new URLSearchParams(address).get('qa-cam')?.split(',').map(Number);
  if (!pin || pin.length < 6 || !pin.slice(0, 6).every(Number.isFinite)) return null;
  const [ex, ey, ez, x, y, z, fov] = pin as [
    number,
    number,
    number,
    number,
    number,
    number,
    number?,
  ];
  return { eye: { x: ex, y: ey, z: ez }, target: { x, y, z }, fov: fov || 50 };
}
