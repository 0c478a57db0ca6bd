import { settleKeeper } from '../keeper/dive.ts';
import { resolveBodies } from '../motion/bodies.ts';
import { face, faceTowards } from '../motion/facing.ts';
import { LINE_EDGE, moveInside } from '../motion/pitchEdge.ts';
import { runStep, runTop } from '../motion/running.ts';
import { keepApart, swerve } from '../motion/spacing.ts';
import type { Company } from '../motion/stepView.ts';
import {
  active,
  CENTRE,
  dist,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Point,
} from '../state/index.ts';
import { ARRIVED, arrivalSpeed, FACES_RUN } from './motionStep.ts';

/** Nearer to his place, m, nobody holds a restart up. */
const THERE = 0.4;
/** Nobody is waited for any longer, s. */
const LONGEST = 6;

/** The desired velocity of the athlete at hand: one vector for all, so that a step allocates none. */
const wish: Point = { x: 0, y: 0 };

/** One step while play rests: keepers get up, everybody runs to his place or comes to a stop. */
export function pauseStep(m: Match, dt: number): void {
  const company: Company = { active: active(m), owner: null };
  for (const p of company.active) {
    if (!p.keeper || !settleKeeper(m, p, dt)) runToPlace(m, p, company, dt);
  }
  resolveBodies(m, company.active, null);
}

function runToPlace(m: Match, p: PlayerRecord, company: Company, dt: number): void {
  const place = p.place ?? p;
  const away = dist(p, place);
  const speed = arrivalSpeed(Math.max(runTop(m, p), PARAMS.RUN), away, PARAMS.KIN_ARRIVE);
  wish.x = away > ARRIVED ? ((place.x - p.x) / away) * speed : 0;
  wish.y = away > ARRIVED ? ((place.y - p.y) / away) * speed : 0;
  swerve(m, p, company, wish);
  keepApart(m, p, company, wish);
  runStep(m, p, wish.x, wish.y, dt);
  moveInside(p, p.vx * dt, p.vy * dt, LINE_EDGE, LINE_EDGE);
  if (length(p.vx, p.vy) > FACES_RUN) face(p, p.vx, p.vy);
  else faceTowards(p, m.ball.owner === p.id ? CENTRE : m.ball);
}

/** Everybody is where the restart wants him, or has been waited for long enough. */
export function isReady(m: Match): boolean {
  if (m.deadBall && m.elapsed - m.deadBall.at > LONGEST) return true;
  return m.players.every((p) => !p.active || !p.place || dist(p, p.place) < THERE);
}
