import { MathUtils } from 'three';
import type { Point3 } from '../space.ts';

const { lerp, smoothstep } = MathUtils;

/** What the camera sees: where it stands, what it looks at, and its vertical angle in degrees. */
export interface CameraShot {
  eye: Point3;
  target: Point3;
  fov: number;
}

/** A shot at so many seconds of a scene. */
export interface ShotKey extends CameraShot {
  t: number;
}

const blendPoints = (a: Point3, b: Point3, share: number): Point3 => ({
  x: lerp(a.x, b.x, share),
  y: lerp(a.y, b.y, share),
  z: lerp(a.z, b.z, share),
});

export const blendShots = (a: CameraShot, b: CameraShot, share: number): CameraShot => ({
  eye: blendPoints(a.eye, b.eye, share),
  target: blendPoints(a.target, b.target, share),
  fov: lerp(a.fov, b.fov, share),
});

/** The shot of a scene at a time: the camera glides from key to key. */
export function shotAt(keys: readonly ShotKey[], time: number): CameraShot {
  const next = keys.findIndex(({ t }) => t >= time);
  if (next <= 0) return keys.at(next)!;
  const from = keys[next - 1]!;
  const to = keys[next]!;
  return blendShots(from, to, smoothstep(time, from.t, to.t));
}

/** The windows that the shots were made for, width to height. */
const ASPECT = 16 / 9;

/** In a narrower window a shot is taken at a wider angle, so that its sides stay in. */
export function fitShot(shot: CameraShot, aspect: number): CameraShot {
  if (aspect >= ASPECT) return shot;
  const slope = (Math.tan((shot.fov * Math.PI) / 360) * ASPECT) / aspect;
  return { ...shot, fov: (Math.atan(slope) * 360) / Math.PI };
}

/** The same shot of a scene that is played somewhere else. */
export const moveShot = ({ eye, target, fov }: CameraShot, by: Point3): CameraShot => ({
  eye: { x: eye.x + by.x, y: eye.y + by.y, z: eye.z + by.z },
  target: { x: target.x + by.x, y: target.y + by.y, z: target.z + by.z },
  fov,
});

export const shotKey = (
  t: number,
  [ex, ey, ez]: [number, number, number],
  [x, y, z]: [number, number, number],
  fov: number,
): ShotKey => ({ t, eye: { x: ex, y: ey, z: ez }, target: { x, y, z }, fov });

/** The whole hall, closing in on the ball that waits to fall. */
export const OPENING = [
  shotKey(0, [-9, 11, 23.8], [0, 3.2, -6], 56),
  shotKey(3.4, [-3.4, 3, 8.5], [-0.6, 5, 0], 44),
];

/** High over the near touchline, across, and back to where the match is seen from. */
export const MATCHBALL = [
  shotKey(0, [0, 13.5, 24], [0, 1, 0], 58),
  shotKey(2.2, [-9, 10.5, 23.5], [0, 0.8, -1], 56),
  shotKey(4, [0, 11.5, 24.5], [0, 0.8, 0], 60),
];

/** The card under the screens that say what it is. */
export const CARD = [
  shotKey(0, [2.4, 2.1, -2.4], [0, 2.2, -12.5], 33),
  shotKey(2.9, [0.5, 2, -4], [0, 2.2, -12.5], 32),
  shotKey(7, [-0.3, 2, -4.4], [0, 2.2, -12.5], 31),
];
