import { StableMath } from '#common';
import { CX, GB, GT, L, type Match, PARAMS, R } from '../state/index.ts';

const { BALL_RADIUS, NET_DEPTH, GRAVITY } = PARAMS;

/** In the pause after a goal the ball runs on into the net, which holds it. */
export function netRoll(m: Match, dt: number): void {
  const { ball } = m;
  if (ball.owner || (ball.x > L + BALL_RADIUS && ball.x < R - BALL_RADIUS)) return;
  // A goal given for a rival's miss leaves the ball beside the goal.
  if (ball.y < GT || ball.y > GB) return;

  const drag = StableMath.exp(-2.4 * dt);
  ball.x += ball.vx * dt;
  ball.y += ball.vy * dt;
  ball.vx *= drag;
  ball.vy *= drag;

  const outward = ball.x > CX ? 1 : -1;
  const line = outward === 1 ? R : L;
  const depth = (ball.x - line) * outward;
  if (depth > NET_DEPTH) {
    ball.x = line + outward * NET_DEPTH;
    ball.vx *= -0.2;
  } else if (depth < -BALL_RADIUS) {
    ball.x = line - outward * BALL_RADIUS;
    ball.vx = 0;
  }

  if (ball.y < GT + 0.3) {
    ball.y = GT + 0.3;
    ball.vy = Math.abs(ball.vy) * 0.3;
  } else if (ball.y > GB - 0.3) {
    ball.y = GB - 0.3;
    ball.vy = -Math.abs(ball.vy) * 0.3;
  }

  if (ball.z > 0 || ball.vz > 0) {
    ball.vz = Math.min(ball.vz, 0) - GRAVITY * dt;
    ball.z = Math.max(0, ball.z + ball.vz * dt);
    if (ball.z === 0) ball.vz = 0;
  }
}
