import { execTarget } from '../ball/astray.ts';
import { passeLivre } from '../ball/lane.ts';
import { matesOf, spaceAround, usefulReach } from '../ball/receivers.ts';
import { A } from '../squad/attributes.ts';
import { passReach, teamStyle } from '../squad/plan.ts';
import { dir, dist, highest, type Match, PARAMS, type PlayerRecord } from '../state/index.ts';
import { valorDaChance } from './goalMouth.ts';

/** Seconds by which a pass leads its receiver. */
const LEAD = 0.18;

/** The mate whose chance is worth most, if it is worth more than `worth`. */
export function betterPlacedMate(
  m: Match,
  p: PlayerRecord,
  active: PlayerRecord[],
  worth: number,
  throughBodies: boolean,
): PlayerRecord | null {
  const chance = (q: PlayerRecord) => valorDaChance(m, q.team, q.x, q.y, q.id);
  const reach = usefulReach(p);
  const mates = matesOf(p, active).filter(
    (q) => dist(p, q) <= reach && (throughBodies || passeLivre(p, q, active)) && chance(q) > worth,
  );
  return highest(mates, chance);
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
  const mates = matesOf(p, active);
  const reach = passReach(m, p.team, usefulReach(p));
  const near = mates.filter((q) => dist(p, q) <= reach);
  return highest(near.length > 0 ? near : mates, (q) => mateScore(m, p, q, active));
}

/** Passes to where the mate will be, with the passer's error (one draw). */
export function passTo(m: Match, p: PlayerRecord, mate: PlayerRecord): void {
  const x = mate.x + LEAD * mate.vx;
  const y = mate.y + LEAD * mate.vy;
  const aim = execTarget(m, p, x, y, 'passe');
  m.generation.kick(m, p, { ...aim, speed: PARAMS.PASS + 2, shot: false });
}
