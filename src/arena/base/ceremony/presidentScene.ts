import { MathUtils } from 'three';
import type { MatchView, ViewPlayer } from '#engine';
import { PRESIDENT } from '../../assetContract.ts';
import { type Point3, sceneX, sceneZ } from '../space.ts';
import { blendShots, type CameraShot } from './shots.ts';

const { smoothstep } = MathUtils;

interface Ground {
  x: number;
  z: number;
}

/** What the match has ready for a president who takes a penalty. */
export interface PresidentKick {
  /** Towards the goal. */
  dir: 1 | -1;
  ball: Ground;
  /** Where he begins his run-up, and his way from there to the ball, one metre long. */
  runUp: Ground;
  way: Ground;
}

export function presidentKick(view: MatchView, taker: ViewPlayer): PresidentKick {
  const ball = { x: sceneX(view.ball.x), z: sceneZ(view.ball.y) };
  const runUp = { x: sceneX(taker.x), z: sceneZ(taker.y) };
  const length = Math.hypot(ball.x - runUp.x, ball.z - runUp.z) || 1;
  const way = { x: (ball.x - runUp.x) / length, z: (ball.z - runUp.z) / length };
  return { dir: view.dir[taker.team], ball, runUp, way };
}

/**
 * Where he is at a time and which way he faces: first he greets the hall, at the far touchline under
 * the screens with his name, then he walks up to his run-up, `left` metres of which lie before him.
 */
export function presidentAt(
  { dir, runUp, way }: PresidentKick,
  time: number,
  left: number,
): Ground & { way: Ground } {
  if (time < PRESIDENT.cut) return { x: -3.1 * dir, z: -14.2, way: { x: 0, z: 1 } };
  return { x: runUp.x - left * way.x, z: runUp.z - left * way.z, way };
}

const GOAL_LINE = 25;
/** A bar of the music, on which the camera changes from his face to his back. */
const BEHIND = 7.63;

/** How his scene is seen at a time, when he is at `place`. */
export function presidentShot(
  { dir, ball }: PresidentKick,
  { x, z }: Ground,
  time: number,
): CameraShot {
  const goal = GOAL_LINE * dir;
  const shot = (eye: Point3, target: Point3, fov: number): CameraShot => ({ eye, target, fov });
  if (time < PRESIDENT.show) {
    const push = 0.8 * smoothstep(time, 0, PRESIDENT.show);
    const eye = { x: ball.x - dir * (7.2 - push), y: 3.1 - 0.4 * push, z: ball.z + 3.2 };
    return shot(eye, { x: goal - 1.5 * dir, y: 1, z: 0 }, 40);
  }
  if (time < PRESIDENT.cut) {
    const drift = 0.3 * smoothstep(time, PRESIDENT.show, PRESIDENT.cut);
    // He has a side of the picture, and the screen with his name the rest.
    const aside = x + dir * (0.9 - 0.2 * drift);
    return shot({ x: aside, y: 1.55, z: z + 2.75 - drift }, { x: aside, y: 1.5, z }, 38);
  }
  if (time >= PRESIDENT.reverse && time < PRESIDENT.back) {
    return shot({ x: goal + 1.3 * dir, y: 1.5, z: 1 }, { x, y: 1.15, z }, 34);
  }
  if (time < BEHIND) {
    return shot({ x: x + 2.5 * dir, y: 1.62, z: z + 1.8 }, { x, y: 1.3, z }, 36);
  }
  const behind = shot(
    { x: x - 2.7 * dir, y: 1.85, z: z + 1.55 },
    { x: ball.x + 6 * dir, y: 0.85, z: ball.z },
    40,
  );
  if (time < PRESIDENT.reverse) return behind;
  const close = shot(
    { x: x - 2.3 * dir, y: 1.75, z: z + 1.25 },
    { x: goal - 2 * dir, y: 0.95, z: 0.5 * ball.z },
    38,
  );
  return blendShots(behind, close, smoothstep(time, PRESIDENT.back, PRESIDENT.length));
}
