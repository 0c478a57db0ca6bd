import { faceTowards } from '../motion/facing.ts';
import type { Steer, StepView } from '../motion/stepView.ts';
import { fkTarget } from '../rules/freeKickMove.ts';
import {
  type BallState,
  type BlockAction,
  dist,
  type KickAction,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  type TackleAction,
  type TimedAction,
} from '../state/index.ts';
import { challengeTarget } from './challenges.ts';

/** Speed left while he stumbles. */
const STUMBLE = 0.28;
/** A block's lunge lasts this much longer than until the ball is there. s */
const LUNGE_ON = 0.05;

/** A free kick, a kick that waits for its ball and a running gesture come before his own plans. */
export function followDuties(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  if (m.fk) followFreeKick(m, p, steer);
  if (p.action) followAction(m, p, p.action, step, steer);
  else if (p.kickQueue && step.owner === p) {
    const { x, y, shot } = p.kickQueue;
    stepBehindBall(m.ball, x, y, 0.15, 0.3, steer);
    steer.speed = Math.max(steer.speed, length(m.ball.vx, m.ball.vy) + PARAMS.KICK_CHASE);
    p.intent = shot ? 'VAI CHUTAR' : 'VAI PASSAR';
  }
}

function followFreeKick(m: Match, p: PlayerRecord, steer: Steer): void {
  const order = fkTarget(m, p, steer.x, steer.y, steer.speed);
  if (!order) return;
  steer.x = order.x;
  steer.y = order.y;
  steer.speed = order.speed;
  if (order.intent) p.intent = order.intent;
  if (order.gkState) p.gkState = order.gkState;
}

function followAction(
  m: Match,
  p: PlayerRecord,
  action: TimedAction,
  step: StepView,
  steer: Steer,
): void {
  switch (action.kind) {
    case 'shoot':
    case 'pass':
      strike(m.ball, p, action, steer);
      break;
    case 'tackle':
      tackle(m, p, action, step, steer);
      break;
    case 'block':
      block(p, action, steer);
      break;
    case 'stumble':
      steer.speed *= STUMBLE;
  }
}

/** Follows the rolling ball until the contact, then stands. */
function strike(ball: BallState, p: PlayerRecord, action: KickAction, steer: Steer): void {
  p.intent = action.kind === 'shoot' ? 'CHUTA' : 'PASSA';
  if (action.contacted) {
    stand(p, steer);
    return;
  }
  stepBehindBall(ball, action.targetX, action.targetY, 0.1, 0.35, steer);
  steer.speed = length(ball.vx, ball.vy) + 1;
}

/** Runs to where the ball will be at the contact; a winner then goes on to collect it. */
function tackle(
  m: Match,
  p: PlayerRecord,
  action: TackleAction,
  step: StepView,
  steer: Steer,
): void {
  const { ball } = m;
  const timeLeft = action.contact - action.elapsed;
  steer.speed = 0;
  if (timeLeft > 0) {
    steer.speed = action.approachSpeed;
    const meeting = challengeTarget(m, p, timeLeft, steer.speed);
    action.targetX = meeting.x;
    action.targetY = meeting.y;
    faceTowards(p, meeting);
  }
  steer.x = action.targetX;
  steer.y = action.targetY;
  if (timeLeft <= 0 && step.owner === p && dist(p, ball) > 0.8 * PARAMS.TOUCH_REACH) {
    steer.x = ball.x + ball.vx * 0.2;
    steer.y = ball.y + ball.vy * 0.2;
    steer.speed = 0.6 * PARAMS.RUN;
  }
}

/** Reacts, throws himself into the shot's line, and recovers. */
function block(p: PlayerRecord, action: BlockAction, steer: Steer): void {
  const slide = action.style === 'slide';
  p.intent = slide ? 'CARRINHO NO CHUTE' : 'BLOQUEIA';
  if (action.elapsed < action.react || action.elapsed > action.contact + LUNGE_ON) {
    steer.speed = 0;
    return;
  }
  steer.x = action.targetX;
  steer.y = action.targetY;
  steer.speed = slide ? PARAMS.BLOCK_SLIDE_V : PARAMS.BLOCK_LUNGE_V;
}

function stand(p: PlayerRecord, steer: Steer): void {
  steer.x = p.x;
  steer.y = p.y;
  steer.speed = 0;
}

/** Targets the place `behind` metres behind the ball of `ahead` seconds from now, on a kick's line. */
function stepBehindBall(
  ball: BallState,
  aimX: number,
  aimY: number,
  ahead: number,
  behind: number,
  steer: Steer,
): void {
  const dx = aimX - ball.x;
  const dy = aimY - ball.y;
  const n = length(dx, dy) || 1;
  steer.x = ball.x + ball.vx * ahead - (dx / n) * behind;
  steer.y = ball.y + ball.vy * ahead - (dy / n) * behind;
}
