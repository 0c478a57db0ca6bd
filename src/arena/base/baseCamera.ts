import { clamp } from '#common';
import type { MatchView } from '#engine';
import { controlled } from './markers.ts';
import { type Point3, sceneX, sceneZ } from './space.ts';

export const MODE_LABEL = Object.freeze({ tv: 'TV', action: 'Ação', tactical: 'Tática' });
export type CameraMode = keyof typeof MODE_LABEL;

export const isCameraMode = (mode: unknown): mode is CameraMode =>
  typeof mode === 'string' && Object.hasOwn(MODE_LABEL, mode);

/** Vertical field of view, degrees. */
export const FOV = 44;
/** Where the near and far edge of the fog lie from the camera, metres, and how far "tv" stands. */
const FOG = { near: 70, far: 170, reach: 73 };

interface Angles {
  yaw: number;
  pitch: number;
}
const TV: Angles = { yaw: 0.18, pitch: 0.89 };
const ACTION: Angles = { yaw: 0.18, pitch: 0.72 };
const TACTICAL: Angles = { yaw: 0, pitch: 1.24 };
/** Closer and lower, in any mode. */
const SPECIAL: Angles = { yaw: 0.42, pitch: 0.52 };

/** What the camera makes of a view. */
export interface Framing extends Angles {
  /** Where it should look. */
  wanted: Point3;
  /** Half the length and width of what must be in the picture around its target. */
  halfX: number;
  halfZ: number;
  /** The box stays on the pitch instead of following the target. */
  fixed: boolean;
}

export const newFraming = (): Framing => ({
  ...TV,
  wanted: { x: 0, y: 0, z: 0 },
  halfX: 0,
  halfZ: 0,
  fixed: true,
});

interface Followed {
  x: number;
  z: number;
}

/** The president before his penalty: where he walks, else where he stands. */
function presidentAt(view: MatchView, walking: Followed | null): Followed | null {
  const { setPiece, stage, players } = view;
  if (setPiece?.purpose !== 'president' || stage !== 'setpiece-ready') return null;
  if (walking) return walking;
  const taker = players.find((p) => p.id === setPiece.taker);
  return taker ? { x: sceneX(taker.x), z: sceneZ(taker.y) } : null;
}

/**
 * Reads off a view what to show. `target` is where the camera looks now; `walking` a president on
 * his way to the spot.
 */
export function frame(
  view: MatchView & { replay?: unknown },
  mode: CameraMode,
  target: Point3,
  walking: Followed | null,
  snap: boolean,
  dt: number,
  into: Framing,
): void {
  const { stage, phase, ball } = view;
  const dice = stage === 'dice-roll' || (phase === 'dice' && stage === 'dice-select');
  const setPiece = dice || (view.setPiece !== null && stage !== 'live');
  const special = Boolean(view.replay) || setPiece;
  const tactical = mode === 'tactical' && !special;
  const follows = special || mode === 'action';
  Object.assign(into, special ? SPECIAL : tactical ? TACTICAL : follows ? ACTION : TV);

  const ballX = sceneX(ball.x);
  const ballZ = sceneZ(ball.y);
  const athlete = follows && !special ? controlled(view) : null;
  const president = presidentAt(view, walking);
  const { wanted } = into;
  wanted.y = dice ? 1.5 : 0;
  if (dice || tactical) {
    wanted.x = wanted.z = 0;
  } else if (!follows) {
    wanted.x = 0.04 * ballX;
    wanted.z = 0.06 * ballZ;
  } else {
    wanted.x = ballX;
    wanted.z = ballZ;
    if (athlete) draw(wanted, 0.4, sceneX(athlete.x), sceneZ(athlete.y));
    if (president) draw(wanted, 0.45, president.x, president.z);
    wanted.x = clamp(wanted.x + 0.12 * ball.vx, -24, 24);
    wanted.z = clamp(wanted.z + 0.12 * ball.vy, -15, 15);
  }
  const share = snap ? 1 : 1 - Math.exp(-3.4 * dt);
  target.x += (wanted.x - target.x) * share;
  target.y += (wanted.y - target.y) * share;
  target.z += (wanted.z - target.z) * share;

  into.fixed = !follows;
  if (!follows) {
    into.halfX = 28.5;
    into.halfZ = 19;
    return;
  }
  into.halfX = dice ? 5.5 : setPiece ? 9 : special ? 11 : 18;
  into.halfZ = dice ? 4 : special ? 7 : 12;
  keep(into, target, ballX, ballZ, 4);
  if (athlete) keep(into, target, sceneX(athlete.x), sceneZ(athlete.y), 4);
  if (president) keep(into, target, president.x, president.z, 5);
}

/** Pulls a point part of the way towards another. */
function draw(point: Point3, share: number, x: number, z: number): void {
  point.x += (x - point.x) * share;
  point.z += (z - point.z) * share;
}

/** Widens the box until a point lies in it with a margin. */
function keep(box: Framing, target: Point3, x: number, z: number, margin: number): void {
  box.halfX = Math.max(box.halfX, Math.abs(x - target.x) + margin);
  box.halfZ = Math.max(box.halfZ, Math.abs(z - target.z) + margin);
}

/**
 * Places the camera as near as the box allows: it fills 91 % of the picture's width or 79 % of its
 * height. Writes the eye and returns its distance from the target.
 */
export function stand(framing: Framing, target: Point3, aspect: number, eye: Point3): number {
  const { yaw, pitch, halfX, halfZ, fixed } = framing;
  const [sinYaw, cosYaw] = [Math.sin(yaw), Math.cos(yaw)];
  const [sinPitch, cosPitch] = [Math.sin(pitch), Math.cos(pitch)];
  const tall = Math.tan((FOV * Math.PI) / 360);
  const x0 = fixed ? -target.x : 0;
  const z0 = fixed ? -target.z : 0;
  let distance = 0;
  for (let corner = 0; corner < 8; corner++) {
    const x = x0 + (corner & 1 ? halfX : -halfX);
    const z = z0 + (corner & 2 ? halfZ : -halfZ);
    const y = (corner & 4 ? 2 : 0) - target.y;
    const ahead = x * sinYaw + z * cosYaw;
    const towards = ahead * cosPitch + y * sinPitch;
    const right = Math.abs(x * cosYaw - z * sinYaw);
    const up = Math.abs(y * cosPitch - ahead * sinPitch);
    const needed = Math.max(right / (0.91 * tall * aspect), up / (0.79 * tall));
    distance = Math.max(distance, towards + needed);
  }
  eye.x = target.x + distance * sinYaw * cosPitch;
  eye.y = target.y + distance * sinPitch;
  eye.z = target.z + distance * cosYaw * cosPitch;
  return distance;
}

/** Near and far edge of the fog: it draws back with the camera, or a tall picture would be fog. */
export function fogFor(distance: number): { near: number; far: number } {
  const back = Math.max(0, distance - FOG.reach);
  return { near: FOG.near + back, far: FOG.far + back };
}
