import { MathUtils } from 'three';
import { clamp } from '#common';
import type { CameraShot } from '../base/ceremony/shots.ts';
import type { Point3 } from '../base/space.ts';

const { lerp, smoothstep } = MathUtils;

/**
 * The ball's fall from its cage, a penalty, a run at the keeper, television's view, two that stay near,
 * and one man alone.
 */
export type PlannedShot = 'drop' | 'penalty' | 'run' | 'tv' | 'action' | 'detail' | 'close';

/** What the match's camera has to show in the modelled hall. */
export interface CameraPlanRequest {
  shot: PlannedShot;
  /** Width to height of the picture. */
  aspect: number;
  /** The ball and then athletes, at the height of their middle. */
  subjects: readonly Point3[];
  /** Along X, where a run goes. */
  towards: 1 | -1;
  /** Metres to the left on each metre across, from where one man alone is seen. */
  aside: number;
  /** The ball comes to lie in the net: the lens closes in on it. */
  inNet: boolean;
}

/** Share of the half picture in which a plan keeps everything: the rest is for a late camera. */
const SAFE = 0.82;
const WIDEST = 165;

/** The vertical angle in degrees that has all points within a share of the half picture. */
export function fitFov(
  eye: Point3,
  target: Point3,
  points: readonly Point3[],
  aspect: number,
  share = SAFE,
): number {
  const [wx, wy, wz] = [target.x - eye.x, target.y - eye.y, target.z - eye.z];
  const level = Math.hypot(wx, wz);
  const length = Math.hypot(level, wy);
  const [forwards, upwards] = [level / length, wy / length];
  let slope = 0;
  for (const { x, y, z } of points) {
    const ahead = ((x - eye.x) * wx + (z - eye.z) * wz) / level;
    const aside = Math.abs((x - eye.x) * wz - (z - eye.z) * wx) / level;
    const depth = share * Math.max(0.1, ahead * forwards + (y - eye.y) * upwards);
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

/** What the menus leave free, on their right: the play before the stands. */
export const WELCOME: CameraShot = {
  eye: { x: -20, y: 3, z: 12 },
  target: { x: 4, y: 2, z: -8 },
  fov: 50,
};

/** Where a camera is from what it looks at, in metres, and its least angle. */
interface Stand {
  up: number;
  back: number;
  fov: number;
}
const NEAR: Readonly<Record<'action' | 'detail', Stand>> = {
  action: { up: 6.5, back: 9.4, fov: 58 },
  detail: { up: 4.5, back: 6.5, fov: 48 },
};
/** At the pitch's edge it sees over what is beside that. */
const RAISED = 4.2;
/** Where it goes, under the lamps, before its lens widens, and how far apart things are then, m. */
const FAR = { up: 13.5, back: 18 };
const APART = [8, 20] as const;
/** It looks no nearer: there would be the stand below it. */
const NEAREST = 11;
/**
 * It looks the same way wherever it goes, so much to the left on each metre across: whoever holds the
 * stick in a direction goes on in that direction.
 */
const HEADING = 0.18;
/** The hall is free so far from its middle. */
const ROOM = { x: 26.5, z: 25 };

/**
 * Television's rail over the near stand: it goes along with the play for a part of its way. An upright
 * window gets a wider picture. It looks so many metres beyond the play, or the score would hide what
 * the arena's own board says; on the near side there is no room for that.
 */
const TV = { along: 0.8, y: 11.5, z: 24.5, fov: 36, uprightFov: 74, beyond: 6 };

/** What is left of the angle once a lens has closed in. */
const CLOSED_IN = 0.5;

/** The shot that has all subjects in the picture. */
export function plan(request: CameraPlanRequest): CameraShot {
  const shot = standBy(request);
  return request.inNet ? { ...shot, fov: CLOSED_IN * shot.fov } : shot;
}

function standBy(request: CameraPlanRequest): CameraShot {
  const { shot, aspect, subjects, towards, aside, inNet } = request;
  const outlines = subjects.flatMap(outline);
  switch (shot) {
    case 'drop':
      return widen(DROP, DROP.corners, aspect);
    case 'penalty':
      return widen(overShoulder(subjects[0]!), outlines, aspect);
    case 'run':
      return widen(behind(subjects, towards), outlines, aspect);
    case 'close':
      return widen(portrait(subjects[0]!, aside), outlines, aspect);
    case 'tv':
      return widen(watch(subjects, aspect, inNet), outlines, aspect);
    default:
      return widen(follow(subjects, NEAR[shot]), outlines, aspect);
  }
}

/** From behind whoever takes a penalty, with the goal beside him. */
function overShoulder(ball: Point3): CameraShot {
  const dir = Math.sign(ball.x);
  return {
    eye: { x: 9 * dir, y: 2.9, z: 2.6 * dir },
    target: { x: 25 * dir, y: 0.2, z: -2 * dir },
    fov: 36,
  };
}

/** Goes along behind whoever runs at a keeper, and never turns: a person may be steering him. */
function behind(subjects: readonly Point3[], dir: 1 | -1): CameraShot {
  const { x, z } = subjects.reduce((last, one) => (one.x * dir < last.x * dir ? one : last));
  return {
    eye: { x: x - 7.5 * dir, y: 3.2, z: z + 2 * dir },
    target: { x: x + 9 * dir, y: 0.6, z },
    fov: 36,
  };
}

/** Metres to one man alone. */
const CLOSE = 7;

/** From the near side, and rather from the pitch's middle where a goal or a stand is in the way. */
export function asideOf({ x, z }: Point3): number {
  const walled = Math.max(smoothstep(Math.abs(x), 14, 23), smoothstep(z, 7, 11));
  return lerp(HEADING, x > 0 ? -2.4 : 2.4, walled);
}

function portrait({ x, z }: Point3, aside: number): CameraShot {
  const off = CLOSE / Math.hypot(1, aside);
  return { eye: { x: x + off * aside, y: 2.2, z: z + off }, target: { x, y: 0.95, z }, fov: 34 };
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
  const middle = {
    x: (x0 + x1) / 2,
    y: Math.max(0.85, (y0 + y1) / 2),
    z: Math.min((z0 + z1) / 2, NEAREST),
  };
  return { middle, span: Math.hypot(x1 - x0, z1 - z0) };
}

function watch(subjects: readonly Point3[], aspect: number, inNet: boolean): CameraShot {
  const { middle } = middleOf(subjects);
  const eye = { x: middle.x * TV.along, y: TV.y, z: TV.z };
  const beyond = inNet ? 0 : TV.beyond * (1 - smoothstep(middle.z, 3, NEAREST));
  const target = { ...middle, z: middle.z - beyond };
  return { eye, target, fov: aspect < 1 ? TV.uprightFov : TV.fov };
}

/** 0 over the inner part of the pitch, 1 at its edge. */
const edgeOf = ({ x, z }: Point3): number =>
  clamp(Math.max(Math.abs(x) / 25, Math.abs(z) / 16) - 0.6, 0, 0.4) / 0.4;

function follow(subjects: readonly Point3[], { up, back, fov }: Stand): CameraShot {
  const { middle, span } = middleOf(subjects);
  const rise = smoothstep(span, ...APART);
  // Over the near stand it looks down more steeply, still the same way.
  const off = Math.min(lerp(back, FAR.back, rise), ROOM.z - middle.z);
  const aside = off * HEADING;
  const x = clamp(middle.x, -ROOM.x - aside, ROOM.x - aside);
  const y = lerp(up + RAISED * edgeOf(middle), FAR.up, rise);
  return { eye: { x: x + aside, y, z: middle.z + off }, target: { ...middle, x }, fov };
}
