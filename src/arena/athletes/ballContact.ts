import { MathUtils } from 'three';
import { clamp } from '#common';
import { PARAMS, type ViewPlayer } from '#engine';
import { type Side, SWING_END } from '../assetContract.ts';
import type { ActedFrame, AthleteActor } from './actor.ts';
import { gaitWeights, newGaitWeights } from './gait.ts';
import { CHEST, heightIn } from './highBall.ts';
import { type Manner, moveLegs, touchBall } from './legs.ts';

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
/** How fast a foot leaves its stride, m/s. */
const KICKING = 26;
const STEPPING = 8;

const smooth = (share: number): number => MathUtils.smoothstep(share, 0, 1);

type Action = NonNullable<ViewPlayer['action']>;

/** What is done with the right foot. */
const MANNERS: Partial<Record<Action['kind'], Manner>> = {
  shoot: { inside: false, lunge: true, lift: 0 },
  pass: { inside: true, lunge: true, lift: 0.02 },
  tackle: { inside: true, lunge: true, lift: 0 },
  block: { inside: true, lunge: true, lift: 0 },
};
const DRIBBLE: Manner = { inside: false, lunge: false, lift: 0.03 };
const STOP: Manner = { inside: true, lunge: true, lift: 0.03 };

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
    if (event.kind === 'dribble-touch' && event.player === p.id) {
      const { x, y, dx, dy } = event;
      touchBall(actor.touchSide ?? nearerFoot(actor, p, x, y), 1, x, y, 0, dx, dy, DRIBBLE);
    } else if (event.kind === 'first-touch' && event.player === p.id && event.height < CHEST) {
      const { x, y, height } = event;
      const side = actor.touchSide ?? nearerFoot(actor, p, x, y);
      touchBall(side, 1, x, y, height, x - p.x, y - p.y, STOP);
    }
  }
  // A shoulder charge leaves the ball to the shoulder.
  const strikes =
    actor.shot?.authoritative && MANNERS[p.action!.kind] && p.action!.style !== 'shoulder';
  let sink = 0;
  if (strikes) sink = SINK * strike(actor, p, ball);
  else if (carries && p.dribble) carry(actor, p, ball);
  else if (!p.keeper && !ball.owner && !ball.shot) meet(actor, p, ball);
  else actor.touchSide = null;
  moveLegs(actor, dt, sink, strikes ? KICKING : STEPPING);
}

/** The foot on whose side of him a place is. */
const nearerFoot = ({ yaw }: AthleteActor, p: ViewPlayer, x: number, y: number): Side =>
  (x - p.x) * Math.cos(yaw) - (y - p.y) * Math.sin(yaw) > 0 ? 'L' : 'R';

/** Swings the right foot through the ball, or puts it there to win it; returns how far it is there. */
function strike(actor: AthleteActor, p: ViewPlayer, ball: Ball): number {
  const { kind, elapsed, contact, contactX, contactY, targetX, targetY } = p.action!;
  const left = contact - elapsed;
  actor.touchSide = null;
  if (left < -FRAME) return 0;
  // The clip draws the leg back; at the end of its swing the foot finds the ball.
  const weight = smooth(((elapsed + FRAME) / contact - AIMS) / (1 - AIMS));
  const x = contactX ?? ball.x + ball.vx * left;
  const y = contactY ?? ball.y + ball.vy * left;
  const aims = kind !== 'block' && targetX !== undefined && targetY !== undefined;
  const dx = aims ? targetX - x : x - p.x;
  const dy = aims ? targetY - y : y - p.y;
  touchBall('R', weight, x, y, left > 0 ? ball.z : 0, dx, dy, MANNERS[kind]!);
  if (kind === 'shoot' || kind === 'pass') {
    const lands = smooth((elapsed + FRAME) / (LANDS * contact));
    const near = clamp((0.95 - Math.hypot(x - p.x, y - p.y)) / 0.2, 0, 1);
    touchBall('L', lands * near, x, y, 0, dx, dy, null);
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
    touchBall(actor.touchSide, weight, x, y, 0, x - p.x, y - p.y, DRIBBLE);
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
  return nearerFoot(actor, p, ball.x, ball.y);
}

/** Seconds until a ball seen from him at (dx, dy), moving at (vx, vy), is in his reach; Infinity: never. */
function timeToReach(dx: number, dy: number, vx: number, vy: number): number {
  const far = dx * dx + dy * dy - PARAMS.REACH ** 2;
  if (far <= 0) return 0;
  const closing = -(dx * vx + dy * vy);
  const speed = vx * vx + vy * vy;
  const short = closing * closing - speed * far;
  return closing > 0 && short >= 0
    ? (closing - Math.sqrt(short)) / speed
    : Number.POSITIVE_INFINITY;
}

/** Has the nearer foot ready where a loose ball will come into his reach. */
function meet(actor: AthleteActor, p: ViewPlayer, ball: Ball): void {
  const time = timeToReach(ball.x - p.x, ball.y - p.y, ball.vx - p.vx, ball.vy - p.vy);
  const height = heightIn(ball, time);
  if (time > EXPECTS || height > CHEST) {
    actor.touchSide = null;
    return;
  }
  const x = ball.x + ball.vx * time;
  const y = ball.y + ball.vy * time;
  actor.touchSide ??= nearerFoot(actor, p, x, y);
  const weight = smooth(1.1 - time / EXPECTS);
  touchBall(actor.touchSide, weight, x, y, height, x - p.x, y - p.y, STOP);
}
