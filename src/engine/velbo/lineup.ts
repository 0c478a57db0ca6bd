import { inherit } from '../rules/fieldSub.ts';
import { podeEntrar } from '../squad/eligibility.ts';
import { goalkeeperOf } from '../squad/goalkeepers.ts';
import { homeXY } from '../squad/homes.ts';
import { enterPitch, keeperSpot, leavePitch } from '../squad/pitch.ts';
import { attackWithGk } from '../squad/plan.ts';
import {
  active,
  announce,
  athlete,
  ballOwner,
  type CommandResult,
  type FieldSubReason,
  isDuel,
  type Match,
  type Pair,
  type PlayerRecord,
  record,
  refuse,
  regulationMinute,
  SIDES,
  type Side,
} from '../state/index.ts';
import { ADDED } from './params.ts';

/** In the reduced formats a side has its keeper on while it defends; he and an outfielder change at once. */
export function keeperPolicy(m: Match, most?: Pair<number>): void {
  if (!m.reducedPool || m.finished || isDuel(m)) return;
  if (!most && m.elapsed - m.gkSwapAt < ADDED.GK_SWAP_COOLDOWN) return;
  const possession = (ballOwner(m) ?? athlete(m, m.ball.last))?.team ?? null;
  for (const team of SIDES) {
    const keeper = goalkeeperOf(m, team);
    if (!keeper) continue;
    const stays = attackWithGk(m, team);
    const wanted = stays || possession !== team || m.ball.owner === keeper.id;
    if (!changeKeeper(m, keeper, wanted)) continue;
    m.gkSwapAt = m.elapsed;
    record(m, 'gk-swap', { team, keeper: wanted, attackWithGk: stays, possession });
  }
}

/** Whoever has the ball stays on. False when nothing changes. */
function changeKeeper(m: Match, keeper: PlayerRecord, wanted: boolean): boolean {
  const { team } = keeper;
  // A format begins with the last one's keeper beside the athletes chosen for it.
  const crowded = active(m, team).length > m.format.n;
  if (wanted === keeper.active && !crowded) return false;
  const pool = m
    .reducedPool![team].map((id) => athlete(m, id))
    .filter((p): p is PlayerRecord => podeEntrar(m, p) && p !== keeper);
  if (wanted) {
    const leaver = pool.findLast((p) => p.active && p.id !== m.ball.owner);
    if (!leaver) return false;
    leavePitch(m, leaver);
    if (!keeper.active) enterPitch(m, keeper, keeperSpot(m, team));
  } else {
    const entrant = pool.find((p) => !p.active);
    if (!entrant && !crowded) return false;
    leavePitch(m, keeper);
    if (entrant && !crowded) enterPitch(m, entrant, homeXY(m, entrant, true));
  }
  return true;
}

/** Two outfielders change where the one stands who goes off. */
export function substitute(
  m: Match,
  team: Side,
  outId: string,
  inId: string,
  reason: FieldSubReason,
): CommandResult<{ out: string; in: string }> {
  const leaver = athlete(m, outId);
  const entrant = athlete(m, inId);
  if (!leaver?.active) return refuse('out-invalid');
  if (!podeEntrar(m, entrant) || entrant.active) return refuse('in-invalid');
  const { x, y, fx, fy } = leaver;
  const controlled = m.control === outId;
  leavePitch(m, leaver);
  enterPitch(m, entrant, { x, y });
  Object.assign(entrant, { fx, fy });
  const own = entrant.instr;
  inherit(m, entrant, leaver);
  entrant.instr = own ?? entrant.instr;
  if (controlled) m.control = inId;
  const exchange = { team, out: outId, in: inId };
  record(m, 'substitution', { ...exchange, reason, minute: regulationMinute(m) });
  announce(m, `RODÍZIO · ENTRA ${entrant.name.toUpperCase()}`, 1.4);
  return { accepted: true, out: outId, in: inId };
}
