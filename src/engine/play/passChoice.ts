import { execTarget } from '../ball/execTarget.ts';
import { passeLivre } from '../ball/lane.ts';
import { A } from '../squad/attributes.ts';
import { passReach, teamStyle } from '../squad/plan.ts';
import {
  dir,
  dist,
  faixa,
  highest,
  inOutfield,
  type Match,
  PARAMS,
  type PlayerRecord,
} from '../state/index.ts';
import { valorDaChance } from './goalMouth.ts';

/** Seconds by which a pass leads its receiver. */
const LEAD = 0.18;

/** How far an athlete passes with any use. */
export const usefulReach = (p: PlayerRecord): number =>
  PARAMS.PASS_MAX * faixa(A(p, 'passe'), PARAMS.ATTR_PASS_REACH_LO, PARAMS.ATTR_PASS_REACH_HI);

/** Mates to pass to; one who is walking off would not touch the ball. */
const matesWithin = (p: PlayerRecord, active: PlayerRecord[], reach: number): PlayerRecord[] =>
  active.filter((q) => q.team === p.team && q !== p && inOutfield(q) && dist(p, q) <= reach);

/** The mate whose chance is worth most, if it is worth more than `worth`. */
export function betterPlacedMate(
  m: Match,
  p: PlayerRecord,
  active: PlayerRecord[],
  worth: number,
  throughBodies: boolean,
): PlayerRecord | null {
  const chance = (q: PlayerRecord) => valorDaChance(m, q.team, q.x, q.y, q.id);
  const mates = matesWithin(p, active, usefulReach(p)).filter(
    (q) => (throughBodies || passeLivre(p, q, active)) && chance(q) > worth,
  );
  return highest(mates, chance);
}

/** Distance from `q` to the nearest opponent, his keeper included. */
function spaceAround(q: PlayerRecord, active: PlayerRecord[]): number {
  let least = Number.POSITIVE_INFINITY;
  for (const o of active) {
    if (o.team !== q.team) least = Math.min(least, dist(q, o));
  }
  return least;
}

/** How well a mate stands for a pass: better passers look forward, others for space. */
export function mateWorth(
  m: Match,
  p: PlayerRecord,
  q: PlayerRecord,
  active: PlayerRecord[],
): number {
  const skill = A(p, 'passe');
  const advance = (q.x - p.x) * dir(m, p.team);
  const space = Math.min(spaceAround(q, active), 8);
  return advance * 0.62 * (0.62 + 0.76 * skill) + space * 1.35 * (1.38 - 0.62 * skill);
}

/** How good he is to be rid of the ball: his part and the side's way of passing count too. */
function mateScore(m: Match, p: PlayerRecord, q: PlayerRecord, active: PlayerRecord[]): number {
  let score = mateWorth(m, p, q, active);
  if (q.instr?.attack === 'apoio' || q.instr?.attack === 'pivo') score += 2.2;
  const passing = teamStyle(m, p.team)?.passe;
  if (passing === 'curto') score += Math.max(0, 14 - dist(p, q)) * 0.35;
  if (passing === 'longo') score += (q.x - p.x) * dir(m, p.team) * 0.45;
  return score;
}

/** The mate who takes the ball off a pressed carrier: one within reach, if there is any. */
export function outletMate(m: Match, p: PlayerRecord, active: PlayerRecord[]): PlayerRecord | null {
  const near = matesWithin(p, active, passReach(m, p.team, usefulReach(p)));
  const mates = near.length > 0 ? near : matesWithin(p, active, Number.POSITIVE_INFINITY);
  return highest(mates, (q) => mateScore(m, p, q, active));
}

/** Passes to where the mate will be, with the passer's error (one draw). */
export function passTo(m: Match, p: PlayerRecord, mate: PlayerRecord): void {
  const x = mate.x + LEAD * mate.vx;
  const y = mate.y + LEAD * mate.vy;
  const aim = execTarget(m, p, x, y, 'passe', PARAMS.ATTR_PASS_ERR);
  m.generation.kick(m, p, { ...aim, speed: PARAMS.PASS + 2, shot: false });
}
