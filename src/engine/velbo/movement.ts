import { chargeShot, manualBranch } from '../human/manualBranch.ts';
import { face } from '../motion/facing.ts';
import { EDGE, moveInside } from '../motion/pitchEdge.ts';
import { newSteer, newStepView, type Steer, type StepView } from '../motion/stepView.ts';
import { keepPlace, lunge, presses, support } from '../play/offBall.ts';
import { beginStep } from '../play/physics.ts';
import { prelude } from '../play/prelude.ts';
import { moveAim, standStill } from '../play/taker.ts';
import { penaltyAim } from '../rules/penaltyAim.ts';
import {
  CY,
  dist,
  inside,
  length,
  type Match,
  type PlayerRecord,
  penaltyTakerLocked,
  SIDES,
} from '../state/index.ts';
import { ballStep } from './ball.ts';
import { carrierBranch } from './carrier.ts';
import { keeperBranch } from './keeper.ts';
import { kick } from './kick.ts';
import { ADDED } from './params.ts';

/** Each athlete sees where those before him in the list have just gone, and who had the ball at first. */
export function physics(m: Match, dt: number): void {
  beginStep(m, step, dt);
  chargeShot(m, step);
  findChasers(m, step.active);
  for (const p of step.active) {
    prelude(m, p, step, steer);
    chooseTarget(m, p);
    move(p);
  }
  ballStep(m, step.active, dt);
}

/** One of each serves every step. */
const step: StepView = newStepView();
const steer: Steer = newSteer();

/** The two outfielders of each side who are nearest to the ball. */
const chasers: (PlayerRecord | null)[] = [null, null, null, null];

function findChasers({ ball }: Match, active: PlayerRecord[]): void {
  for (const team of SIDES) {
    let first: PlayerRecord | null = null;
    let second: PlayerRecord | null = null;
    for (const p of active) {
      if (p.team !== team || p.keeper) continue;
      if (!first || dist(p, ball) < dist(first, ball)) {
        second = first;
        first = p;
      } else if (!second || dist(p, ball) < dist(second, ball)) {
        second = p;
      }
    }
    chasers[2 * team] = first;
    chasers[2 * team + 1] = second;
  }
}

function chooseTarget(m: Match, p: PlayerRecord): void {
  const { owner } = step;
  if (p.keeper) keeperBranch(m, p, step, steer);
  else if (penaltyTakerLocked(m, p)) takePenalty(m, p);
  else if (steer.manual) manualBranch(m, p, step, steer);
  else if (p === owner) carrierBranch(m, p, step, steer);
  else if (p.team === owner?.team) support(m, p, step, steer);
  else defend(m, p);
}

/** The computer looks so long before it strikes a penalty, s, and keeps so far from the posts, m. */
const PENALTY_LOOK = 0.9;
const FROM_POST = 0.35;

function takePenalty(m: Match, p: PlayerRecord): void {
  const penalty = m.setPiece!;
  standStill(p, steer);
  if (penalty.manual) {
    moveAim(m, penalty, step.dt);
  } else if (step.owner === p) {
    p.carry += step.dt;
    if (p.carry <= PENALTY_LOOK) return;
    const { x, y, speed } = penaltyAim(m, p);
    penalty.aim = y - CY - Math.sign(y - CY) * FROM_POST;
    kick(m, p, { x, y: CY + penalty.aim, speed, shot: true });
  }
}

/** The ball is free or the opponents': some go for it, the others keep their places. */
function defend(m: Match, p: PlayerRecord): void {
  const pressing = presses(m, p);
  if (!pressing && !chasers.includes(p)) {
    keepPlace(m, p, steer);
    return;
  }
  const { ball } = m;
  steer.x = ball.x + 0.1 * ball.vx;
  steer.y = ball.y + 0.1 * ball.vy;
  if (pressing) steer.speed += 0.7;
  if (step.owner) lunge(m, p);
}

/** Share of the way to the wanted velocity that he makes good, per second. */
const AGILITY = 13;
/** Nearer to his target he stops, m; slower he keeps his facing, m/s. */
const THERE = 0.125;
const FACES_RUN = 0.6;
/** Speed apart for each metre too near, m/s. */
const PUSH = 5;

function move(p: PlayerRecord): void {
  const { dt, active } = step;
  const target = inside(steer.x, steer.y, EDGE);
  const away = dist(target, p);
  const pace = away > THERE ? steer.speed / away : 0;
  let vx = (target.x - p.x) * pace;
  let vy = (target.y - p.y) * pace;
  if (!steer.manual && !p.keeper) {
    for (const q of active) {
      const gap = dist(p, q);
      if (gap === 0 || gap >= ADDED.SEPARATION) continue;
      const push = (PUSH * (ADDED.SEPARATION - gap)) / gap;
      vx += (p.x - q.x) * push;
      vy += (p.y - q.y) * push;
    }
  }
  const share = Math.min(1, AGILITY * dt);
  p.vx += (vx - p.vx) * share;
  p.vy += (vy - p.vy) * share;
  moveInside(p, p.vx * dt, p.vy * dt, EDGE);
  if (length(p.vx, p.vy) > FACES_RUN) face(p, p.vx, p.vy);
}
