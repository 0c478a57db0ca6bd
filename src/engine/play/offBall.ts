import { interceptPoint, latePoint } from '../ball/intercept.ts';
import type { Steer, StepView } from '../motion/stepView.ts';
import { homeXY } from '../squad/homes.ts';
import { keeperBisector } from '../squad/keeperBisector.ts';
import { teamStyle } from '../squad/plan.ts';
import {
  CX,
  CY,
  dir,
  dist,
  isInHands,
  length,
  type Match,
  ownLine,
  PARAMS,
  type PlayerRecord,
  type ReceivePoint,
} from '../state/index.ts';
import { markTarget } from './marking.ts';

/** Seconds by which he looks ahead when he goes for the ball. */
const AHEAD = 0.1;
/** What a presser adds to his speed, m/s, and how far beside the ball he comes in. */
const PRESS_SPEED = 0.7;
const PRESS_ASIDE = 1.1;
/** In his last steps: how far ahead of the rolling ball he goes, s, and how much faster than it, m/s. */
const STEP_AHEAD = 0.15;
const FASTER = 1.5;

function goTo(steer: Steer, x: number, y: number): void {
  steer.x = x;
  steer.y = y;
}

/** The last steps to a low ball: onto it, instead of running beside it just out of reach. */
function finalApproach(m: Match, p: PlayerRecord, steer: Steer): void {
  const { ball } = m;
  if (ball.z > PARAMS.TOUCH_Z || dist(p, ball) > PARAMS.CLAIM_LOCK_R) return;
  steer.x = ball.x + ball.vx * STEP_AHEAD;
  steer.y = ball.y + ball.vy * STEP_AHEAD;
  steer.speed = Math.max(steer.speed, length(ball.vx, ball.vy) + FASTER);
  p.intent = p.intent === 'RECEBE' ? 'DOMINA' : 'TOMA A BOLA';
}

/** Runs to where he meets the free ball first, or at least least late. */
function meetBall(m: Match, p: PlayerRecord, steer: Steer, speed: number): void {
  const place = interceptPoint(m, p, speed) ?? latePoint(m, p, steer.speed);
  if (place) goTo(steer, place.x, place.y);
  finalApproach(m, p, steer);
}

/** A person calls him to the ball. */
const isCalled = (m: Match, p: PlayerRecord): boolean => p.pressUntil > m.elapsed;

export function presses(m: Match, p: PlayerRecord): boolean {
  const away = dist(p, m.ball);
  if (isCalled(m, p) && away <= 30) return true;
  const order = p.instr?.defense;
  const sidePresses = teamStyle(m, p.team)?.marca === 'pressao';
  const wants = order ? order === 'pressionar' || order === 'roubar' : sidePresses;
  return wants && away <= (sidePresses ? 24 : 20);
}

/** Stands between the ball and a goal without a keeper. */
function protectGoal(m: Match, p: PlayerRecord, steer: Steer): void {
  const spot = keeperBisector(m, p.team, 1.1);
  goTo(steer, spot.x, spot.y);
  p.covering = true;
  p.intent = 'PROTEGE A META';
}

/** Backs up the first man on the way to goal. */
function cover(m: Match, p: PlayerRecord, steer: Steer): void {
  const { ball } = m;
  const dx = ownLine(m, p.team) - ball.x;
  const dy = CY - ball.y;
  const share = PARAMS.COVER_DIST / (length(dx, dy) || 1);
  goTo(steer, ball.x + dx * share, ball.y + dy * share);
  p.covering = true;
  p.intent = 'COBERTURA';
}

/** Moves a second man's target aside, so that two don't run the same line. */
function comeInAside(m: Match, p: PlayerRecord, steer: Steer): void {
  const dx = m.ball.x - p.x;
  const dy = m.ball.y - p.y;
  const aside = ((p.index % 2 === 1 ? 1 : -1) * PRESS_ASIDE) / (length(dx, dy) || 1);
  goTo(steer, steer.x - dy * aside, steer.y + dx * aside);
}

/** Goes for the ball or its carrier. */
function press(m: Match, p: PlayerRecord, step: StepView, steer: Steer, pressing: boolean): void {
  const { ball } = m;
  const faster = pressing ? PRESS_SPEED : 0;
  p.chasing = true;
  p.intent = step.owner ? 'PRESSÃO' : 'VAI NA BOLA';
  goTo(steer, ball.x + AHEAD * ball.vx, ball.y + AHEAD * ball.vy);
  if (step.claims[p.team].primary !== p.id) comeInAside(m, p, steer);
  if (!step.owner && m.stage === 'live') meetBall(m, p, steer, steer.speed + faster);
  steer.speed += faster;

  if (step.owner) lunge(m, p);
}

/** Throws himself at a carrier's ball, if that is what he is to do. */
export function lunge(m: Match, p: PlayerRecord): void {
  const attacks = p.instr?.defense === 'roubar' || isCalled(m, p);
  if (!attacks || p.tackle > 0 || p.dash > 0 || dist(p, m.ball) > 4.5) return;
  p.dash = 0.15;
  p.tackle = 1;
}

/** His place while others go for the ball. */
export function keepPlace(m: Match, p: PlayerRecord, steer: Steer): void {
  const { ball } = m;
  const order = p.instr?.defense;
  const marked = order === 'marcar' ? markTarget(m, p) : null;
  if (marked) {
    goTo(steer, marked.x - 1.3 * dir(m, p.team), marked.y);
    return;
  }
  const home = homeXY(m, p, false);
  if (order === 'cercar') {
    const x = ball.x + 0.25 * (ownLine(m, p.team) - ball.x);
    const y = ball.y + 0.25 * (CY - ball.y);
    goTo(steer, x + 0.22 * (home.x - x), y + 0.22 * (home.y - y));
  } else if (order === 'manter' || (!order && teamStyle(m, p.team)?.marca === 'recuar')) {
    goTo(steer, home.x, home.y);
  } else {
    goTo(steer, home.x + 0.3 * (ball.x - CX), home.y + 0.2 * (ball.y - CY));
  }
}

/** An athlete whose side does not have the ball. */
export function defendBranch(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  const { primary, support } = step.claims[p.team];
  const pressing = presses(m, p);
  if (m.coverId?.[p.team] === p.id && primary !== p.id) protectGoal(m, p, steer);
  else if (step.owner && isInHands(step.owner)) keepPlace(m, p, steer);
  else if (support === p.id && !pressing) cover(m, p, steer);
  else if (primary === p.id || pressing) press(m, p, step, steer, pressing);
  else keepPlace(m, p, steer);
}

/** Arrives with the pass that is on its way to him rather than before it. */
function receive(m: Match, p: PlayerRecord, at: ReceivePoint, since: number, steer: Steer): void {
  const away = dist(p, at);
  const left = Math.max(0.1, at.t - (m.elapsed - since));
  const top = steer.speed * (p.dash > 0 ? 1.1 : 1);
  goTo(steer, at.x, at.y);
  steer.speed =
    away <= 0.4 ? Math.min(steer.speed, 1.2) : Math.min(top, Math.max(2.4, (1.15 * away) / left));
  p.chasing = true;
  p.intent = 'RECEBE O PASSE';
  finalApproach(m, p, steer);
}

/** Goes for a free ball that his side is to keep. */
function collect(m: Match, p: PlayerRecord, steer: Steer): void {
  const { ball } = m;
  goTo(steer, ball.x + AHEAD * ball.vx, ball.y + AHEAD * ball.vy);
  p.chasing = true;
  p.intent = 'RECEBE';
  if (m.stage === 'live') meetBall(m, p, steer, steer.speed);
}

function isShortHanded(p: PlayerRecord, active: PlayerRecord[]): boolean {
  let mates = 0;
  for (const q of active) if (q.team === p.team) mates++;
  return mates <= 3;
}

/** Offers himself to the carrier. */
export function support(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  const around = step.owner ?? m.ball;
  const d = dir(m, p.team);
  p.intent = 'APOIO';
  if (isShortHanded(p, step.active)) {
    goTo(steer, around.x + 6.25 * d, CY + (around.y < CY ? 5.9 : -5.9));
  } else if (p.instr?.attack === 'aproximar') {
    goTo(steer, around.x - 4.5 * d, around.y + (p.y < around.y ? -4.5 : 4.5));
  } else {
    const home = homeXY(m, p, true);
    goTo(steer, home.x + 0.45 * (around.x - CX) + 4 * d, home.y + 0.16 * (around.y - CY));
  }
}

/** An athlete whose side has the ball, at another's feet or on its way. */
export function supportBranch(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  const plan = !step.owner && m.stage === 'live' && m.passPlan?.to === p.id ? m.passPlan : null;
  if (plan?.rp) receive(m, p, plan.rp, plan.rpAt, steer);
  else if (!step.owner && step.claims[p.team].primary === p.id) collect(m, p, steer);
  else support(m, p, step, steer);
}
