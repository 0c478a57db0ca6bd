import { MathUtils } from 'three';
import { clamp } from '#common';
import type { CameraShot } from './ceremony/shots.ts';
import { controlled } from './controlled.ts';
import type { DrawnView } from './drawnView.ts';
import { type Point3, sceneX, sceneZ } from './space.ts';

export const MODE_LABEL = Object.freeze({
  tv: 'TV',
  action: 'Ação',
  tactical: 'Tática',
  detail: 'Detalhe',
});
export type CameraMode = keyof typeof MODE_LABEL;

export const isCameraMode = (mode: unknown): mode is CameraMode =>
  typeof mode === 'string' && Object.hasOwn(MODE_LABEL, mode);

const { damp } = MathUtils;
/** How fast the picture follows the play, per second. */
const FOLLOW = 3.4;

/** Vertical field of view, degrees. */
export const FOV = 44;

/** An angle to look from, and half the length and width of what must be in the picture. */
interface Framing {
  yaw: number;
  pitch: number;
  halfX: number;
  halfZ: number;
}
const SPECIAL = { yaw: 0.42, pitch: 0.52 };
const FRAMINGS = {
  tv: { yaw: 0.18, pitch: 0.89, halfX: 28.5, halfZ: 19 },
  tactical: { yaw: 0, pitch: 1.24, halfX: 28.5, halfZ: 19 },
  action: { yaw: 0.18, pitch: 0.72, halfX: 18, halfZ: 12 },
  detail: { yaw: 0.18, pitch: 0.5, halfX: 7, halfZ: 5 },
  replay: { ...SPECIAL, halfX: 11, halfZ: 7 },
  setPiece: { ...SPECIAL, halfX: 9, halfZ: 7 },
  dice: { ...SPECIAL, halfX: 5.5, halfZ: 4 },
} satisfies Record<string, Framing>;
export type ShotKind = keyof typeof FRAMINGS;

/** Whatever the mode, dice, set pieces and replays are seen from closer and lower. */
export function shotKind(view: DrawnView, mode: CameraMode): ShotKind {
  const { stage, phase } = view;
  if (stage === 'dice-roll' || (phase === 'dice' && stage === 'dice-select')) return 'dice';
  // Until everybody else is back, which is not to be seen.
  if ((view.setPiece && stage !== 'live') || stage === 'setpiece-result') return 'setPiece';
  return view.replay ? 'replay' : mode;
}

/** Somebody to keep in the picture, with a margin in metres around him. */
interface Subject {
  x: number;
  z: number;
  margin: number;
  /** How far he draws the camera's aim towards himself. */
  pull: number;
}

/** The ball comes first. */
function subjects(view: DrawnView, kind: ShotKind): Subject[] {
  const { ball, setPiece, stage, players } = view;
  const list = [{ x: sceneX(ball.x), z: sceneZ(ball.y), margin: 4, pull: 1 }];
  const follows = kind === 'action' || kind === 'detail';
  const athlete = follows ? controlled(view) : null;
  if (athlete) list.push({ x: sceneX(athlete.x), z: sceneZ(athlete.y), margin: 4, pull: 0.4 });
  if (setPiece?.purpose === 'president' && stage === 'setpiece-ready') {
    const taker = players.find((p) => p.id === setPiece.taker);
    if (taker) list.push({ x: sceneX(taker.x), z: sceneZ(taker.y), margin: 5, pull: 0.45 });
  }
  return list;
}

/** Where the camera should look. */
function aim({ ball }: DrawnView, kind: ShotKind, list: Subject[]): Point3 {
  if (kind === 'dice') return { x: 0, y: 1.5, z: 0 };
  if (kind === 'tactical') return { x: 0, y: 0, z: 0 };
  if (kind === 'tv') return { x: 0.04 * list[0]!.x, y: 0, z: 0.06 * list[0]!.z };
  const to = { x: 0, y: 0, z: 0 };
  for (const { x, z, pull } of list) {
    to.x += (x - to.x) * pull;
    to.z += (z - to.z) * pull;
  }
  to.x = clamp(to.x + 0.12 * ball.vx, -24, 24);
  to.z = clamp(to.z + 0.12 * ball.vy, -15, 15);
  return to;
}

export interface Shot extends CameraShot {
  /** From eye to target. */
  distance: number;
}

/**
 * Frames a view: the camera stands as near as what must be seen allows. Its aim glides on from
 * `last`, or jumps without one.
 */
export function frameView(
  view: DrawnView,
  mode: CameraMode,
  aspect: number,
  last: Point3 | null,
  dt: number,
): Shot {
  const kind = shotKind(view, mode);
  const list = subjects(view, kind);
  const wanted = aim(view, kind, list);
  const from = last ?? wanted;
  const target = {
    x: damp(from.x, wanted.x, FOLLOW, dt),
    y: damp(from.y, wanted.y, FOLLOW, dt),
    z: damp(from.z, wanted.z, FOLLOW, dt),
  };
  if (kind === 'tv' || kind === 'tactical') {
    return standBack(FRAMINGS[kind], target, { x: 0, z: 0 }, aspect);
  }
  const framing = { ...FRAMINGS[kind] };
  for (const { x, z, margin } of list) {
    framing.halfX = Math.max(framing.halfX, Math.abs(x - target.x) + margin);
    framing.halfZ = Math.max(framing.halfZ, Math.abs(z - target.z) + margin);
  }
  return standBack(framing, target, target, aspect);
}

/** Height of what is in the picture, from the ground. */
const TALL = 2;

/** A box around `middle` fills 91 % of the picture's width or 79 % of its height. */
function standBack(
  { yaw, pitch, halfX, halfZ }: Framing,
  target: Point3,
  middle: { x: number; z: number },
  aspect: number,
): Shot {
  const slope = Math.tan((FOV * Math.PI) / 360);
  const [sinYaw, cosYaw] = [Math.sin(yaw), Math.cos(yaw)];
  const [sinPitch, cosPitch] = [Math.sin(pitch), Math.cos(pitch)];
  let distance = 0;
  for (let corner = 0; corner < 8; corner++) {
    const x = middle.x - target.x + (corner & 1 ? halfX : -halfX);
    const z = middle.z - target.z + (corner & 2 ? halfZ : -halfZ);
    const y = (corner & 4 ? TALL : 0) - target.y;
    const towards = x * sinYaw + z * cosYaw;
    const right = Math.abs(x * cosYaw - z * sinYaw);
    const up = Math.abs(y * cosPitch - towards * sinPitch);
    const back = Math.max(right / (0.91 * slope * aspect), up / (0.79 * slope));
    distance = Math.max(distance, towards * cosPitch + y * sinPitch + back);
  }
  const eye = {
    x: target.x + distance * sinYaw * cosPitch,
    y: target.y + distance * sinPitch,
    z: target.z + distance * cosYaw * cosPitch,
  };
  return { target, eye, fov: FOV, distance };
}

/** Where the fog begins and ends for the camera of a wide window, and how far that stands back. */
const FOG = { near: 70, far: 170, distance: 73 };

/** The fog draws back with the camera, or an upright window would show nothing else. */
export function fogFor(distance: number): { near: number; far: number } {
  const back = Math.max(0, distance - FOG.distance);
  return { near: FOG.near + back, far: FOG.far + back };
}
