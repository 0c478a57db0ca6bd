import { MathUtils, Vector3 } from 'three';
import { clamp } from '#common';
import type { ViewPlayer } from '#engine';
import type { Side } from '../assetContract.ts';
import { facing } from '../base/athlete/track.ts';
import { ballAt } from '../base/space.ts';
import type { ActedFrame, AthleteActor, Manner } from './actor.ts';
import { footBy, headingOf, turnedTo } from './heading.ts';
import { touchBall } from './legs.ts';
import { KICK, PUSH, WIN } from './manners.ts';

const { smoothstep } = MathUtils;

type Ball = ActedFrame['view']['ball'];
type Action = NonNullable<ViewPlayer['action']>;

/** The foot is at the ball so long before and after the contact that a picture shows it, s. */
const FRAME = 1 / 60;
/** Share of a kick's swing after which the foot goes for the ball. */
const AIMS = 0.4;
/** Share of a kick's swing after which the other foot stands beside the ball. */
const LANDS = 0.8;

/** The actions in which a foot meets the ball at a time that is known. */
const STRIKES: Partial<Record<Action['kind'], Manner>> = { shoot: KICK, pass: PUSH, tackle: WIN };

/** A shoulder charge leaves the ball to the shoulder. */
export const isStrike = ({ kind, style }: Action): boolean =>
  STRIKES[kind] !== undefined && style !== 'shoulder';

/** The foot on whose side the ball will be when his action meets it. */
export function strikingFoot(actor: AthleteActor, p: ViewPlayer, ball: Ball): Side {
  const { kind, contact, elapsed, targetX, targetY } = p.action!;
  const left = contact - elapsed;
  // A shot that somebody wants to block is not struck yet.
  const x = kind === 'block' ? targetX! : ball.x + ball.vx * left;
  const y = kind === 'block' ? targetY! : ball.y + ball.vy * left;
  const yaw = turnedTo(actor, facing(p), left);
  return footBy(yaw, x - p.x - p.vx * left, y - p.y - p.vy * left);
}

const spot = new Vector3();

/** Swings a foot through the ball, or puts it there to win it; returns how far it is there. */
export function strike(actor: AthleteActor, p: ViewPlayer, ball: Ball): number {
  const { kind, elapsed, contact, contacted, contactX, contactY, targetX, targetY } = p.action!;
  const left = contact - elapsed;
  actor.touchSide = null;
  if (left < -FRAME && contacted) return 0;
  // The clip draws the leg back; at the end of its swing the foot finds the ball.
  const weight = smoothstep((elapsed + FRAME) / contact, AIMS, 1);
  const x = contactX ?? ball.x + ball.vx * left;
  const y = contactY ?? ball.y + ball.vy * left;
  const aims = targetX !== undefined && targetY !== undefined;
  const way = headingOf(actor, aims ? targetX - x : x - p.x, aims ? targetY - y : y - p.y);
  const foot = actor.shot!.mirror ? 'L' : 'R';
  ballAt(spot, x, y, left > 0 ? ball.z : 0);
  touchBall(actor.legs[foot], STRIKES[kind]!, weight, spot, way);
  if (kind === 'shoot' || kind === 'pass') {
    const lands = smoothstep((elapsed + FRAME) / contact, 0, LANDS);
    const near = clamp((0.95 - Math.hypot(x - p.x, y - p.y)) / 0.2, 0, 1);
    const support = foot === 'L' ? 'R' : 'L';
    touchBall(actor.legs[support], null, lands * near, ballAt(spot, x, y, 0), way);
  }
  return weight;
}
