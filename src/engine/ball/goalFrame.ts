import {
  announce,
  FIELD,
  GB,
  GT,
  L,
  length,
  type Match,
  PARAMS,
  R,
  record,
} from '../state/index.ts';
import { isFlying } from './flight.ts';

const { BALL_RADIUS, BAR_Z, BAR_R } = PARAMS;
/** Distances of the ball's centre from the axis of a post and of the bar when they touch. */
const POST_CONTACT = PARAMS.POST_R + BALL_RADIUS;
const BAR_CONTACT = BAR_R + BALL_RADIUS;

/** The free ball against both goals' frames, where it is at the end of the step. */
export function hitFrame(m: Match): void {
  const { ball } = m;
  if (ball.x > L + POST_CONTACT && ball.x < R - POST_CONTACT) return;
  if (ball.z < FIELD.GOAL_H) {
    hitPost(m, L, GT);
    hitPost(m, L, GB);
    hitPost(m, R, GT);
    hitPost(m, R, GB);
  }
  if (isFlying(ball) && ball.y >= GT - BAR_R && ball.y <= GB + BAR_R) {
    if (!hitBar(m, L)) hitBar(m, R);
  }
}

/** `contact`: how near the ball's centre comes. */
export function hitPost(m: Match, x: number, y: number, contact = POST_CONTACT): void {
  const { ball } = m;
  const d = length(ball.x - x, ball.y - y);
  if (d === 0 || d >= contact) return;
  const nx = (ball.x - x) / d;
  const ny = (ball.y - y) / d;
  const leaving = ball.vx * nx + ball.vy * ny;
  if (leaving >= 0) return;
  ball.vx -= 1.8 * leaving * nx;
  ball.vy -= 1.8 * leaving * ny;
  ball.x = x + nx * contact;
  ball.y = y + ny * contact;
  record(m, 'post', { x, y });
  announce(m, 'NA TRAVE!', 0.8);
}

function hitBar(m: Match, x: number): boolean {
  const { ball } = m;
  const height = ball.z + BALL_RADIUS - BAR_Z;
  const d = length(ball.x - x, height);
  if (d === 0 || d >= BAR_CONTACT) return false;
  const nx = (ball.x - x) / d;
  const nz = height / d;
  const leaving = ball.vx * nx + ball.vz * nz;
  if (leaving >= 0) return false;
  ball.vx -= 1.6 * leaving * nx;
  ball.vz -= 1.6 * leaving * nz;
  ball.vy *= 0.9;
  ball.x = x + nx * BAR_CONTACT;
  ball.z = Math.max(0, BAR_Z + nz * BAR_CONTACT - BALL_RADIUS);
  record(m, 'post', { x, y: ball.y, bar: true });
  return true;
}
