import { MathUtils } from 'three';
import { clamp } from '#common';
import type { MatchView, ViewPlayer } from '#engine';
import { BANCO, type Seat } from '../bench.ts';
import { sceneX, sceneZ } from '../space.ts';
import { act, cheer, play, sit } from './act.ts';
import { type Stride, strideLength, walk } from './gait.ts';
import { HEADER } from './gestures.ts';
import { keep } from './keeperMoves.ts';
import { blend, relaxed, setAngle, strike } from './posture.ts';
import type { AthleteRig } from './rig.ts';
import { facing, forget, medirPasso, virar, wrap } from './track.ts';

/** Metres that the feet cover for a radian turned on the spot. */
const PIVOT = 0.22;
/** Rates per second at which a gesture takes hold and wears off. */
const TAKE = 26;
const LEAVE = 9;

/** A keeper on the ground turns once he needs no longer than this to be up, s. */
const RISING = 0.45;

const stride: Stride = { phase: 0, speed: 0, ahead: 1, aside: 0, surge: 0, sway: 0 };
const gait = relaxed();
const gesture = relaxed();

/** Where a figure faces: a diving keeper as he stood, and while he lies as he fell. */
function headingOf({ track }: AthleteRig, p: ViewPlayer): number {
  if (p.gkMove?.kind === 'dive') return facing(p.gkMove);
  return p.down > RISING && track.yaw !== null ? track.yaw : facing(p);
}

/** Puts a figure at its place and turns it; its feet step as far as they have to. */
export function moveTo(rig: AthleteRig, p: ViewPlayer, dt: number): void {
  const { group, track, shadow } = rig;
  group.position.set(sceneX(p.x), 0, sceneZ(p.y));
  shadow.position.x = group.position.x;
  shadow.position.z = group.position.z;
  const moved = medirPasso(track, group.position, dt);
  const turned = virar(track, headingOf(rig, p), dt);
  group.rotation.y = track.yaw!;
  const covered = Math.max(moved, PIVOT * Math.abs(turned));
  track.phase += (2 * Math.PI * covered) / strideLength(track.vTela);
}

function readStride({ track }: AthleteRig): void {
  const sin = Math.sin(track.yaw!);
  const cos = Math.cos(track.yaw!);
  const speed = track.vTela;
  const slow = speed < 0.05;
  stride.phase = track.phase;
  stride.speed = Math.max(speed, 2.2 * Math.min(0.35, Math.abs(track.giro)));
  stride.ahead = slow ? 1 : (track.vx * sin + track.vz * cos) / speed;
  stride.aside = slow ? 0 : (track.vx * cos - track.vz * sin) / speed;
  stride.surge = clamp(track.ax * sin + track.az * cos, -8, 8);
  stride.sway = clamp(track.ax * cos - track.az * sin, -8, 8);
}

/** Which leg meets the ball: the one on its side when the action begins. */
function chooseLeg(rig: AthleteRig, p: ViewPlayer, view: MatchView): void {
  const id = p.action?.id ?? null;
  if (id === rig.action) return;
  rig.action = id;
  if (id === null) return;
  const { targetX = view.ball.x, targetY = view.ball.y, kind } = p.action!;
  const kicks = kind === 'shoot' || kind === 'pass';
  const x = (kicks ? view.ball.x : targetX) - p.x;
  const y = (kicks ? view.ball.y : targetY) - p.y;
  rig.left = x * p.fy - y * p.fx > 0;
}

function rememberFall(rig: AthleteRig, p: ViewPlayer): void {
  if (p.gkMove?.kind !== 'dive') return;
  const { ux, uy, fx, fy } = p.gkMove;
  rig.fall.ahead = ux * fx + uy * fy;
  rig.fall.aside = ux * fy - uy * fx;
}

/** Puts what he does into `gesture`; false when he only stands, walks or runs. */
function gesticulate(rig: AthleteRig, p: ViewPlayer, view: MatchView, cheers: boolean): boolean {
  if (p.action) {
    act(gesture, p.action, rig.left);
    return true;
  }
  if (rig.swing) {
    play(gesture, rig.swing.keys, rig.beat, rig.left);
    return true;
  }
  if (p.headerSoon !== null && !p.keeper) {
    play(gesture, HEADER, clamp(1 - p.headerSoon / 0.4, 0, 1), false);
    return true;
  }
  if (p.wall && p.wall.lift > 0.02) {
    setAngle(gesture, 'height', 0.95 + p.wall.lift);
    return true;
  }
  if (p.keeper) {
    const near = Math.hypot(view.ball.x - p.x, view.ball.y - p.y) < 18;
    return keep(gesture, p, rig.fall, near);
  }
  if (cheers) cheer(gesture);
  return cheers;
}

/** Lets the gesture take hold of the walking body, and wear off once it is over. */
function overlay(rig: AthleteRig, acts: boolean, dt: number): void {
  const { track } = rig;
  const fresh = rig.held < 0.02 || track.saltou;
  if (acts) blend(rig.gesture, gesture, fresh ? 1 : 1 - Math.exp(-2 * TAKE * dt));
  const wanted = Number(acts);
  rig.held = track.saltou ? wanted : MathUtils.damp(rig.held, wanted, acts ? TAKE : LEAVE, dt);
  blend(gait, rig.gesture, rig.held);
}

/** Heads follow the ball. */
function watch({ track }: AthleteRig, p: ViewPlayer, { ball }: MatchView): void {
  const bearing = Math.atan2(ball.x - p.x, ball.y - p.y) - track.yaw!;
  setAngle(gait, 'look', clamp(wrap(bearing), -1.1, 1.1));
}

/** Moves a figure's body: it walks by the ground it covers and acts as the engine says. */
export function animate(
  rig: AthleteRig,
  p: ViewPlayer,
  view: MatchView,
  dt: number,
  cheers: boolean,
): void {
  readStride(rig);
  walk(gait, stride);
  if (cheers) setAngle(gait, 'look', 0);
  else watch(rig, p, view);
  chooseLeg(rig, p, view);
  rememberFall(rig, p);
  if (rig.swing) rig.beat += dt / rig.swing.pace;
  if (rig.beat >= 2) rig.swing = null;
  gesture.set(gait);
  overlay(rig, gesticulate(rig, p, view, cheers), dt);
  strike(gait, rig.joints);
}

/** Takes a figure off the pitch; when it comes back it starts afresh. */
export function hide(rig: AthleteRig): void {
  rig.group.visible = false;
  rig.shadow.visible = false;
  rig.swing = null;
  rig.held = 0;
  forget(rig.track);
}

/** Sets a reserve on his seat. */
export function seat(rig: AthleteRig, { x, z, olhando }: Seat): void {
  rig.group.position.set(x, BANCO.ALTURA, z);
  rig.group.rotation.y = olhando;
  forget(rig.track);
  sit(gait);
  strike(gait, rig.joints);
}
