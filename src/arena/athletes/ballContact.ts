import { MathUtils, Vector3 } from 'three';
import { clamp } from '#common';
import type { ViewPlayer } from '#engine';
import { type Side, SWING_END } from '../assetContract.ts';
import type { ActedFrame, AthleteActor } from './actor.ts';
import { gaitWeights } from './gait.ts';
import { ballAt, moveLegs, plantFoot, reachBall, type Touch } from './legs.ts';

type Ball = ActedFrame['view']['ball'];

/** Seconds in which a foot comes back from a kick, a dribbling touch and a first touch. */
const FOLLOW_THROUGH = 0.14;
const TOUCH = 0.1;
const RECEPTION = 0.12;
/** Above the turf while he touches a ball on the run. */
const SKIM = 0.03;
/** A ball that has been played so far off has left the foot behind, metres. */
const GONE = 1.2;

const smooth = (share: number): number => MathUtils.smoothstep(share, 0, 1);
const otherFoot = (side: Side): Side => (side === 'L' ? 'R' : 'L');

const touch: Touch = {
  side: 'R',
  ball: new Vector3(),
  radius: 0,
  dx: 0,
  dy: 0,
  lunge: false,
  lift: 0,
};

/** Brings the legs to the ball: to kick, carry, stop or win it. */
export function contactLegs(
  actor: AthleteActor,
  p: ViewPlayer,
  frame: ActedFrame,
  carries: boolean,
  ballRadius: number,
): void {
  const { ball } = frame.view;
  actor.gaitWarp = 1;
  touch.radius = ballRadius;
  const strikes = p.action && ['shoot', 'pass', 'tackle', 'block'].includes(p.action.kind);
  let sink = 0;
  if (strikes) sink = 0.12 * strike(actor, p, ball);
  else if (carries && p.dribble) carry(actor, p, ball);
  else if (!carries && !p.keeper && !ball.owner && ball.z < 0.5 && !ball.shot) meet(actor, p, ball);

  for (const event of frame.events) {
    if (event.kind === 'dribble-touch' && event.player === p.id) {
      const { x, y, dx, dy } = event;
      const side = actor.touchSide ?? nearerFoot(actor, p, x, y);
      actor.touchAt = { x, y, dx, dy, side, t: 0 };
    }
  }
  holdTouch(actor, carries, frame.dt);
  for (const event of frame.events) {
    if (event.kind !== 'first-touch' || event.player !== p.id || event.height >= 0.45) continue;
    const { x, y, height } = event;
    const side = actor.recv?.side ?? nearerFoot(actor, p, x, y);
    actor.recv = { side, t: 0, at: { x, y, z: height } };
  }
  receive(actor, p, ball, frame.dt);
  moveLegs(actor, frame.dt, sink);
}

/** The foot on whose side of him a place is. */
const nearerFoot = ({ yaw }: AthleteActor, p: ViewPlayer, x: number, y: number): Side =>
  (x - p.x) * Math.cos(yaw) - (y - p.y) * Math.sin(yaw) > 0 ? 'L' : 'R';

/** Swings the right foot through the ball, or puts it there to win it; returns how far it is there. */
function strike(actor: AthleteActor, p: ViewPlayer, ball: Ball): number {
  const { id, kind, elapsed, contact, contactX, contactY, targetX, targetY } = p.action!;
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
  const length = Math.hypot(dx, dy) || 1;
  const back = kicks ? clamp(left / 0.2, 0, 1) : 0;
  const through = kicks ? clamp(-left / FOLLOW_THROUGH, 0, 1) : 0;
  const swung = (0.35 * through - 0.5 * back) / length;
  const height = (met ? 0 : ball.z) + 0.3 * Math.sin((back * Math.PI) / 2) + 0.3 * through;
  touch.side = 'R';
  ballAt(touch.ball, x + dx * swung, y + dy * swung, height, touch.radius);
  touch.dx = dx;
  touch.dy = dy;
  touch.lunge = Math.max(back, through) <= 0.35;
  touch.lift = 0;
  reachBall(actor, touch, weight);
  if (!kicks || left < 0) return weight;
  if (actor.plant?.id !== id) {
    // Behind the ball and on his left of it.
    const [ux, uy] = [dx / length, dy / length];
    actor.plant = { id, x: x - 0.12 * ux + 0.22 * uy, y: y - 0.12 * uy - 0.22 * ux };
  }
  plantFoot('L', actor.plant.x, actor.plant.y, weight);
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
    touch.side = actor.touchSide;
    ballAt(touch.ball, x, y, 0, touch.radius);
    touch.dx = x - p.x;
    touch.dy = y - p.y;
    touch.lunge = false;
    touch.lift = SKIM;
    reachBall(actor, touch, weight);
  } else if (phase < 0.3) actor.touchSide = null;
}

function timeSteps(actor: AthleteActor, left: number): void {
  const { gait, speed, gaitPhase } = actor;
  const ahead = (left * speed) / Math.max(0.3, gaitWeights(gait!, speed).stride);
  const short = (phase: number) => wrapPhase(SWING_END - ((phase + ahead) % 1));
  const [l, r] = [short(gaitPhase), short(gaitPhase + 0.5)];
  actor.touchSide ??= Math.abs(l) <= Math.abs(r) ? 'L' : 'R';
  const error = actor.touchSide === 'L' ? l : r;
  if (ahead > 0.02) actor.gaitWarp = clamp(1 + error / ahead, 0.85, 1.15);
}

const wrapPhase = (phase: number): number => phase - Math.round(phase);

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
  touch.side = nearerFoot(actor, p, ball.x, ball.y);
  ballAt(touch.ball, ball.x, ball.y, ball.z, touch.radius);
  touch.dx = dx;
  touch.dy = dy;
  touch.lunge = true;
  touch.lift = 0;
  reachBall(actor, touch, weight);
  actor.recv = { side: touch.side, t: 0, at: null };
}

/** Right at the ball when he touches it, then back into the stride. */
function holdTouch(actor: AthleteActor, carries: boolean, dt: number): void {
  const { touchAt } = actor;
  if (!touchAt) return;
  const weight = clamp(1 - touchAt.t / TOUCH, 0, 1);
  if (carries) {
    touch.side = touchAt.side;
    ballAt(touch.ball, touchAt.x, touchAt.y, 0, touch.radius);
    touch.dx = touchAt.dx || 1;
    touch.dy = touchAt.dy;
    touch.lunge = false;
    touch.lift = SKIM;
    reachBall(actor, touch, weight);
  }
  touchAt.t += dt;
  if (touchAt.t >= TOUCH) actor.touchAt = null;
}

/** The foot stays for a moment where it has stopped the ball. */
function receive(actor: AthleteActor, p: ViewPlayer, ball: Ball, dt: number): void {
  const { recv } = actor;
  if (!recv || !ball.owner) return;
  recv.at ??= { x: ball.x, y: ball.y, z: 0 };
  const { at, side } = recv;
  const weight = 1 - recv.t / RECEPTION;
  recv.t += dt;
  const [dx, dy] = [at.x - p.x, at.y - p.y];
  if (ball.owner !== p.id || weight <= 0 || Math.hypot(dx, dy) > GONE) {
    actor.recv = null;
    return;
  }
  touch.side = side;
  ballAt(touch.ball, at.x, at.y, at.z, touch.radius);
  touch.dx = dx;
  touch.dy = dy;
  touch.lunge = weight >= 0.6;
  touch.lift = SKIM;
  reachBall(actor, touch, weight);
  if (p.action?.kind !== 'tackle' || weight <= 0.6) return;
  // A ball won: the other leg carries the lunge.
  const out = side === 'L' ? -0.18 : 0.18;
  const { fx, fy } = p;
  plantFoot(
    otherFoot(side),
    p.x - 0.12 * fx + out * fy,
    p.y - 0.12 * fy - out * fx,
    weight,
  );
}
