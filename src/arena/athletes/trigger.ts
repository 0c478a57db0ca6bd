import { LoopOnce } from 'three';
import { GESTURES, type GestureName } from '../assetContract.ts';
import type { AthleteActor, GestureState } from './actor.ts';
import { MIRRORED, STRIDE_GESTURES, UPPER } from './clips.ts';

/** From here on the legs keep their stride, m/s. */
export const RUNNING = 1.5;

/** Seconds into the clip at which one begins whose contact is now. */
const UNDER_WAY: Partial<Record<GestureName, number>> = {
  Pass: GESTURES.Pass.contact,
  Shoot: GESTURES.Shoot.contact,
  Tackle: 0.1,
  Stumble: 0.06,
  Evade: 0.06,
};

/**
 * Starts a gesture in place of the one in play; null when the model doesn't have it. `mirror`: for the
 * other side, if that makes a difference.
 */
export function trigger(
  actor: AthleteActor,
  name: GestureName,
  yaw: number | null = null,
  mirror = false,
): GestureState | null {
  // A stumble is the legs' own.
  const running = actor.speed > RUNNING && name !== 'Stumble' && STRIDE_GESTURES.includes(name);
  const side = mirror && actor.actions.has(name + MIRRORED) ? MIRRORED : '';
  const overStride = running ? actor.actions.get(name + UPPER + side) : undefined;
  const action = overStride ?? actor.actions.get(name + side);
  if (!action) return null;
  actor.shot?.action.stop();
  const { duration: length } = action.getClip();
  const start = overStride ? 0 : Math.min(UNDER_WAY[name] ?? 0, 0.3 * length);
  action.reset().setLoop(LoopOnce, 1).setEffectiveWeight(1).setEffectiveTimeScale(1).play();
  action.clampWhenFinished = false;
  action.time = start;
  actor.shot = {
    name,
    upper: overStride !== undefined,
    mirror: side !== '',
    action,
    age: 0,
    duration: length - start,
    yaw,
    fadeIn: start < 0.001,
    authoritative: false,
    dive: false,
    peakAt: 0,
    getup: false,
  };
  return actor.shot;
}

/** Starts a gesture at a moment of its clip, fully there at once. */
export function triggerAt(
  actor: AthleteActor,
  name: GestureName,
  yaw: number | null,
  time: number,
): GestureState | null {
  const gesture = trigger(actor, name, yaw);
  if (!gesture) return null;
  gesture.action.time = time;
  gesture.duration = gesture.action.getClip().duration - time;
  gesture.fadeIn = false;
  return gesture;
}
