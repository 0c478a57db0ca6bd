import { MathUtils, Vector3 } from 'three';
import { clamp } from '#common';
import type { ViewPlayer } from '#engine';
import { DIVE_TIMES, type GestureName, SIDES, SOLE } from '../assetContract.ts';
import { LAYER } from '../base/space.ts';
import type { AthleteActor, BodyOrientation, FootLock } from './actor.ts';
import { FEET, HIPS, SKIM } from './legs.ts';
import { solveLeg } from './limb.ts';

/** A sole so near to the turf stands on it. */
const DOWN = 0.015;
/** An athlete who moves farther between two frames has been put elsewhere. */
const JUMP = 1.5;
/** A foot left so far behind, or so far from its hip, has to step after him. */
const BEHIND = 0.24;
const REACH = 0.85;
/** Such a step: seconds, and how high. */
const STEP = 0.16;
const RISE = 0.06;
/** How fast a foot that the clip has lifted comes back to where that has it, m/s. */
const BACK = 1.6;
/** The whole body goes up or down for its soles at this speed, m/s. */
const SETTLE = 1.2;

const smooth = (share: number): number => MathUtils.smoothstep(share, 0, 1);

const HEEL = new Vector3(...SOLE.heel);
const BALL = new Vector3(...SOLE.ball);
const heel = new Vector3();
const ball = new Vector3();
const ankle = new Vector3();
const hip = new Vector3();

export const newLock = (): FootLock => ({
  locked: false,
  step: 0,
  idx: 0,
  anchor: { x: 0, z: 0 },
  corr: { x: 0, z: 0 },
});

/** Gestures whose clips know how high the body is. */
const AIRBORNE: readonly GestureName[] = [
  'Header',
  'KeeperCatchHigh',
  'KeeperPunch',
  'SlideTackle',
];
/** From here on both feet leave the ground in a stride, m/s. */
const JOGGING = 1.9;
/** Clip time until which a diving keeper pushes off. */
const TAKE_OFF = DIVE_TIMES.leave;

/** A diving keeper whose feet are still on the ground. */
export const pushesOff = ({ shot }: AthleteActor): boolean =>
  Boolean(shot?.dive) && shot!.action.time < TAKE_OFF;

/** Stands an athlete on the turf, on feet that stay where they came down. */
export function placeFeet(
  actor: AthleteActor,
  p: ViewPlayer,
  orientation: BodyOrientation,
  dt: number,
): void {
  const { shot } = actor;
  const lift = p.wall?.lift ?? 0;
  const lies = shot?.dive || shot?.getup;
  const stands = !lies && !(shot && AIRBORNE.includes(shot.name));
  standOnGround(actor, orientation, stands, lift, dt);
  const slides = shot?.name === 'SlideTackle' || (lies && !pushesOff(actor) && !shot?.getup);
  lockFeet(actor, dt, !slides && lift < 0.005);
}

/** Looks up where both points of a sole are; the lower one counts. */
function readSole(foot: NonNullable<ReturnType<AthleteActor['nodes']['get']>>): 0 | 1 {
  foot.updateWorldMatrix(true, false);
  heel.copy(HEEL).applyMatrix4(foot.matrixWorld);
  ball.copy(BALL).applyMatrix4(foot.matrixWorld);
  return heel.y < ball.y ? 0 : 1;
}

/** Puts the lower sole on the turf. A run may fly, but nobody sinks in. */
function standOnGround(
  actor: AthleteActor,
  { back, shuffle }: BodyOrientation,
  stands: boolean,
  lift: number,
  dt: number,
): void {
  const { shot, nodes, model } = actor;
  let up = 0;
  if (stands) {
    let low = Number.POSITIVE_INFINITY;
    for (const side of SIDES) {
      const foot = nodes.get(FEET[side]);
      if (foot) low = Math.min(low, readSole(foot) ? ball.y : heel.y);
    }
    const kicks = shot?.name === 'Shoot' || shot?.name === 'Pass';
    const running = actor.speed > JOGGING && actor.gait !== null && !kicks && !back && !shuffle;
    const gap = low - LAYER.PITCH;
    if (gap < 0 || (!running && Number.isFinite(gap))) up = -gap;
  }
  actor.ground += clamp(up - actor.ground, -SETTLE * dt, SETTLE * dt);
  model.position.y += actor.ground + lift;
}

function release(lock: FootLock): void {
  lock.locked = false;
  lock.step = lock.corr.x = lock.corr.z = 0;
}

/** Moves on a step after the body. */
function comeAfter(lock: FootLock, dt: number): void {
  const before = smooth(lock.step / STEP);
  lock.step = Math.max(0, lock.step - dt);
  const kept = smooth(lock.step / STEP) / before;
  lock.corr.x *= kept;
  lock.corr.z *= kept;
}

function lockFeet(actor: AthleteActor, dt: number, on: boolean): void {
  const { locks, legs, rig, nodes } = actor;
  const { x, z } = rig.group.position;
  const at = actor.lockAt;
  if (!at) actor.lockAt = { x, z };
  else {
    if (Math.hypot(x - at.x, z - at.z) > JUMP) for (const side of SIDES) release(locks[side]);
    at.x = x;
    at.z = z;
  }
  for (const side of SIDES) {
    const foot = nodes.get(FEET[side]);
    const thigh = nodes.get(HIPS[side]);
    if (!foot || !thigh) continue;
    const lock = locks[side];
    const { corr, anchor } = lock;
    const idx = readSole(foot);
    const point = idx ? ball : heel;
    const height = point.y - rig.group.position.y - LAYER.PITCH;
    const sunk = Math.max(0, (legs[side].busy ? SKIM : 0) - height);
    ankle.setFromMatrixPosition(foot.matrixWorld);
    ankle.y += sunk;
    if (lock.step > 0) comeAfter(lock, dt);
    const part = lock.step / STEP;
    if (part > 0) ankle.y += RISE * Math.min(1, 4.5 * part * (1 - part));
    else if (on && height < DOWN && !legs[side].busy) {
      if (!lock.locked || lock.idx !== idx) {
        lock.locked = true;
        lock.idx = idx;
        // A correction that is still fading goes on from here.
        anchor.x = point.x + corr.x;
        anchor.z = point.z + corr.z;
      }
      corr.x = anchor.x - point.x;
      corr.z = anchor.z - point.z;
      hip.setFromMatrixPosition(thigh.matrixWorld);
      const reach = Math.hypot(ankle.x + corr.x - hip.x, ankle.y - hip.y, ankle.z + corr.z - hip.z);
      const left = Math.hypot(corr.x, corr.z);
      if (left > BEHIND || (reach > REACH && left > 0.03)) {
        lock.locked = false;
        lock.step = STEP;
      }
    } else {
      lock.locked = false;
      const far = Math.hypot(corr.x, corr.z);
      const kept = far && Math.max(0, 1 - (BACK * dt) / far);
      corr.x *= kept;
      corr.z *= kept;
    }
    if (!lock.step && sunk < 1e-4 && corr.x ** 2 + corr.z ** 2 <= 1e-8) continue;
    ankle.x += corr.x;
    ankle.z += corr.z;
    solveLeg(actor, side, ankle);
  }
}
