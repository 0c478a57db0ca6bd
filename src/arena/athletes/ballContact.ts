import { MathUtils, Vector3 } from 'three';
import { clamp } from '#common';
import { type MatchEvent, PARAMS, type ViewPlayer } from '#engine';
import { type Side, SWING_END } from '../assetContract.ts';
import { facing } from '../base/athlete/track.ts';
import { ballAt } from '../base/space.ts';
import type { ActedFrame, AthleteActor, LegOffset, Manner } from './actor.ts';
import { gaitWeights, newGaitWeights } from './gait.ts';
import { turnedTo } from './heading.ts';
import { CHEST, heightIn } from './highBall.ts';
import { moveLegs, touchBall } from './legs.ts';
import { FEET } from './limb.ts';

type Ball = ActedFrame['view']['ball'];

/** The foot is at the ball so long before and after the contact that a picture shows it, s. */
const FRAME = 1 / 60;
/** Share of a kick's swing after which the foot goes for the ball. */
const AIMS = 0.4;
/** Share of a kick's swing after which the other foot stands beside the ball. */
const LANDS = 0.8;
/** Seconds before a loose ball is there in which a foot goes to meet it. */
const EXPECTS = 0.22;
/** How far the hips go down for a kick or a tackle, metres. */
const SINK = 0.12;
/** How far the body follows a foot, metres. */
const LUNGE = 0.25;
/** How fast feet go to the ball, m/s. */
const KICKING = 26;
const STEPPING = 8;

const smooth = (share: number): number => MathUtils.smoothstep(share, 0, 1);

type Action = NonNullable<ViewPlayer['action']>;

const KICK: Manner = { inside: false, lunge: LUNGE, lift: 0, speed: KICKING };
const PUSH: Manner = { inside: true, lunge: LUNGE, lift: 0.02, speed: KICKING };
const WIN: Manner = { inside: true, lunge: LUNGE, lift: 0, speed: KICKING };
/** Thrown into a shot. */
const BLOCK: Manner = { ...WIN, lunge: 0.6 };
const DRIBBLE: Manner = { inside: false, lunge: 0, lift: 0.03, speed: STEPPING };
/** A touch that nobody could foresee. */
const TAP: Manner = { ...DRIBBLE, speed: KICKING };
const STOP: Manner = { inside: true, lunge: LUNGE, lift: 0.03, speed: STEPPING };

const MANNERS: Partial<Record<Action['kind'], Manner>> = {
  shoot: KICK,
  pass: PUSH,
  tackle: WIN,
};
/** From how far away somebody who throws himself into a shot reaches it, metres. */
const BLOCKS = { leg: PARAMS.BLOCK_LEG, slide: PARAMS.BLOCK_SLIDE };

const spot = new Vector3();
/** Heading of a way; where he faces when there is none. */
const headingOf = ({ yaw }: AthleteActor, dx: number, dy: number): number =>
  Math.hypot(dx, dy) < 1e-3 ? yaw : Math.atan2(dx, dy);

/** Brings the legs to the ball: to kick, carry, stop or win it. */
export function contactLegs(
  actor: AthleteActor,
  p: ViewPlayer,
  { view, events, dt }: ActedFrame,
  carries: boolean,
): void {
  const { ball } = view;
  actor.gaitWarp = 1;
  for (const event of events) {
    if ('player' in event && event.player === p.id) meetNow(actor, p, event, ball);
  }
  // A shoulder charge leaves the ball to the shoulder.
  const strikes =
    actor.shot?.authoritative && MANNERS[p.action!.kind] && p.action!.style !== 'shoulder';
  let sink = 0;
  if (strikes) sink = SINK * strike(actor, p, ball);
  else if (carries && p.dribble) carry(actor, p, ball);
  else if (p.action?.kind === 'block') sink = SINK * block(actor, p, ball);
  else if (!p.keeper && !ball.owner && !ball.shot) meet(actor, p, ball, PARAMS.REACH, STOP);
  else actor.touchSide = null;
  moveLegs(actor, dt, sink);
}

/** A foot is where the ball was touched, whatever it was about. */
function meetNow(actor: AthleteActor, p: ViewPlayer, event: MatchEvent, ball: Ball): void {
  if (event.kind === 'dribble-touch') {
    ballAt(spot, event.x, event.y, 0);
    touchBall(nearerLeg(actor, spot), TAP, 1, spot, headingOf(actor, event.dx, event.dy));
  } else if (event.kind === 'first-touch' && event.height < CHEST) {
    ballAt(spot, event.x, event.y, event.height);
    const way = headingOf(actor, event.x - p.x, event.y - p.y);
    touchBall(nearerLeg(actor, spot), STOP, 1, spot, way);
  } else if (event.kind === 'block' && p.action?.contactX !== undefined) {
    ballAt(spot, p.action.contactX, p.action.contactY!, ball.z);
    touchBall(nearerLeg(actor, spot), BLOCK, 1, spot, actor.yaw);
  } else if ((event.kind === 'shot' || event.kind === 'pass') && !p.action && event.z < CHEST) {
    // Set pieces leave the foot without a swing before.
    const leg = actor.legs[actor.shot?.mirror ? 'L' : 'R'];
    touchBall(leg, KICK, 1, ballAt(spot, event.x, event.y, event.z), actor.yaw);
  }
}

const foot = new Vector3();

/** The leg whose foot is nearer to a ball. */
function nearerLeg({ nodes, legs }: AthleteActor, ball: Vector3): LegOffset {
  const away = (side: Side) => nodes.get(FEET[side])!.getWorldPosition(foot).distanceTo(ball);
  return away('L') < away('R') ? legs.L : legs.R;
}

/** The foot on whose side of somebody with this heading a place is, seen from him. */
export const footBy = (yaw: number, dx: number, dy: number): Side =>
  dx * Math.cos(yaw) - dy * Math.sin(yaw) > 0 ? 'L' : 'R';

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

/** Swings a foot through the ball, or puts it there to win it; returns how far it is there. */
function strike(actor: AthleteActor, p: ViewPlayer, ball: Ball): number {
  const { kind, elapsed, contact, contacted, contactX, contactY, targetX, targetY } = p.action!;
  const left = contact - elapsed;
  actor.touchSide = null;
  if (left < -FRAME && contacted) return 0;
  // The clip draws the leg back; at the end of its swing the foot finds the ball.
  const weight = smooth(((elapsed + FRAME) / contact - AIMS) / (1 - AIMS));
  const x = contactX ?? ball.x + ball.vx * left;
  const y = contactY ?? ball.y + ball.vy * left;
  const aims = targetX !== undefined && targetY !== undefined;
  const way = headingOf(actor, aims ? targetX - x : x - p.x, aims ? targetY - y : y - p.y);
  const foot = actor.shot!.mirror ? 'L' : 'R';
  ballAt(spot, x, y, left > 0 ? ball.z : 0);
  touchBall(actor.legs[foot], MANNERS[kind]!, weight, spot, way);
  if (kind === 'shoot' || kind === 'pass') {
    const lands = smooth((elapsed + FRAME) / (LANDS * contact));
    const near = clamp((0.95 - Math.hypot(x - p.x, y - p.y)) / 0.2, 0, 1);
    const support = foot === 'L' ? 'R' : 'L';
    touchBall(actor.legs[support], null, lands * near, ballAt(spot, x, y, 0), way);
  }
  return weight;
}

/** The foot that ends its swing with the next touch goes to the ball, and the steps hurry for it. */
function carry(actor: AthleteActor, p: ViewPlayer, ball: Ball): void {
  const { phase, interval } = p.dribble!;
  const left = Math.max(0, (1 - phase) * interval);
  const gap = Math.hypot(ball.x - p.x, ball.y - p.y);
  const weight = smooth((phase - 0.6) / 0.4) * clamp((1 - gap) / 0.25, 0, 1);
  if (actor.gait && phase >= 0.3 && actor.speed > 1.2) timeSteps(actor, left);
  else if (weight > 0) actor.touchSide ??= freeFoot(actor, p, ball);

  if (weight > 0 && actor.touchSide) {
    const x = ball.x + ball.vx * left;
    const y = ball.y + ball.vy * left;
    const way = headingOf(actor, x - p.x, y - p.y);
    touchBall(actor.legs[actor.touchSide], DRIBBLE, weight, ballAt(spot, x, y, 0), way);
  } else if (phase < 0.3) actor.touchSide = null;
}

const steps = newGaitWeights();
/** Of a cycle: how far a foot is from the end of its swing, -0.5 to 0.5. */
const toSwingEnd = (phase: number): number => {
  const short = SWING_END - phase;
  return short - Math.round(short);
};

function timeSteps(actor: AthleteActor, left: number): void {
  const { gait, speed, gaitPhase } = actor;
  const ahead = (left * speed) / Math.max(0.3, gaitWeights(gait!, speed, steps).stride);
  const l = toSwingEnd(gaitPhase + ahead);
  const r = toSwingEnd(gaitPhase + 0.5 + ahead);
  actor.touchSide ??= Math.abs(l) <= Math.abs(r) ? 'L' : 'R';
  const error = actor.touchSide === 'L' ? l : r;
  if (ahead > 0.02) actor.gaitWarp = clamp(1 + error / ahead, 0.85, 1.15);
}

function freeFoot(actor: AthleteActor, p: ViewPlayer, ball: Ball): Side {
  const { L, R } = actor.locks;
  if (L.locked !== R.locked) return L.locked ? 'R' : 'L';
  return footBy(actor.yaw, ball.x - p.x, ball.y - p.y);
}

/** Throws himself into a shot, with the foot for which his gesture is made; returns how far that is there. */
function block(actor: AthleteActor, p: ViewPlayer, ball: Ball): number {
  actor.touchSide = actor.shot?.mirror ? 'L' : 'R';
  return ball.shot
    ? meet(actor, p, ball, BLOCKS[p.action!.style as keyof typeof BLOCKS], BLOCK)
    : 0;
}

/** Seconds until a ball seen from him at (dx, dy), moving at (vx, vy), is in reach; Infinity: never. */
function timeToReach(dx: number, dy: number, vx: number, vy: number, reach: number): number {
  const far = dx * dx + dy * dy - reach ** 2;
  if (far <= 0) return 0;
  const closing = -(dx * vx + dy * vy);
  const speed = vx * vx + vy * vy;
  const short = closing * closing - speed * far;
  return closing > 0 && short >= 0
    ? (closing - Math.sqrt(short)) / speed
    : Number.POSITIVE_INFINITY;
}

/** Has the nearer foot ready where a ball will come into reach; returns how far it is there. */
function meet(
  actor: AthleteActor,
  p: ViewPlayer,
  ball: Ball,
  reach: number,
  manner: Manner,
): number {
  const time = timeToReach(ball.x - p.x, ball.y - p.y, ball.vx - p.vx, ball.vy - p.vy, reach);
  const height = heightIn(ball, time);
  if (time > EXPECTS || height > CHEST) {
    actor.touchSide = null;
    return 0;
  }
  const x = ball.x + ball.vx * time;
  const y = ball.y + ball.vy * time;
  actor.touchSide ??= footBy(actor.yaw, x - p.x, y - p.y);
  const weight = smooth(1.1 - time / EXPECTS);
  const way = headingOf(actor, x - p.x, y - p.y);
  touchBall(actor.legs[actor.touchSide], manner, weight, ballAt(spot, x, y, height), way);
  return weight;
}
