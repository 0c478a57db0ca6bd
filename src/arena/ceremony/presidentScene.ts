import { MathUtils } from 'three';
import { FIELD, type MatchView, type ViewPlayer } from '#engine';
import { type Point3, sceneX, sceneZ } from '../base/space.ts';
import { blendShots, type CameraShot } from './shots.ts';

const { smoothstep } = MathUtils;

/**
 * Seconds of the president's music, 120 beats a minute: his first beat, the bar in which he sets
 * off, where he must stand, the look from the goal and back, and the end.
 */
export const PRES = { show: 1.13, cut: 5.63, stop: 10.78, reverse: 11.63, back: 12.63, end: 13.63 };

/** Metres that he walks to his run-up. */
const WALK = 7;
/** He greets the hall from the far touchline, under the screens with his name. */
const GREETING = { x: 0, z: -14.2 };
/** A bar of the music, on which the camera changes from his face to his back. */
const BEHIND = 7.63;

/** Where the president is in his scene and which way he looks, for the engine, and what is seen. */
export interface PresidentScene {
  x: number;
  y: number;
  fx: number;
  fy: number;
  greets: boolean;
  shot: CameraShot;
}

const onPitch = (x: number, z: number) => ({ x: x + FIELD.CX, y: z + FIELD.CY });

/** His way from the touchline to the place from which the match lets him kick. */
export function presidentScene(view: MatchView, taker: ViewPlayer, t: number): PresidentScene {
  const dir = view.dir[taker.team];
  const ball = { x: sceneX(view.ball.x), z: sceneZ(view.ball.y) };
  const goalLine = 25 * dir;
  const shot = (eye: Point3, target: Point3, fov: number): CameraShot => ({ eye, target, fov });

  if (t < PRES.cut) {
    const { x, z } = GREETING;
    const greets = t > PRES.show && t < PRES.cut - 0.8;
    const scene = { ...onPitch(x, z), fx: 0, fy: 1, greets };
    if (t < PRES.show) {
      const push = 0.8 * smoothstep(t, 0, PRES.show);
      const eye = { x: ball.x - dir * (7.2 - push), y: 3.1 - 0.4 * push, z: ball.z + 3.2 };
      return { ...scene, shot: shot(eye, { x: goalLine - 1.5 * dir, y: 1, z: 0 }, 40) };
    }
    const drift = 0.7 * smoothstep(t, PRES.show, PRES.cut);
    const eye = { x: x - 0.2 * dir, y: 1.5, z: z + 4.6 - drift };
    return { ...scene, shot: shot(eye, { x, y: 2.1, z }, 40) };
  }

  const [endX, endZ] = [sceneX(taker.x), sceneZ(taker.y)];
  const length = Math.hypot(ball.x - endX, ball.z - endZ) || 1;
  const fx = (ball.x - endX) / length;
  const fy = (ball.z - endZ) / length;
  const left = WALK * Math.max(0, 1 - (t - PRES.cut) / (PRES.stop - PRES.cut));
  const x = endX - left * fx;
  const z = endZ - left * fy;
  const front = shot({ x: x + 2.9 * dir, y: 1.5, z: z + 2.1 }, { x, y: 1.5, z }, 38);
  const behind = shot(
    { x: x - 3.6 * dir, y: 1.95, z: z + 1.2 },
    { x: ball.x + 6 * dir, y: 0.85, z: ball.z },
    40,
  );
  const close = shot(
    { x: x - 2.8 * dir, y: 1.75, z: z + 1 },
    { x: goalLine - 2 * dir, y: 0.95, z: 0.5 * ball.z },
    38,
  );
  const fromGoal = shot({ x: goalLine + 1.3 * dir, y: 1.5, z: 1 }, { x, y: 1.15, z }, 34);
  const seen = () => {
    if (t < BEHIND) return front;
    if (t < PRES.reverse) return behind;
    if (t < PRES.back) return fromGoal;
    return blendShots(behind, close, smoothstep(t, PRES.back, PRES.end));
  };
  return { ...onPitch(x, z), fx, fy, greets: false, shot: seen() };
}
