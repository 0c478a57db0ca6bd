import { StableMath } from '#common';
import { drible, fisico, velocidade } from '../squad/attributes.ts';
import { ritmoDe } from '../squad/preparation.ts';
import {
  clamp,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Point,
} from '../state/index.ts';

/** A slower athlete stands: he starts in any direction without a turn. m/s. */
const STANDING = 0.05;
/** Share of his acceleration that he keeps at any speed. */
const LEAST_ACCELERATION = 0.12;
/** Facing away he slows down, to this share of the wanted speed at most; rad of turn that cost none. */
const SLOWEST_TURN = 0.2;
const FREE_TURN = 0.2;

/** An athlete's top running speed today. */
export function runTop(m: Match, p: PlayerRecord): number {
  const pace = (velocidade(p) - 0.5) * 2;
  return (PARAMS.RUN + pace * PARAMS.RUN_SKILL) * ritmoDe(m, p);
}

/** His speed towards (x, y) at the distance `d`; negative when he runs away from it. */
export const speedTowards = (p: PlayerRecord, x: number, y: number, d: number): number =>
  (p.vx * (x - p.x) + p.vy * (y - p.y)) / d;

/** Seconds to cover `d` metres from speed `u` on, speeding up by `acc` until `top`. */
export function runTime(d: number, u: number, top: number, acc: number): number {
  if (!(d > 0)) return 0;
  const start = clamp(u, 0, top);
  const speedingUp = (top * top - start * start) / (2 * acc);
  return d < speedingUp
    ? (Math.sqrt(start * start + 2 * acc * d) - start) / acc
    : (top - start) / acc + (d - speedingUp) / top;
}

/** Where he comes to a stop if he brakes now. */
export function stoppingPoint(p: PlayerRecord): Point {
  const seconds = length(p.vx, p.vy) / (2 * braking(p));
  return { x: p.x + p.vx * seconds, y: p.y + p.vy * seconds };
}

/** Moves an athlete's velocity towards the desired one as far as his legs allow in a step. */
export function runStep(m: Match, p: PlayerRecord, vx: number, vy: number, dt: number): void {
  const speed = length(p.vx, p.vy);
  const want = length(vx, vy);
  if (speed <= STANDING) {
    const scale = want > 0 ? nextSpeed(m, p, speed, want, dt) / want : 0;
    p.vx = vx * scale;
    p.vy = vy * scale;
    return;
  }
  const turn = want > STANDING ? angleBetween(p.vx, p.vy, vx, vy) : 0;
  const sharpest = (grip(p) / Math.max(speed, PARAMS.KIN_PIVOT)) * dt;
  const turned = clamp(turn, -sharpest, sharpest);
  const goal = want * paceInTurn(Math.abs(turn - turned));

  const scale = nextSpeed(m, p, speed, goal, dt) / speed;
  const cos = StableMath.cos(turned) * scale;
  const sin = StableMath.sin(turned) * scale;
  const x = p.vx;
  p.vx = x * cos - p.vy * sin;
  p.vy = x * sin + p.vy * cos;
}

/** Signed angle from one vector to another. A product of −0 would turn a half turn about. */
const angleBetween = (ax: number, ay: number, bx: number, by: number): number =>
  StableMath.atan2(ax * by - ay * bx + 0, ax * bx + ay * by);

/** Share of the wanted speed that he runs with this much of a turn before him. */
const paceInTurn = (missing: number): number =>
  missing > FREE_TURN
    ? Math.max(SLOWEST_TURN, StableMath.cos(Math.min(Math.PI / 2, missing - FREE_TURN)))
    : 1;

function nextSpeed(m: Match, p: PlayerRecord, speed: number, goal: number, dt: number): number {
  if (goal <= speed) return Math.max(goal, speed - braking(p) * dt);
  const fade = Math.max(LEAST_ACCELERATION, 1 - speed / PARAMS.KIN_VMAX);
  return Math.min(goal, speed + acceleration(m, p) * fade * dt);
}

function acceleration(m: Match, p: PlayerRecord): number {
  const skill = (0.7 * velocidade(p) + 0.3 * fisico(p) - 0.5) * 2;
  const burst = p.dash > 0 ? PARAMS.KIN_DASH_ACC : 1;
  return (PARAMS.KIN_ACC + skill * PARAMS.KIN_ACC_SKILL) * ritmoDe(m, p) * burst;
}

const braking = (p: PlayerRecord): number =>
  PARAMS.KIN_DEC + (fisico(p) - 0.5) * 2 * PARAMS.KIN_DEC_SKILL;

function grip(p: PlayerRecord): number {
  const skill = ((velocidade(p) + drible(p)) / 2 - 0.5) * 2;
  const burst = p.dash > 0 ? PARAMS.KIN_DASH_LAT : 1;
  return (PARAMS.KIN_LAT + skill * PARAMS.KIN_LAT_SKILL) * burst;
}
