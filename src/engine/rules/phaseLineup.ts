import { podeEntrar } from '../squad/eligibility.ts';
import { phaseFormatIds } from '../squad/formats.ts';
import { goalkeeperOf } from '../squad/goalkeepers.ts';
import { leaverOf } from '../squad/leaver.ts';
import { attackWithGk, formatKind } from '../squad/plan.ts';
import { trackControl } from '../squad/possession.ts';
import {
  athlete,
  type FormatKind,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Role,
  SIDES,
  type Side,
} from '../state/index.ts';
import { cancelFieldSub, requestFieldSub } from './fieldSub.ts';

/**
 * In the reduced formats a club with a plan for them changes its outfielders with possession, one
 * at a time and on foot.
 */
export function phaseLineupStep(m: Match): void {
  const kind = formatKind(m);
  if (!kind || m.stage !== 'live' || m.finished || m.selection || m.setPiece) return;
  for (const team of SIDES) reshape(m, team, kind);
}

function reshape(m: Match, team: Side, kind: FormatKind): void {
  const memory = trackControl(m);
  const role: Role = memory.team === team ? 'attack' : 'defense';
  const { n, gk } = m.format;
  const planned = phaseFormatIds(m, team, n, gk, kind, role);
  if (!planned) return;
  const onPitch = m.players.filter((p) => p.team === team && p.active && isOutfielder(p));
  const wanted = planned.filter((id) => isOutfielder(athlete(m, id)!));
  if (m.reducedPool) {
    m.reducedPool[team] = [...new Set([...wanted, ...onPitch.map((p) => p.id)])];
  }

  const pending = m.fieldSub[team];
  if (pending?.reason === 'phase-plan' && pending.role !== role) {
    cancelFieldSub(m, team, 'POSSESSION_CHANGED');
  }
  const settled = memory.team !== null && m.elapsed - memory.since >= PARAMS.SUB_POSS_STABLE;
  if (!settled || m.fieldSub[team] || !keeperInPlace(m, team, role)) return;

  const desired = wanted.slice(0, onPitch.length);
  const entrant = desired.map((id) => athlete(m, id)).find((p) => canComeOn(m, p));
  const leaver = entrant && leaverOf(m, team, desired);
  if (!leaver) return;
  const { accepted } = requestFieldSub(m, team, leaver.id, entrant.id, 'phase-plan');
  if (accepted) m.fieldSub[team]!.role = role;
}

const isOutfielder = (p: PlayerRecord): boolean => !p.gk && !p.keeper;

const canComeOn = (m: Match, p: PlayerRecord | null): p is PlayerRecord =>
  podeEntrar(m, p) && !p.active && p.transit === null;

/** The keeper's coming and going takes precedence. */
function keeperInPlace(m: Match, team: Side, role: Role): boolean {
  const change = m.gkSub?.[team];
  if (change && change.state !== 'IDLE') return false;
  const keeper = goalkeeperOf(m, team);
  const wanted = m.format.gk || role === 'defense' || attackWithGk(m, team);
  return !keeper || keeper.active === wanted;
}
