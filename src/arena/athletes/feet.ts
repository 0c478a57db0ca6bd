import { MathUtils, Vector3 } from 'three';
import { clamp } from '#common';
import type { ViewPlayer } from '#engine';
import { DIVE_TIMES, type GestureName, SIDES, type Side } from '../assetContract.ts';
import { LAYER } from '../base/space.ts';
import type { AthleteActor, BodyOrientation, FootLock } from './actor.ts';
import { SKIM } from './legs.ts';
import { FEET, HIPS, solveLeg } from './limb.ts';
import { lowerPoint } from './sole.ts';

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
/** How fast the whole body goes up or down for its soles, m/s. */
const SETTLE = 1.2;
/** From here on both feet leave the ground in a stride, m/s. */
const JOGGING = 1.9;

/** Gestures whose clips know how high the body is. */
const AIRBORNE: readonly GestureName[] = [
  'Header',
  'KeeperCatchHigh',
  'KeeperPunch',
  'SlideTackle',
  'Celebrate',
  'Fall',
];

const flies = ({ shot }: AthleteActor): boolean =>
  shot?.dive === true && shot.action.time >= DIVE_TIMES.leave;

/** Whether he carries himself on his feet, as far as his gesture says. */
export const stands = (actor: AthleteActor): boolean => {
  const { shot } = actor;
  return !shot || !(flies(actor) || shot.getup || AIRBORNE.includes(shot.name));
};

export const newLock = (): FootLock => ({
  locked: false,
  step: 0,
  idx: 0,
  anchor: { x: 0, z: 0 },
  corr: { x: 0, z: 0 },
});

/** Stands an athlete on the turf, on feet that stay where they came down. */
export function placeFeet(
  actor: AthleteActor,
  { wall }: ViewPlayer,
  orientation: BodyOrientation,
  dt: number,
): void {
  const lift = wall?.lift ?? 0;
  const up = stands(actor) ? toGround(actor, orientation) : 0;
  actor.ground += clamp(up - actor.ground, -SETTLE * dt, SETTLE * dt);
  actor.model.position.y += actor.ground + lift;

  const { locks, lockAt, rig, shot } = actor;
  const { x, z } = rig.group.position;
  if (!lockAt || Math.hypot(x - lockAt.x, z - lockAt.z) > JUMP) {
    for (const side of SIDES) release(locks[side]);
  }
  actor.lockAt ??= { x, z };
  actor.lockAt.x = x;
  actor.lockAt.z = z;
  const grips = shot?.name !== 'SlideTackle' && !flies(actor) && lift < 0.005;
  for (const side of SIDES) placeFoot(actor, side, grips, dt);
}

const point = new Vector3();

/** How far up the lower sole is put on the turf. A run may fly, but nobody sinks in. */
function toGround(actor: AthleteActor, { back, shuffle }: BodyOrientation): number {
  const { shot, nodes, speed, gait } = actor;
  let low = Number.POSITIVE_INFINITY;
  for (const side of SIDES) {
    const foot = nodes.get(FEET[side]);
    if (!foot) return 0;
    lowerPoint(foot, point);
    low = Math.min(low, point.y);
  }
  const kicks = shot?.name === 'Shoot' || shot?.name === 'Pass';
  const runs = speed > JOGGING && gait !== null && !kicks && !back && !shuffle;
  const up = LAYER.PITCH - low;
  return runs ? Math.max(0, up) : up;
}

function release(lock: FootLock): void {
  lock.locked = false;
  lock.step = lock.corr.x = lock.corr.z = 0;
}

const ankle = new Vector3();

/** Keeps a foot where it came down, or has it step after a body that has left it behind. */
function placeFoot(actor: AthleteActor, side: Side, grips: boolean, dt: number): void {
  const foot = actor.nodes.get(FEET[side]);
  if (!foot) return;
  const lock = actor.locks[side];
  const { corr } = lock;
  const { busy } = actor.legs[side];
  const idx = lowerPoint(foot, point);
  const height = point.y - LAYER.PITCH;
  const sunk = Math.max(0, (busy ? SKIM : 0) - height);
  ankle.setFromMatrixPosition(foot.matrixWorld);
  ankle.y += sunk;
  if (lock.step > 0) comeAfter(lock, dt);
  if (lock.step > 0) {
    const part = lock.step / STEP;
    ankle.y += RISE * Math.min(1, 4.5 * part * (1 - part));
  } else if (grips && !busy && height < DOWN) hold(actor, side, idx);
  else {
    lock.locked = false;
    const far = Math.hypot(corr.x, corr.z);
    const kept = far && Math.max(0, 1 - (BACK * dt) / far);
    corr.x *= kept;
    corr.z *= kept;
  }
  if (!lock.step && sunk < 1e-4 && corr.x === 0 && corr.z === 0) return;
  ankle.x += corr.x;
  ankle.z += corr.z;
  solveLeg(actor, side, ankle);
}

const smooth = (share: number): number => MathUtils.smoothstep(share, 0, 1);

/** Moves on a step after the body. */
function comeAfter(lock: FootLock, dt: number): void {
  const before = smooth(lock.step / STEP);
  lock.step = Math.max(0, lock.step - dt);
  const kept = smooth(lock.step / STEP) / before;
  lock.corr.x *= kept;
  lock.corr.z *= kept;
}

const hip = new Vector3();

function hold(actor: AthleteActor, side: Side, idx: 0 | 1): void {
  const lock = actor.locks[side];
  const { corr, anchor } = lock;
  if (!lock.locked || lock.idx !== idx) {
    lock.locked = true;
    lock.idx = idx;
    // A correction that is still fading goes on from here.
    anchor.x = point.x + corr.x;
    anchor.z = point.z + corr.z;
  }
  corr.x = anchor.x - point.x;
  corr.z = anchor.z - point.z;
  const behind = Math.hypot(corr.x, corr.z);
  actor.nodes.get(HIPS[side])?.getWorldPosition(hip).sub(ankle);
  const reach = Math.hypot(corr.x - hip.x, hip.y, corr.z - hip.z);
  if (behind < BEHIND && (reach < REACH || behind < 0.03)) return;
  lock.locked = false;
  lock.step = STEP;
}
