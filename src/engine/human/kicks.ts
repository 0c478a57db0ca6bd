import { execTarget, sideError } from '../ball/astray.ts';
import { mayKick } from '../ball/kick.ts';
import { penaltyRunUp } from '../rules/runUp.ts';
import {
  CY,
  canAct,
  clamp,
  controlled,
  isDuel,
  isKick,
  type Match,
  PARAMS,
  type PlayerRecord,
  penaltyTakerLocked,
  sideInRun,
} from '../state/index.ts';
import { assistPassTarget, type PassAim } from './passAim.ts';
import { assistShotY, shotX } from './shotAim.ts';

/** From so far away, m, his shot on the run strays as far as the computer's, from farther away more. */
const LIKE_COMPUTER = 11;

/** The person's athlete, when he has the ball in play. */
export function carrierOf(m: Match): PlayerRecord | null {
  const p = controlled(m);
  return p && p.team === m.userTeam && canAct(m) && m.ball.owner === p.id ? p : null;
}

/** With a power, 0 to 1, or else the one that he has charged. */
export function shotSpeed(m: Match, power: unknown): number {
  const charge = typeof power === 'number' && Number.isFinite(power) ? power : m.charge;
  return PARAMS.SHOT_MIN + clamp(charge, 0, 1) * PARAMS.SHOT_RANGE;
}

/** A shot of the person's; without a power, 0 to 1, it has the one he charged. */
export function shoot(m: Match, power: unknown): boolean {
  const p = carrierOf(m);
  if (!p) return false;
  const speed = shotSpeed(m, power);
  const x = shotX(m, p);
  if (penaltyTakerLocked(m, p)) return penaltyRunUp(m, p, x, CY + m.setPiece!.aim, speed);
  if (!mayKick(m, p)) return false;
  const aim = execTarget(m, p, x, assistShotY(m, p), 'chute');
  // Alone against the keeper he shoots on the run.
  if (sideInRun(m) !== null) {
    aim.y += sideError(m, p, 'runner') * (Math.abs(x - p.x) / LIKE_COMPUTER);
  }
  return m.generation.kick(m, p, { ...aim, speed, shot: true });
}

/** A pass of the person's, who goes on with its receiver, chosen by his assist or `choose`. */
export function pass(m: Match, choose?: PassAim): boolean {
  const p = carrierOf(m);
  if (!p || isDuel(m)) return false;
  const target = assistPassTarget(m, p, choose);
  if (!target || !mayKick(m, p)) return false;
  const aim = execTarget(m, p, target.x, target.y, 'passe');
  if (!m.generation.kick(m, p, { ...aim, speed: target.speed, shot: false })) return false;
  if (target.receiver && !target.receiver.keeper) handOver(m, p, target.receiver);
  return true;
}

function handOver(m: Match, p: PlayerRecord, receiver: PlayerRecord): void {
  const kickToCome = p.kickQueue ?? (isKick(p.action) ? p.action : null);
  if (kickToCome) kickToCome.receiver = receiver.id;
  m.control = receiver.id;
}
