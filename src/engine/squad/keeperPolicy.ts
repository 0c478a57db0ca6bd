import {
  active,
  athlete,
  isDuel,
  type Match,
  type Pair,
  type PlayerRecord,
  record,
  SIDES,
  type Side,
} from '../state/index.ts';
import { goalkeeperOf } from './goalkeepers.ts';
import { keeperChangeStep } from './keeperChange.ts';
import { enterPitch, keeperSpot, runOff } from './pitch.ts';
import { attackWithGk } from './plan.ts';

/**
 * In the reduced formats a side has its keeper only while it defends. Play that begins anew, with so
 * many men a side at `most`, finds both on; else one step of their coming and going.
 */
export function applyKeeperPolicy(m: Match, most?: Pair<number>): void {
  if (!m.reducedPool || m.finished || isDuel(m)) return;
  if (most) {
    m.ctrl = null;
    m.fieldSub = [null, null];
    for (const team of SIDES) startWithKeeper(m, team, most[team]);
  } else {
    for (const team of SIDES) keeperChangeStep(m, team);
  }
}

/** The keeper joins the line-up; when that makes one too many, its last athlete goes off. */
function startWithKeeper(m: Match, team: Side, most: number): void {
  const keeper = goalkeeperOf(m, team);
  if (!keeper) return;
  const men = active(m, team).length + (keeper.active ? 0 : 1);
  const crowded = men > most;
  if (keeper.active && !crowded) return;
  if (crowded) {
    const leaver = lastOfPool(m, team, keeper);
    if (!leaver) return;
    runOff(m, leaver);
  }
  if (!keeper.active) enterPitch(m, keeper, keeperSpot(m, team));
  m.gkSwapAt = m.elapsed;
  const swap = { team, keeper: true, attackWithGk: attackWithGk(m, team), possession: null };
  record(m, 'gk-swap', swap);
}

function lastOfPool(m: Match, team: Side, keeper: PlayerRecord): PlayerRecord | null {
  const pool = m.reducedPool![team].map((id) => athlete(m, id));
  return pool.findLast((p) => p?.active && p !== keeper && p.id !== m.ball.owner) ?? null;
}
