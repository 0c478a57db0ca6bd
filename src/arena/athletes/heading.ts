import { clamp } from '#common';
import type { ViewPlayer } from '#engine';
import type { Side } from '../assetContract.ts';
import { wrap } from '../base/athlete/track.ts';
import type { AthleteActor, BodyOrientation } from './actor.ts';

/** Rates per second. */
const TURN = 16;
/** Nobody turns on his heel faster, rad/s. */
const FASTEST = 13;
const YAW_RATE = 10;
const BANK = 8;
const SURGE = 6;
const TWIST = 8;

const GRAVITY = 9.81;
/** Share of the lean that the curve would ask of a man on wheels, and the most of it. */
const BANKS = { share: 0.55, most: 0.3 };

/** Turns the body to where the gesture or the legs point. */
export function turnBody(actor: AthleteActor, { yaw }: BodyOrientation, dt: number): void {
  const wanted = actor.shot?.yaw ?? yaw;
  const turn = wrap(wanted - actor.yaw) * (1 - Math.exp(-TURN * dt));
  actor.yaw += clamp(turn, -FASTEST * dt, FASTEST * dt);
  actor.rig.group.rotation.y = actor.yaw;
}

/** Heading of a way; where he faces when there is none. */
export const headingOf = ({ yaw }: AthleteActor, dx: number, dy: number): number =>
  Math.hypot(dx, dy) < 1e-3 ? yaw : Math.atan2(dx, dy);

/** The foot on whose side of somebody with this heading a place is, seen from him. */
export const footBy = (yaw: number, dx: number, dy: number): Side =>
  dx * Math.cos(yaw) - dy * Math.sin(yaw) > 0 ? 'L' : 'R';

/** How far round he will be in so many seconds when he turns to a heading. */
export const turnedTo = ({ yaw }: AthleteActor, wanted: number, seconds: number): number =>
  yaw + clamp(wrap(wanted - yaw), -FASTEST * seconds, FASTEST * seconds);

/**
 * Leans into the curve of his way and against what speeds him up or brakes him. `gained`: m/s since the
 * last frame.
 */
export function lean(
  actor: AthleteActor,
  { vx, vy }: ViewPlayer,
  gained: number,
  dt: number,
): void {
  const speed = Math.hypot(vx, vy);
  const heading = speed > 0.4 ? Math.atan2(vx, vy) : actor.head;
  const turned = heading === null || actor.head === null ? 0 : wrap(heading - actor.head);
  actor.head = heading;
  const per = dt > 0 ? 1 / dt : 0;
  actor.yawRate += (turned * per - actor.yawRate) * (1 - Math.exp(-YAW_RATE * dt));
  const curve = (-BANKS.share * speed * actor.yawRate) / GRAVITY;
  const bank = clamp(curve, -BANKS.most, BANKS.most) * clamp((speed - 1.5) / 1.5, 0, 1);
  actor.bank += (bank - actor.bank) * (1 - Math.exp(-BANK * dt));
  actor.acc += (gained * per - actor.acc) * (1 - Math.exp(-SURGE * dt));
  actor.model.rotation.set(clamp(0.016 * actor.acc, -0.08, 0.12), 0, actor.bank);
}

/** Turns the trunk from the legs towards the ball. */
export function twistTrunk(actor: AthleteActor, { twist }: BodyOrientation, dt: number): void {
  actor.twist += (twist - actor.twist) * (1 - Math.exp(-TWIST * dt));
  if (Math.abs(actor.twist) <= 0.001) return;
  actor.nodes.get('Chest')?.rotateY(0.55 * actor.twist);
  actor.nodes.get('Head')?.rotateY(0.45 * actor.twist);
}
