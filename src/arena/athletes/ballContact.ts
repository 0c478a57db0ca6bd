import { MathUtils } from 'three';
import { clamp } from '#common';
import type { ViewPlayer } from '#engine';
import { type Side, SWING_END } from '../assetContract.ts';
import type { ActedFrame, AthleteActor } from './actor.ts';
import { gaitWeights, newGaitWeights } from './gait.ts';
import { ballAt, moveLegs, touches } from './legs.ts';

type Ball = ActedFrame['view']['ball'];

/** Seconds in which a foot comes back from a kick, a dribbling touch and a first touch. */
const FOLLOW_THROUGH = 0.14;
const TOUCH = 0.1;
const RECEPTION = 0.12;
/** A ball that has been played so far off has left the foot behind, metres. */
const GONE = 1.2;
/** How far the hips go down for a kick or a tackle, metres. */
const SINK = 0.12;
/** How fast a foot leaves its stride, m/s. */
const KICKING = 16;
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
  const strikes = STRIKES.includes(p.action?.kind);
  let sink = 0;
  if (strikes) sink = SINK * strike(actor, p, ball);
  else if (carries && p.dribble) carry(actor, p, ball);
  else if (!carries && !p.keeper && !ball.owner && ball.z < 0.5 && !ball.shot) meet(actor, p, ball);

  for (const event of events) {
    if (event.kind === 'dribble-touch' && event.player === p.id) {
      const { x, y, dx, dy } = event;
      const side = actor.touchSide ?? nearerFoot(actor, p, x, y);
      actor.touchAt = { x, y, dx, dy, side, t: 0 };
    } else if (event.kind === 'first-touch' && event.player === p.id && event.height < 0.45) {
      const { x, y, height } = event;
      const side = actor.recv?.side ?? nearerFoot(actor, p, x, y);
      actor.recv = { side, t: 0, at: { x, y, z: height } };
    }
  }
  holdTouch(actor, carries, dt);
  receive(actor, p, ball, dt);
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
  const weight = left > 0 ? smooth(elapsed / contact) : clamp(1 + left / FOLLOW_THROUGH, 0, 1);
  actor.touchAt = null;
  actor.touchSide = null;

  const met = contactX !== undefined && contactY !== undefined;
  const x = met ? contactX : ball.x + ball.vx * left;
  const y = met ? contactY : ball.y + ball.vy * left;
  const aims = kind !== 'block' && targetX !== undefined && targetY !== undefined;
  const dx = aims ? targetX - x : x - p.x;
  const dy = aims ? targetY - y : y - p.y;
  if (!kicks) {
    reach('R', weight, x, y, met ? 0 : ball.z, dx, dy, TACKLE);
    return weight;
  }
  // From behind and above, and on forwards and up.
  const back = clamp(left / 0.2, 0, 1);
  const through = clamp(-left / FOLLOW_THROUGH, 0, 1);
  const swung = (0.35 * through - 0.5 * back) / (Math.hypot(dx, dy) || 1);
  const height = (met ? 0 : ball.z) + 0.3 * Math.sin((back * Math.PI) / 2) + 0.3 * through;
  const manner = kind === 'shoot' ? SHOT : PASS;
  reach('R', weight, x + dx * swung, y + dy * swung, height, dx, dy, manner);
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

/** Puts the nearer foot on a loose ball that comes close. */
function meet(actor: AthleteActor, p: ViewPlayer, ball: Ball): void {
  const [dx, dy] = [ball.x - p.x, ball.y - p.y];
  const coming = dx * ball.vx + dy * ball.vy < 0 || Math.hypot(ball.vx, ball.vy) < 3;
  const weight = coming ? clamp((1.15 - Math.hypot(dx, dy)) / 0.45, 0, 1) : 0;
  if (weight <= 0) return;
  const side = actor.recv?.side ?? nearerFoot(actor, p, ball.x, ball.y);
  reach(side, weight, ball.x, ball.y, ball.z, dx, dy, STOP);
  actor.recv = { side, t: 0, at: null };
}

/** Right at the ball when he touches it, then back into the stride. */
function holdTouch(actor: AthleteActor, carries: boolean, dt: number): void {
  const { touchAt } = actor;
  if (!touchAt) return;
  const { side, x, y, dx, dy, t } = touchAt;
  if (carries) reach(side, 1 - t / TOUCH, x, y, 0, dx, dy, DRIBBLE);
  touchAt.t += dt;
  if (touchAt.t >= TOUCH) actor.touchAt = null;
}

/** The foot stays for a moment where it has stopped the ball. */
function receive(actor: AthleteActor, p: ViewPlayer, ball: Ball, dt: number): void {
  const { recv } = actor;
  if (!recv || !ball.owner) return;
  recv.at ??= { x: ball.x, y: ball.y, z: 0 };
  const { at, side, t } = recv;
  const weight = 1 - t / RECEPTION;
  recv.t += dt;
  const [dx, dy] = [at.x - p.x, at.y - p.y];
  if (ball.owner !== p.id || weight <= 0 || Math.hypot(dx, dy) > GONE) {
    actor.recv = null;
    return;
  }
  reach(side, weight, at.x, at.y, at.z, dx, dy, STOP);
}
