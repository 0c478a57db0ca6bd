import { dist, length, type Match, PARAMS, type PlayerRecord } from '../state/index.ts';
import type { Steer } from './physicsPass.ts';

/** How far ahead of the rolling ball he steps, s, and how much faster than it, m/s. */
const AHEAD = 0.15;
const FASTER = 1.5;

/** The last steps to a low ball: onto it, instead of running beside it just out of reach. */
export function finalApproach(m: Match, p: PlayerRecord, steer: Steer): void {
  const { ball } = m;
  if (ball.z > PARAMS.TOUCH_Z || dist(p, ball) > PARAMS.CLAIM_LOCK_R) return;
  steer.x = ball.x + ball.vx * AHEAD;
  steer.y = ball.y + ball.vy * AHEAD;
  steer.speed = Math.max(steer.speed, length(ball.vx, ball.vy) + FASTER);
  p.intent = p.intent === 'RECEBE' ? 'DOMINA' : 'TOMA A BOLA';
}
