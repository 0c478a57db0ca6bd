import { MathUtils } from 'three';
import { clamp } from '#common';
import type { Point3 } from '../base/space.ts';
import type { CameraShot } from '../ceremony/shots.ts';

const { lerp, smoothstep } = MathUtils;

/** What the match's camera has to show in the modelled hall. */
export interface CameraPlanRequest {
  /** The ball's fall from its cage, television's view, or one that stays near. */
  shot: 'drop' | 'tv' | 'action' | 'detail';
  /** Width to height of the picture. */
  aspect: number;
  /** Ball and athletes, at the height of their middle. */
  subjects: readonly Point3[];
}

/** Share of the half picture in which everything is kept: the rest is for heads and a late camera. */
const SAFE = 0.82;
const WIDEST = 165;

/** The vertical angle in degrees that has all points in the picture. */
export function fitFov(
  eye: Point3,
  target: Point3,
  points: readonly Point3[],
  aspect: number,
): number {
  const [wx, wy, wz] = [target.x - eye.x, target.y - eye.y, target.z - eye.z];
  const level = Math.hypot(wx, wz);
  const length = Math.hypot(level, wy);
  const [forwards, upwards] = [level / length, wy / length];
  let slope = 0;
  for (const { x, y, z } of points) {
    const ahead = ((x - eye.x) * wx + (z - eye.z) * wz) / level;
    const aside = Math.abs((x - eye.x) * wz - (z - eye.z) * wx) / level;
    const depth = SAFE * Math.max(0.1, ahead * forwards + (y - eye.y) * upwards);
    const above = Math.abs((y - eye.y) * forwards - ahead * upwards);
    slope = Math.max(slope, above / depth, aside / (depth * aspect));
  }
  return Math.min(WIDEST, (Math.atan(slope) * 360) / Math.PI);
}

/** From the cage down to the floor. */
const DROP = {
  eye: { x: 4.8, y: 5.4, z: 13.2 },
  target: { x: 0, y: 3.2, z: 0 },
  fov: 46,
  corners: [-1, 1].flatMap((side) => [0, 7.2].map((y) => ({ x: 2.6 * side, y, z: 2.2 * side }))),
};

/** Metres above the ground, and back from what is looked at. */
type Stand = readonly [up: number, back: number];
/** Where a following camera stands when all is close together, and its least angle. */
const NEAR: Readonly<Record<'action' | 'detail', { stand: Stand; fov: number }>> = {
  action: { stand: [6.5, 9.6], fov: 58 },
  detail: { stand: [4.5, 6.6], fov: 48 },
};
/** Where it goes, under the lamps, before its lens widens, and how far apart things are then, m. */
const FAR: Stand = [13.5, 18];
const APART = [6, 15] as const;
/**
 * It looks the same way wherever it goes, a little to the left of straight across: whoever holds the
 * stick in a direction goes on in that direction.
 */
const HEADING = 0.18;
/** The hall is free so far from its middle. */
const ROOM = { x: 26.5, z: 25 };

/**
 * Television's rail over the near stand: it goes along with the play for a part of its way. An upright
 * window gets a wider picture.
 */
const TV = { along: 0.8, y: 11.5, z: 24.5, fov: 42, uprightFov: 74 };

/** The shot that has all subjects in the picture. */
export function plan({ shot, aspect, subjects }: CameraPlanRequest): CameraShot {
  if (shot === 'drop') return widen(DROP, DROP.corners, aspect);
  const wanted = shot === 'tv' ? watch(subjects, aspect) : follow(subjects, NEAR[shot]);
  return widen(wanted, subjects.flatMap(outline), aspect);
}

const widen = (
  { eye, target, fov }: CameraShot,
  points: readonly Point3[],
  aspect: number,
): CameraShot => ({ eye, target, fov: Math.max(fov, fitFov(eye, target, points, aspect)) });

/** From the ground to over his head. */
const outline = ({ x, y, z }: Point3): Point3[] => [
  { x: x - 0.6, y: Math.max(0.07, y - 0.8), z: z + 0.6 },
  { x: x + 0.6, y: y + 1.25, z: z - 0.6 },
];

/** The middle of all subjects, and how far they are apart on the ground. */
function middleOf(subjects: readonly Point3[]): { middle: Point3; span: number } {
  const range = (axis: keyof Point3) => {
    const values = subjects.map((point) => point[axis]);
    return [Math.min(...values), Math.max(...values)] as const;
  };
  const [[x0, x1], [y0, y1], [z0, z1]] = [range('x'), range('y'), range('z')];
  const middle = { x: (x0 + x1) / 2, y: Math.max(0.85, (y0 + y1) / 2), z: (z0 + z1) / 2 };
  return { middle, span: Math.hypot(x1 - x0, z1 - z0) };
}

function watch(subjects: readonly Point3[], aspect: number): CameraShot {
  const { middle } = middleOf(subjects);
  const eye = { x: middle.x * TV.along, y: TV.y, z: TV.z };
  return { eye, target: middle, fov: aspect < 1 ? TV.uprightFov : TV.fov };
}

function follow(subjects: readonly Point3[], near: (typeof NEAR)['action']): CameraShot {
  const { middle, span } = middleOf(subjects);
  const rise = smoothstep(span, ...APART);
  const [up, back] = [0, 1].map((i) => lerp(near.stand[i]!, FAR[i]!, rise)) as [number, number];
  const [aside, off] = [back * Math.sin(HEADING), back * Math.cos(HEADING)];
  const target = {
    x: clamp(middle.x, -ROOM.x - aside, ROOM.x - aside),
    y: middle.y,
    z: Math.min(middle.z, ROOM.z - off),
  };
  return { eye: { x: target.x + aside, y: up, z: target.z + off }, target, fov: near.fov };
}
