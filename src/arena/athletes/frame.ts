import { clamp } from '#common';
import type { ViewPlayer } from '#engine';
import { facing, JUMP } from '../base/athlete/track.ts';
import { LAYER } from '../base/space.ts';
import type { ActedFrame, AthleteActor } from './actor.ts';
import { contactLegs } from './ballContact.ts';
import { animateFace } from './face.ts';
import { placeFeet } from './feet.ts';
import { ageGesture, dropGesture, gesticulate } from './gestures.ts';
import { reachWithHand } from './hands.ts';
import { lean, turnBody, twistTrunk } from './heading.ts';
import { goForHighBall } from './highBall.ts';
import { capJoints, easeJoints, settleJoints } from './joints.ts';
import { walk, weigh } from './locomotion.ts';
import { newOrientation, orient } from './orientation.ts';

/** Rate per second at which the speed that is seen follows the real one. */
const SETTLE = 12;
/** A picture of so much later or earlier belongs to another moment of play, s. */
const CUT = 0.5;
/** Share of the body that shields the ball when he stands. */
const SHIELDS = 0.68;

const toward = newOrientation();

/**
 * One athlete's pose for a frame. The order matters: the clips' pose first, then what corrects it, each
 * step on what the ones before have left.
 */
export function moveActor(actor: AthleteActor, athlete: ViewPlayer, frame: ActedFrame): void {
  const { view, dt } = frame;
  const passed = view.elapsed - (actor.lastElapsed ?? view.elapsed);
  if (Math.abs(passed) > CUT) {
    dropGesture(actor);
    actor.lastElapsed = actor.lockAt = null;
  }
  if (actor.lastElapsed === null) actor.yaw = facing(athlete);
  else if (dt === 0 && passed === 0) {
    actor.rig.group.rotation.y = actor.yaw;
    return;
  }
  const covered = takeWay(actor);

  gesticulate(actor, athlete, frame);
  const speed = Math.hypot(athlete.vx, athlete.vy);
  const gained = settleSpeed(actor, speed, dt);
  const overlay = ageGesture(actor, dt);
  const carries = view.ball.owner === athlete.id && !athlete.keeper;
  const shields = carries && athlete.shield?.active ? SHIELDS * clamp(1 - speed / 1.5, 0, 1) : 0;
  const busy = carries || actor.shot !== null || athlete.action !== null || athlete.dive > 0;
  orient(athlete, view.ball, speed, actor.yaw, busy, toward);
  const steps = actor.shot?.upper ? 1 : 1 - overlay;
  walk(actor, athlete, view, toward, covered, steps * (1 - shields), dt);
  weigh(actor, 'Shield', shields * (1 - overlay));
  playClips(actor, dt);

  if (!actor.shot && view.control === athlete.id) drawBack(actor, view.charge);
  easeJoints(actor, dt);
  actor.model.position.set(0, LAYER.PITCH, 0);
  turnBody(actor, toward, dt);
  lean(actor, athlete, gained, dt);
  contactLegs(actor, athlete, frame, carries);
  goForHighBall(actor, athlete, frame);
  if (shields > 0 && athlete.shield!.side < 0) shieldOtherSide(actor);
  twistTrunk(actor, toward, dt);
  capJoints(actor, dt);
  placeFeet(actor, athlete, toward, dt);
  reachWithHand(actor, athlete, dt);
  settleJoints(actor, dt);
  animateFace(actor, athlete, frame);
  actor.lastElapsed = view.elapsed;
}

/** Metres that he has come since the last frame; one who was put elsewhere starts afresh there. */
function takeWay(actor: AthleteActor): number {
  const { lockAt, rig } = actor;
  const { x, z } = rig.group.position;
  const way = lockAt ? Math.hypot(x - lockAt.x, z - lockAt.z) : 0;
  if (way <= JUMP) return way;
  dropGesture(actor);
  actor.lockAt = null;
  return 0;
}

/** Has what is seen of his speed follow the real one; returns the m/s that it has gained. */
function settleSpeed(actor: AthleteActor, speed: number, dt: number): number {
  const before = actor.speed;
  const settled = 1 - Math.exp(-SETTLE * dt);
  actor.speed += (speed - actor.speed) * settled;
  actor.move += (clamp(speed / 1.4, 0, 1) - actor.move) * settled;
  actor.sprint += (clamp((speed - 5) / 3, 0, 1) - actor.sprint) * settled;
  return actor.speed - before;
}

/**
 * The mixer leaves alone what its clips hold still, so the last pose comes back before it: otherwise
 * each frame's corrections would pile up.
 */
function playClips({ animationPose, mixer }: AthleteActor, dt: number): void {
  for (const { node, position, quaternion } of animationPose) {
    node.position.copy(position);
    node.quaternion.copy(quaternion);
  }
  mixer.update(dt);
  for (const { node, position, quaternion } of animationPose) {
    position.copy(node.position);
    quaternion.copy(node.quaternion);
  }
}

/** The kicking leg goes back while a shot is being charged. */
function drawBack({ nodes }: AthleteActor, charge: number): void {
  const thigh = nodes.get('ThighR');
  if (!thigh || charge <= 0) return;
  thigh.rotation.x += 0.55 * Math.min(1, charge);
  const shin = nodes.get('ShinR');
  if (shin) shin.rotation.x += 0.6 * Math.min(1, charge);
}

/** The clip keeps off an opponent on the right. */
function shieldOtherSide({ nodes }: AthleteActor): void {
  for (const name of ['Chest', 'Hips']) {
    const { rotation } = nodes.get(name)!;
    rotation.y = -rotation.y;
  }
}
