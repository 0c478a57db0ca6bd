import { round } from '#common';
import { EDGE, moveInside } from '../motion/pitchEdge.ts';
import {
  clamp,
  type DiveClass,
  type DivePlan,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  record,
  type ShotRead,
  smoothstep01,
} from '../state/index.ts';

const TAKE_OFF = PARAMS.GK_DIVE_TO;
const LANDING = PARAMS.GK_LAND;

function diveClass(z: number): DiveClass {
  if (z < PARAMS.GK_LOW_Z) return 'low';
  return z > PARAMS.GK_HIGH_Z ? 'high' : 'mid';
}

/** Fixes the dive: direction, height and `tp`, the seconds to its peak. `need` is his body's way. */
export function startDive(
  m: Match,
  p: PlayerRecord,
  read: ShotRead,
  vd: number,
  tp: number,
  hand: number,
  need: number,
): void {
  const { ix, iy, iz, it } = read;
  const d = length(ix - p.x, iy - p.y) || 1;
  const ux = (ix - p.x) / d;
  const uy = (iy - p.y) / d;
  const cls = diveClass(iz);
  // The body flies only as far as the hands need it to.
  const vf = Math.min(vd, need / Math.max(0.05, tp - TAKE_OFF / 2));
  p.divePlan = {
    id: `${m.tick}:${p.id}`,
    t0: m.elapsed,
    sx: p.x,
    sy: p.y,
    ux,
    uy,
    vf,
    vin: clamp(p.vx * ux + p.vy * uy, -2, vf),
    tp,
    cls,
    ix,
    iy,
    iz,
    it,
    hand,
    fx: p.fx,
    fy: p.fy,
  };
  p.dive = tp + LANDING;
  p.diveX = ix;
  p.diveY = iy;
  p.diveZ = iz;
  p.diveT = tp;
  p.gkState = 'DIVE';
  p.set = false;
  record(m, 'keeper-dive', {
    team: p.team,
    player: p.id,
    altura: cls,
    x: round(ix, 2),
    y: round(iy, 2),
    z: round(iz, 2),
    pico: round(tp, 3),
    bola: round(it, 3),
  });
}

/** Metres travelled `tau` seconds after take-off: he pushes off, flies, and slides to a stop. */
function diveDisp(plan: DivePlan, tau: number): number {
  const { vin, vf, tp } = plan;
  const push = Math.min(tau, TAKE_OFF);
  const flight = clamp(tau - TAKE_OFF, 0, tp - TAKE_OFF);
  const slide = clamp(tau - tp, 0, LANDING);
  return (
    vin * push +
    ((vf - vin) * push * push) / (2 * TAKE_OFF) +
    vf * flight +
    vf * slide -
    (vf * slide * slide) / (2 * LANDING)
  );
}

/** The diving keeper's velocity for this step; at the end of the dive he lies on the ground. */
export function diveStep(m: Match, p: PlayerRecord, dt: number): void {
  const plan = p.divePlan;
  if (!plan) return;
  const tau = m.elapsed - plan.t0 + dt;
  const speed = (diveDisp(plan, tau) - diveDisp(plan, Math.max(0, tau - dt))) / dt;
  p.vx = plan.ux * speed;
  p.vy = plan.uy * speed;
  p.fx = plan.fx;
  p.fy = plan.fy;
  p.dive = Math.max(0, plan.tp + LANDING - tau);
  if (p.dive > 0) return;
  p.divePlan = null;
  p.down = PARAMS.GK_DOWN;
  p.gkState = 'DOWN';
}

/** Heights of hip and hands: standing, lying on the ground, and at the peak of each dive. */
const STANDING = { hip: 0.95, hands: 0.9 };
const LYING = { hip: 0.25, hands: 0.2 };
const PEAK: Readonly<Record<DiveClass, { hip: number; hands: number }>> = {
  low: { hip: 0.34, hands: 0.28 },
  mid: { hip: 0.74, hands: 1.06 },
  high: { hip: 1.2, hands: 1.94 },
};
/** From his middle to his feet, m. */
const LEGS = 0.75;

/** Heights of hips and hands `tau` seconds after take-off, and how far one hand is above the other. */
function diveShape({ tp, cls }: DivePlan, tau: number) {
  const rise = smoothstep01(tau / tp);
  const fall = clamp((tau - tp) / LANDING, 0, 1);
  const peak = PEAK[cls];
  return {
    hip: STANDING.hip + (peak.hip - STANDING.hip) * rise - (peak.hip - LYING.hip) * fall,
    hands:
      STANDING.hands + (peak.hands - STANDING.hands) * rise - (peak.hands - LYING.hands) * fall,
    span: 0.22 * rise * (1 - fall),
  };
}

/** How high a keeper holds the ball: he lands with it, and brings it up as he gets up. */
export function holdHeight(m: Match, p: PlayerRecord): number {
  if (p.divePlan) return diveShape(p.divePlan, m.elapsed - p.divePlan.t0).hands;
  const up = 1 - clamp(p.down / PARAMS.GK_GETUP, 0, 1);
  return LYING.hands + (PARAMS.GK_HANDS_Z - LYING.hands) * up;
}

/** The ball meets the diving body, a line from his feet to his hands. */
export function diveTouches(m: Match, p: PlayerRecord): boolean {
  const plan = p.divePlan;
  if (!plan) return false;
  const tau = m.elapsed - plan.t0;
  const { hip, hands, span } = diveShape(plan, tau);

  // In the vertical plane of the dive: how far ahead of his middle, how high, how far aside.
  const dx = m.ball.x - p.x;
  const dy = m.ball.y - p.y;
  const ahead = dx * plan.ux + dy * plan.uy;
  const stretched =
    PARAMS.GK_CORPO + (plan.hand - PARAMS.GK_CORPO) * clamp(tau / PARAMS.GK_HAND_T, 0, 1);
  // Hands go to the ball, not past it: long arms would miss what comes close to the body.
  const reach = clamp(ahead, PARAMS.GK_CORPO, stretched);
  const aside = dx * plan.uy - dy * plan.ux;
  const height = m.ball.z + PARAMS.BALL_RADIUS;
  const toBody = distanceToLine(ahead, height, -LEGS, 0.45 * hip, reach, hands);
  const toHands = length(ahead - reach, Math.max(0, Math.abs(height - hands) - span));
  return length(Math.min(toBody, toHands), aside) < PARAMS.GK_GLOVE;
}

/** Distance of a point of a plane from the stretch between two others. */
function distanceToLine(
  x: number,
  z: number,
  x1: number,
  z1: number,
  x2: number,
  z2: number,
): number {
  const lx = x2 - x1;
  const lz = z2 - z1;
  const part = clamp(((x - x1) * lx + (z - z1) * lz) / (lx * lx + lz * lz), 0, 1);
  return length(x - x1 - lx * part, z - z1 - lz * part);
}

/** How a save looked, from the ball at the contact. */
export function saveStyle(m: Match, p: PlayerRecord): 'corpo' | 'baixa' | 'meia' | 'alta' {
  const { y, z } = m.ball;
  if (Math.abs(y - p.y) < 0.5 && z < 1.5) return 'corpo';
  if (z < PARAMS.GK_LOW_Z) return 'baixa';
  return z > PARAMS.GK_HIGH_Z ? 'alta' : 'meia';
}

/** In a pause of play a keeper finishes his dive and gets up; false once he is on his feet. */
export function settleKeeper(m: Match, p: PlayerRecord, dt: number): boolean {
  if (p.divePlan) {
    diveStep(m, p, dt);
    moveInside(p, p.vx * dt, p.vy * dt, EDGE);
    return true;
  }
  if (p.down <= 0) return false;
  p.vx = 0;
  p.vy = 0;
  p.down = Math.max(0, p.down - dt);
  p.gkState = downState(p);
  return true;
}

/** The part of his time on the ground that he is in; none once he is up. */
export function downState(p: PlayerRecord): 'DOWN' | 'GETUP' | null {
  if (p.down > PARAMS.GK_GETUP) return 'DOWN';
  return p.down > 0 ? 'GETUP' : null;
}
