import type { Steer, StepView } from '../motion/stepView.ts';
import {
  type ChosenGesture,
  clamp,
  dist,
  isDuel,
  isKick,
  type Match,
  PARAMS,
  type PlayerRecord,
} from '../state/index.ts';
import { BURST, STICK_REST, stickLength, stickOr } from './person.ts';

/** A direction is followed towards a point this far ahead, m. */
const AHEAD = 6.25;
/** He runs to where his own ball will be in so many seconds, at least this fast. */
const BALL_LEAD = 0.2;
const BALL_CHASE = PARAMS.RUN * 0.45;
/** Share of his speed that he keeps while he charges a shot, in play and alone with the keeper. */
const CHARGING = 0.85;
const CHARGING_ALONE = 0.75;

function head(p: PlayerRecord, x: number, y: number, steer: Steer): void {
  steer.x = p.x + x * AHEAD;
  steer.y = p.y + y * AHEAD;
}

function want(p: PlayerRecord, x: number, y: number): void {
  p.wantX = x;
  p.wantY = y;
}

/** The athlete whom the person moves: stick, burst, gesture, and the ball that he let roll. */
export function manualBranch(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  const pushed = stickLength(m) > STICK_REST;
  const way = stickOr(m, { x: p.fx, y: p.fy });
  want(p, pushed ? way.x : 0, pushed ? way.y : 0);
  steer.speed = pushed ? steer.runTop + PARAMS.RUN_MANUAL_BONUS : 0;
  if (p.dash > 0) steer.speed = PARAMS.DASH;
  if (steer.speed > 0) head(p, way.x, way.y, steer);

  if (p.gesture && p.gesture.until <= m.elapsed) p.gesture = null;
  const hasBall = step.owner === p;
  if (p.gesture && (hasBall || p.gesture.kind === 'slide')) {
    followGesture(m, p, p.gesture, steer);
  } else if (hasBall && !p.gesture) {
    followOwnBall(m, p, steer);
  }
  const slows = hasBall && m.input.charge && m.generation.chargingSlows;
  if (slows) steer.speed *= isDuel(m) ? CHARGING_ALONE : CHARGING;
}

/** The person's athlete stands for the pass that is being struck to him. */
export function waitingBranch(p: PlayerRecord, steer: Steer): void {
  steer.speed = 0;
  p.intent = 'AGUARDA O PASSE';
}

function followGesture(m: Match, p: PlayerRecord, gesture: ChosenGesture, steer: Steer): void {
  let { x, y } = gesture;
  if (gesture.fakeUntil !== undefined && m.elapsed < gesture.fakeUntil) {
    x = gesture.fx!;
    y = gesture.fy!;
    steer.speed = clamp(steer.speed, PARAMS.RUN * 0.6, PARAMS.RUN * 0.8);
  } else {
    if (gesture.burst === false) {
      gesture.burst = true;
      p.dash = BURST;
    }
    if (p.dash > 0) steer.speed = PARAMS.DASH;
  }
  want(p, x, y);
  head(p, x, y, steer);
}

/** Whatever the stick says, he goes after a ball that has run from his feet. */
function followOwnBall({ ball }: Match, p: PlayerRecord, steer: Steer): void {
  if (isKick(p.action) || ball.z > PARAMS.TOUCH_AIR) return;
  if (dist(p, ball) <= PARAMS.CARRY_CHASE_MANUAL) return;
  steer.x = ball.x + ball.vx * BALL_LEAD;
  steer.y = ball.y + ball.vy * BALL_LEAD;
  steer.speed = Math.max(steer.speed, BALL_CHASE);
}

/** Per second that the button is held. */
const CHARGE_RATE = 0.85;

/** The person charges a shot while his athlete has the ball. */
export function chargeShot(m: Match, { owner, manualTeam, dt }: StepView): void {
  if (!m.input.charge || !owner || owner.id !== m.control || owner.team !== manualTeam) return;
  m.charge = clamp(m.charge + CHARGE_RATE * dt, 0, 1);
}
