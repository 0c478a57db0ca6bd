import { StableMath } from '#common';
import { length, type Match, PARAMS, type ReceivePoint } from '../state/index.ts';
import { BallPath, type FlyingBall, isPathEnd } from './paths.ts';

const { GRAVITY, AIR_DRAG, MAGNUS, SPIN_DECAY, DRAG_ROLL, DRAG_SHOT } = PARAMS;

/** Share left of what decays by `rate` per second; callers mostly ask for the same step again. */
function decay(rate: number): (dt: number) => number {
  let last = 0;
  let left = 1;
  return (dt) => {
    if (dt !== last) {
      last = dt;
      left = StableMath.exp(-rate * dt);
    }
    return left;
  };
}

const spinLeft = decay(SPIN_DECAY);
const rollLeft = decay(DRAG_ROLL);
const shotLeft = decay(DRAG_SHOT);

export const isFlying = (ball: FlyingBall): boolean => ball.z > 0 || ball.vz > 0;

/** One step through the air; it may end on the turf. */
export function ballFlight(ball: FlyingBall, dt: number): void {
  const { vx, vy, vz, spin } = ball;
  const air = AIR_DRAG * Math.sqrt(vx * vx + vy * vy + vz * vz);
  const skims = ball.z < 0.15 && Math.abs(vz) < 2.5;
  const drag = skims ? (ball.shot ? DRAG_SHOT : DRAG_ROLL) : air;
  let ax = -drag * vx;
  let ay = -drag * vy;
  let az = -air * vz - GRAVITY;
  const speed = length(vx, vy);
  if (speed > 0.1) {
    ax -= MAGNUS * spin.side * vy;
    ay += MAGNUS * spin.side * vx;
    az -= MAGNUS * spin.top * speed;
  }
  ball.vx = vx + ax * dt;
  ball.vy = vy + ay * dt;
  ball.vz = vz + az * dt;
  ball.x += ball.vx * dt;
  ball.y += ball.vy * dt;
  ball.z += ball.vz * dt;
  spin.top *= spinLeft(dt);
  spin.side *= spinLeft(dt);
  if (ball.z <= 0) bounce(ball);
}

function bounce(ball: FlyingBall): void {
  ball.z = 0;
  if (ball.vz >= 0) return;
  const impact = -ball.vz;
  const kept =
    Math.max(0.35, 1 - PARAMS.BOUNCE_FRICTION * Math.min(1, impact / 6)) *
    (1 + PARAMS.SPIN_BOUNCE * ball.spin.top);
  ball.vx *= kept;
  ball.vy *= kept;
  ball.vz = rebound(impact);
  ball.spin.top /= 2;
}

/** Upward speed after an impact; none when the ball settles. */
export function rebound(impact: number): number {
  const speed = impact * PARAMS.BOUNCE;
  return speed < PARAMS.BOUNCE_MIN ? 0 : speed;
}

/** One step over the turf. */
export function ballRoll(ball: FlyingBall, dt: number): void {
  ball.x += ball.vx * dt;
  ball.y += ball.vy * dt;
  const left = ball.shot ? shotLeft(dt) : rollLeft(dt);
  ball.vx *= left;
  ball.vy *= left;
}

/** The turf's constant resistance, which brings a slow ball to a full stop. */
export function rollToStop(ball: FlyingBall, dt: number): void {
  const speed = length(ball.vx, ball.vy);
  if (speed === 0 || speed >= PARAMS.ROLL_STOP_BELOW) return;
  const left = Math.max(0, speed - PARAMS.ROLL_STOP * dt) / speed;
  ball.vx *= left;
  ball.vy *= left;
}

function flyOrRoll(ball: FlyingBall, dt: number): void {
  if (isFlying(ball)) {
    ballFlight(ball, dt);
  } else {
    ballRoll(ball, dt);
    rollToStop(ball, dt);
  }
}

/** The ball's path by the full model, shared in the steps that the rules read it in. */
const paths = new Map([1 / 60, 1 / 30, 1 / 20].map((h) => [h, new BallPath(h, flyOrRoll)]));

export const flightPath = (ball: FlyingBall, h: number): BallPath =>
  (paths.get(h) ?? new BallPath(h, flyOrRoll)).from(ball);

/** Number of steps of `h` within `horizon`. */
export const stepsWithin = (horizon: number, h: number): number => Math.floor((horizon + 1e-9) / h);

/** Where the free ball goes when nobody touches it: no posts, no bar, no athletes. */
export function predictBall(
  m: Match,
  horizon = 1.5,
  h = 1 / 60,
): (ReceivePoint & { bounce: boolean })[] {
  const predicted: (ReceivePoint & { bounce: boolean })[] = [];
  if (m.ball.owner !== null) return predicted;
  const path = flightPath(m.ball, h);
  let vz = m.ball.vz;
  for (let i = 0; i < stepsWithin(horizon, h); i++) {
    const point = path.at(i);
    predicted.push({
      x: point.x,
      y: point.y,
      z: point.z,
      t: point.t,
      bounce: vz < 0 && point.z === 0,
    });
    if (isPathEnd(point)) break;
    vz = point.vz;
  }
  return predicted;
}
