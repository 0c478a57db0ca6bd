import { MathUtils } from 'three';
import { clamp } from '#common';
import { PARAMS, type ViewPlayer } from '#engine';
import { type Side, SWING_END } from '../assetContract.ts';
import type { ActedFrame, AthleteActor } from './actor.ts';
import { gaitWeights, newGaitWeights } from './gait.ts';
import { ballAt, moveLegs, touches } from './legs.ts';

type Ball = ActedFrame['view']['ball'];

/** The foot is at the ball so long before and after the contact that a picture shows it, s. */
const FRAME = 1 / 60;
/** Share of a kick's swing after which the foot goes for the ball. */
const AIMS = 0.4;
/** Seconds before a loose ball is there in which a foot goes to meet it. */
const EXPECTS = 0.22;
/** How far the hips go down for a kick or a tackle, metres. */
const SINK = 0.12;
/** How fast a foot leaves its stride, m/s. */
const KICKING = 26;
const STEPPING = 8;

const smooth = (share: number): number => MathUtils.smoothstep(share, 0, 1);

/** How a foot meets the ball: with its inside or the instep, the body after it or not, so far off the turf. */
interface Manner {
  inside: boolean;
  lunge: boolean;
  lift: number;
}
const SHOT: Manner = { inside: false, lunge: true, lift: 0 };
const PASS: Manner = { inside: true, lunge: true, lift: 0.02 };
const TACKLE: Manner = { inside: true, lunge: true, lift: 0 };
const DRIBBLE: Manner = { inside: false, lunge: false, lift: 0.03 };
const STOP: Manner = { inside: true, lunge: true, lift: 0.03 };

/** Has a foot go to a ball on the pitch, by `weight` of the way there; (dx, dy) is the touch's direction. */
function reach(
  side: Side,
  weight: number,
  x: number,
  y: number,
  z: number,
  dx: number,
  dy: number,
  manner: Manner,
): void {
  if (weight <= 0) return;
  const touch = touches[side];
  touch.weight = weight;
  ballAt(touch.ball, x, y, z);
  touch.way = Math.hypot(dx, dy) < 1e-3 ? null : Math.atan2(dx, dy);
  touch.inside = manner.inside;
  touch.lunge = manner.lunge;
  touch.lift = manner.lift;
}

/** Brings the legs to the ball: to kick, carry, stop or win it. */
export function contactLegs(
  actor: AthleteActor,
  p: ViewPlayer,
  { view, events, dt }: ActedFrame,
  carries: boolean,
): void {
  const { ball } = view;
  actor.gaitWarp = 1;
  const strikes = actor.shot?.authoritative && STRIKES.includes(p.action?.kind);
  let sink = 0;
  if (strikes) sink = SINK * strike(actor, p, ball);
  else if (carries && p.dribble) carry(actor, p, ball);
  else if (!p.keeper && !ball.owner && ball.z < 0.5 && !ball.shot) meet(actor, p, ball);

  for (const event of events) {
    if (event.kind === 'dribble-touch' && event.player === p.id) {
      const { x, y, dx, dy } = event;
      reach(actor.touchSide ?? nearerFoot(actor, p, x, y), 1, x, y, 0, dx, dy, DRIBBLE);
    } else if (event.kind === 'first-touch' && event.player === p.id && event.height < 0.45) {
      const { x, y, height } = event;
      const side = actor.touchSide ?? nearerFoot(actor, p, x, y);
      reach(side, 1, x, y, height, x - p.x, y - p.y, STOP);
    }
  }
  moveLegs(actor, dt, sink, strikes ? KICKING : STEPPING);
}

const STRIKES: readonly unknown[] = ['shoot', 'pass', 'tackle', 'block'];

/** The foot on whose side of him a place is. */
const nearerFoot = ({ yaw }: AthleteActor, p: ViewPlayer, x: number, y: number): Side =>
  (x - p.x) * Math.cos(yaw) - (y - p.y) * Math.sin(yaw) > 0 ? 'L' : 'R';

/** Swings the right foot through the ball, or puts it there to win it; returns how far it is there. */
function strike(actor: AthleteActor, p: ViewPlayer, ball: Ball): number {
  const { kind, elapsed, contact, contactX, contactY, targetX, targetY } = p.action!;
  const kicks = kind === 'shoot' || kind === 'pass';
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
  reach(
    'R',
    weight,
    x,
    y,
    left > 0 ? ball.z : 0,
    dx,
    dy,
    kind === 'shoot' ? SHOT : kicks ? PASS : TACKLE,
  );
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
    reach(actor.touchSide, weight, x, y, 0, x - p.x, y - p.y, DRIBBLE);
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
  if (time > EXPECTS) return;
  const x = ball.x + ball.vx * time;
  const y = ball.y + ball.vy * time;
  actor.touchSide ??= nearerFoot(actor, p, x, y);
  reach(actor.touchSide, smooth(1.1 - time / EXPECTS), x, y, ball.z, x - p.x, y - p.y, STOP);
}
