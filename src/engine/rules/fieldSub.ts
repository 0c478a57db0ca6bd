import { benchOf, podeEntrar } from '../squad/eligibility.ts';
import { enterPitch, runOff } from '../squad/pitch.ts';
import { phaseFormatPlan } from '../squad/plan.ts';
import { select } from '../squad/possession.ts';
import { takePlace } from '../squad/reserve.ts';
import { atExit, enterAtZone, placeAtZone } from '../squad/subZone.ts';
import {
  announce,
  athlete,
  type CommandResult,
  type FieldSub,
  type FieldSubReason,
  fkTakerLocked,
  isDuel,
  isLeaving,
  type Match,
  PARAMS,
  type Phase,
  type PlayerRecord,
  type RefusalReason,
  record,
  refuse,
  regulationMinute,
  SIDES,
  type Side,
} from '../state/index.ts';

/** Stretches of seven a side. */
const OPEN_PHASES: ReadonlySet<Phase> = new Set(['normal1', 'double', 'normal2']);

const NEWS: Readonly<Record<FieldSubReason, string>> = {
  manual: 'SUBSTITUIÇÃO',
  rotation: 'RODÍZIO',
  'rotation-aprovada': 'RODÍZIO',
  'phase-plan': 'FORMAÇÃO',
};

/** Why a side can't substitute now; `phasePlan` allows the changes of a reduced format's plan. */
export function subBlockReason(m: Match, team: Side, phasePlan: boolean): RefusalReason | null {
  if (m.finished) return 'finished';
  if (isDuel(m) || m.selection) return 'not-live';
  const planned = phasePlan && m.stage === 'live' && phaseFormatPlan(m, team) !== null;
  if (!OPEN_PHASES.has(m.phase) && !planned) return 'phase';
  if (m.clock < PARAMS.SUB_MIN_CLOCK) return 'too-early';
  return m.fieldSub[team] ? 'sub-in-progress' : null;
}

/** An outfielder starts to walk off, and another waits for him beside the substitution zone. */
export function requestFieldSub(
  m: Match,
  team: Side,
  outId: string,
  inId: string,
  reason: FieldSubReason = 'manual',
): CommandResult<{ out: string; in: string }> {
  const block = subBlockReason(m, team, reason === 'phase-plan');
  if (block) return refuse(block);
  const leaver = athlete(m, outId);
  if (leaver?.team !== team || !mayLeave(m, leaver)) return refuse('out-invalid');
  const entrant = benchOf(m, team).find((p) => p.id === inId);
  if (!entrant) return refuse('in-invalid');

  leaver.subOut = true;
  leaver.fieldSub = true;
  placeAtZone(entrant);
  entrant.fieldSub = true;
  m.fieldSub[team] = { outId, inId, reason, since: m.elapsed };
  if (m.control === outId) select(m, true);
  record(m, 'sub-request', { team, dir: 'field', out: outId, in: inId, reason });
  if (team === m.userTeam) announce(m, `TROCA · SAI ${leaver.name.toUpperCase()}`, 1.2);
  return { accepted: true, out: outId, in: inId };
}

/** An outfielder who can make room for another. */
export const mayLeave = (m: Match, p: PlayerRecord): boolean =>
  p.active && !p.gk && !p.keeper && !p.president && !p.subOut && !fkTakerLocked(m, p);

/** The two of a substitution, while the one is still walking off and the other may still come on. */
function pairOf(m: Match, sub: FieldSub): { leaver: PlayerRecord; entrant: PlayerRecord } | null {
  const leaver = athlete(m, sub.outId);
  const entrant = athlete(m, sub.inId);
  if (!leaver?.active || !leaver.subOut) return null;
  return podeEntrar(m, entrant) && !entrant.active ? { leaver, entrant } : null;
}

/** Calls a walked substitution off: the leaver stays, the entrant walks back to the bench. */
export function cancelFieldSub(
  m: Match,
  team: Side,
  reason: 'INVALID' | 'POSSESSION_CHANGED',
): void {
  const sub = m.fieldSub[team];
  if (!sub) return;
  m.fieldSub[team] = null;
  const leaver = athlete(m, sub.outId);
  if (leaver) {
    leaver.subOut = false;
    leaver.fieldSub = false;
  }
  const entrant = athlete(m, sub.inId);
  if (entrant?.transit === 'wait') entrant.transit = 'out';
  record(m, 'sub-cancel', { team, dir: 'field', reason });
}

/** Completes a substitution at the zone, or wherever its two are when play stops for a kick-off. */
export function finishFieldSub(
  m: Match,
  team: Side,
  how: 'zona' | 'parada',
): { out: string; in: string } | null {
  const sub = m.fieldSub[team];
  if (!sub) return null;
  const pair = pairOf(m, sub);
  if (!pair) {
    cancelFieldSub(m, team, 'INVALID');
    return null;
  }
  m.fieldSub[team] = null;
  const { leaver, entrant } = pair;
  const { reason } = sub;
  runOff(m, leaver);
  if (how === 'zona') enterAtZone(m, entrant);
  else enterPitch(m, entrant, { x: entrant.x, y: entrant.y });
  if (reason !== 'phase-plan') inherit(m, entrant, leaver);

  const exchange = { team, out: leaver.id, in: entrant.id };
  record(m, 'substitution', { ...exchange, reason, minute: regulationMinute(m), how });
  record(m, 'sub-in', exchange);
  announce(m, `${NEWS[reason]} · ENTRA ${entrant.name.toUpperCase()}`, 1.4);
  return { out: leaver.id, in: entrant.id };
}

/** He takes over the leaver's spots, instructions and place in the order. */
export function inherit(m: Match, entrant: PlayerRecord, leaver: PlayerRecord): void {
  const { hx, hy, homeWith, homeWithout, instr } = leaver;
  Object.assign(entrant, { hx, hy, homeWith, homeWithout });
  if (instr) entrant.instr = { ...instr };
  takePlace(m, entrant, leaver);
}

export function fieldSubStep(m: Match): void {
  for (const team of SIDES) {
    const sub = m.fieldSub[team];
    if (sub) walkOn(m, team, sub);
  }
}

/** A leaver with the ball plays on; nothing else holds a change up for long. */
function walkOn(m: Match, team: Side, sub: FieldSub): void {
  const pair = pairOf(m, sub);
  if (!pair) {
    cancelFieldSub(m, team, 'INVALID');
    return;
  }
  if (!isLeaving(m, pair.leaver)) return;
  const late = m.elapsed - sub.since > PARAMS.SUB_WAIT_MAX;
  if (late || atExit(pair.leaver)) finishFieldSub(m, team, 'zona');
}
