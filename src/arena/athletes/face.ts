import { type Object3D, Vector3 } from 'three';
import { clamp } from '#common';
import type { ViewPlayer } from '#engine';
import { sceneX, sceneZ } from '../base/space.ts';
import type { ActedFrame, AthleteActor } from './actor.ts';
import { looksOf } from './dress.ts';

/** Rate per second at which fingers and eyes follow. */
const FOLLOW = 8;
/** Curl of a closed hand, radians. */
const FIST = 1.15;
/** Seconds of a blink. */
const BLINK = 0.16;
/** Radians of a lid: open, and from there to shut. */
const LID = { open: 0.12, way: 0.55 };
/** How far eyes turn, radians. */
const EYES = { aside: 0.38, up: -0.18, down: 0.3 };
/** Seen is the upper half of the ball. */
const WATCHED = 0.2;

/** Bends the fingers, blinks, and looks at the ball. */
export function animateFace(
  actor: AthleteActor,
  athlete: ViewPlayer,
  { view, dt }: ActedFrame,
): void {
  if (actor.digits.length === 0) return;
  const k = 1 - Math.exp(-FOLLOW * dt);
  actor.curl += (curlOf(actor, athlete) - actor.curl) * k;
  for (const { node, axis, gain } of actor.digits) {
    node.quaternion.setFromAxisAngle(axis, actor.curl * gain);
  }
  const lids = LID.open + LID.way * blink(actor, view.elapsed, dt);
  actor.nodes.get('LidL')?.rotation.set(lids, 0, 0);
  actor.nodes.get('LidR')?.rotation.set(lids, 0, 0);
  const head = actor.nodes.get('Head');
  const left = actor.nodes.get('EyeL');
  if (!head || !left) return;
  watch(actor, head, left, view.ball, k);
  left.rotation.set(actor.eyePitch, actor.eyeYaw, 0);
  actor.nodes.get('EyeR')?.rotation.set(actor.eyePitch, actor.eyeYaw, 0);
}

/** How far a hand is closed, radians. */
function curlOf(actor: AthleteActor, athlete: ViewPlayer): number {
  const gesture = actor.shot?.name;
  if (gesture === 'KeeperPunch' || gesture === 'Celebrate') return FIST;
  // A keeper's hands are open to catch.
  if (athlete.gk || athlete.keeper) return athlete.dive > 0 ? 0.04 : 0.16;
  return 0.36 + 0.34 * actor.move + 0.2 * actor.sprint;
}

/** How far the lids are shut, 0 to 1; everybody blinks in his own rhythm. */
function blink(actor: AthleteActor, elapsed: number, dt: number): number {
  actor.blinkIn -= dt;
  if (actor.blinkIn <= 0 && actor.blinkAge < 0) {
    actor.blinkAge = 0;
    actor.blinkIn = 2 + ((looksOf(actor.id) + Math.floor(7 * elapsed)) % 40) / 10;
  }
  if (actor.blinkAge < 0) return 0;
  actor.blinkAge += dt;
  if (actor.blinkAge < BLINK) return Math.sin((Math.PI * actor.blinkAge) / BLINK);
  actor.blinkAge = -1;
  return 0;
}

const point = new Vector3();

function watch(
  actor: AthleteActor,
  head: Object3D,
  eye: Object3D,
  ball: { x: number; y: number; z: number },
  k: number,
): void {
  head.worldToLocal(point.set(sceneX(ball.x), ball.z + WATCHED, sceneZ(ball.y))).sub(eye.position);
  const yaw = clamp(Math.atan2(point.x, point.z), -EYES.aside, EYES.aside);
  const level = Math.hypot(point.x, point.z);
  const pitch = clamp(-Math.atan2(point.y, level), EYES.up, EYES.down);
  actor.eyeYaw += (yaw - actor.eyeYaw) * k;
  actor.eyePitch += (pitch - actor.eyePitch) * k;
}
