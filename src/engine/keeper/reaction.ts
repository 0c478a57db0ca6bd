import { aimLine, along, beside } from '../ball/kickLine.ts';
import { A } from '../squad/attributes.ts';
import {
  athlete,
  fkTakerLocked,
  isDuel,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Point,
  random,
} from '../state/index.ts';
import { duelField } from './reach.ts';

/** The shooter takes a normal penalty. */
const isPenalty = (m: Match, shooter: PlayerRecord): boolean =>
  fkTakerLocked(m, shooter) && m.fk?.type === 'PENALTI';

/** He sees a ball that a wall hides at the latest when it is so many times as far away as the wall. */
const SEEN = 2.5;

/** Seconds for which a man of the wall hides a free kick from the keeper. One draw if one does. */
function hiddenFor(m: Match, shooter: PlayerRecord, aim: Point): number {
  const { fk, ball } = m;
  if (!fk || !fkTakerLocked(m, shooter)) return 0;
  const line = aimLine(ball, aim.x, aim.y);
  for (const id of fk.wall) {
    const q = athlete(m, id);
    if (!q || Math.abs(beside(line, q)) >= PARAMS.FK_SCREEN_R) continue;
    const way = along(line, q);
    if (way <= 0 || way >= line.d) continue;
    const passed = way / length(ball.vx, ball.vy);
    return random(m) * SEEN * passed + PARAMS.FK_SCREEN;
  }
  return 0;
}

/** Seconds that a keeper needs to answer a shot when he stands. One draw. */
export function reflexTime(m: Match, k: PlayerRecord, penalty: boolean): number {
  const reflex = duelField(m, k) ?? (penalty ? 'defesaPenalti' : 'reflexoGol');
  const lack = (1 - A(k, reflex)) * PARAMS.ATTR_REACT_GAIN;
  return penalty || isDuel(m)
    ? 0.1 + lack * 0.16 + random(m) * 0.16
    : 0.045 + lack * 0.04 + random(m) * 0.065;
}

/** The same as he is now. */
function reactionTime(m: Match, k: PlayerRecord, penalty: boolean): number {
  // At the taker's feet he dives with the shot.
  if (k.gkState === 'RUSH') return random(m) * PARAMS.GK_RUSH_REACT;
  const still = reflexTime(m, k, penalty);
  const running = Math.max(0, length(k.vx, k.vy) - 1);
  const time = still + Math.min(0.12, running * PARAMS.GK_MOVE_REACT);
  return k.set ? time * PARAMS.GK_SET_REACT : time;
}

/** A shot leaves the foot: every opposing keeper needs his time to react. */
export function keepersReact(m: Match, shooter: PlayerRecord, aim: Point): void {
  const penalty = isPenalty(m, shooter);
  const hidden = hiddenFor(m, shooter, aim);
  if (m.fk && hidden > 0) m.fk.screened = true;
  for (const k of m.players) {
    if (!k.active || !k.keeper || k.team === shooter.team) continue;
    k.reaction = reactionTime(m, k, penalty) + hidden;
    k.read = null;
  }
}
