import { missDuel } from '../flow/missDuel.ts';
import { A } from '../squad/attributes.ts';
import { possess } from '../squad/possession.ts';
import {
  announce,
  athlete,
  isDuel,
  keeperInArea,
  type Match,
  PARAMS,
  type PlayerRecord,
  record,
} from '../state/index.ts';
import { saveStyle } from './dive.ts';
import { parry } from './parry.ts';

/** A shot that does him credit. */
export const isHard = (speed: number): boolean => speed > PARAMS.SHOT_MIN + 6;

/** A keeper meets a shot: he holds it or pushes it away. True when that ended a duel. */
export function save(m: Match, p: PlayerRecord, speed: number): boolean {
  const { ball } = m;
  const { x, y, z } = ball;
  const hard = isHard(speed);
  const shooter = athlete(m, ball.last);
  countSave(m, p, shooter, hard);
  p.cool = 0.38;
  const holds = canCatch(m, p, speed);
  if (p.divePlan) p.divePlan.saved = true;
  const contact = { team: p.team, player: p.id, shooter: shooter?.id ?? null, x, y, z };
  announce(m, `DEFESA · ${p.name}`, 0.8);
  if (holds) {
    record(m, 'save', { ...contact, dificil: false, catch: true, style: 'encaixe' });
    takeInHands(m, p);
    return false;
  }
  record(m, 'save', { ...contact, dificil: hard, style: saveStyle(m, p) });
  parry(m, p, speed);
  if (m.shootout) m.shootout.touchedKeeper = true;
  return missDuel(m);
}

export function countSave(
  m: Match,
  p: PlayerRecord,
  shooter: PlayerRecord | null,
  hard: boolean,
): void {
  m.teamStats[p.team].saves++;
  p.stats.defesas++;
  if (hard) p.stats.defesasDificeis++;
  if (!shooter) return;
  shooter.stats.finalizacoesCertas++;
  m.teamStats[shooter.team].shotsOnTarget++;
}

function canCatch(m: Match, p: PlayerRecord, speed: number): boolean {
  if (isDuel(m) || !keeperInArea(m, p) || m.ball.z >= PARAMS.GK_CATCH_Z) return false;
  const fastest =
    PARAMS.GK_CATCH_SPEED * (0.9 + 0.2 * A(p, 'reflexoGol')) * (p.divePlan ? 0.85 : 1);
  return speed < fastest && handToLine(m, p, speed) < PARAMS.GK_CATCH_R;
}

/** Distance of the catching hand from the ball's line of travel. */
function handToLine(m: Match, p: PlayerRecord, speed: number): number {
  const { ball } = m;
  const { ux, uy, hand } = p.divePlan ?? { ux: 0, uy: 0, hand: 0 };
  const dx = p.x + ux * hand - ball.x;
  const dy = p.y + uy * hand - ball.y;
  return Math.abs(dx * ball.vy - dy * ball.vx) / speed;
}

export function takeInHands(m: Match, p: PlayerRecord): void {
  possess(m, p);
  p.holding = true;
  m.ball.z = PARAMS.GK_HANDS_Z;
  m.ball.lock = 0.3;
}
