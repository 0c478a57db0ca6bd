import { activeKeeper } from '../squad/goalkeepers.ts';
import { leavePitch } from '../squad/pitch.ts';
import {
  athlete,
  ballOwner,
  type Match,
  type PlayerRecord,
  regulationMinute,
  type Sanction,
} from '../state/index.ts';
import { handBallTo, nameSuccessor, putInOrder, standInKeeper } from './replacements.ts';

/** The clock may be a rounding error short of a sanction's time, s. */
const EPSILON = 1e-6;

/** Writes a sanction down; `processSanctions` carries it out when its time has come. */
export function addSanction(
  m: Match,
  p: PlayerRecord,
  kind: Sanction['kind'],
  applyAt: number,
  until: number,
  second = false,
): void {
  m.sanctions.push({
    id: m.sanctions.length + 1,
    team: p.team,
    player: p.id,
    kind,
    second,
    minute: regulationMinute(m),
    deferred: applyAt > m.clock,
    applyAt,
    until,
    applied: false,
    resolved: false,
  });
}

/** Starts and ends the sanctions whose regulation time has come. */
export function processSanctions(m: Match): void {
  for (const s of m.sanctions) {
    if (!s.applied && m.clock >= s.applyAt - EPSILON) start(m, s);
    if (s.applied && !s.resolved && m.clock >= s.until - EPSILON) end(m, s);
  }
}

function start(m: Match, s: Sanction): void {
  s.applied = true;
  const p = athlete(m, s.player);
  if (!p) return;
  const keepsGoal = p.active && p.keeper;
  const hasBall = ballOwner(m) === p;
  bar(m, p, s.kind, s.until);
  if (!keepsGoal) return;
  s.standIn = standInKeeper(m, s.team, p, false);
  if (hasBall) handBallTo(m, activeKeeper(m, s.team));
}

/**
 * Bars an athlete from the pitch, whether he is on it or not: a red card for good, the others until
 * a regulation second, which never comes when it lies beyond 36:00.
 */
export function bar(m: Match, p: PlayerRecord, kind: Sanction['kind'], until: number): void {
  if (kind === 'red') p.sentOff = true;
  else p.suspendedUntil = until;
  if (p.active) leavePitch(m, p);
}

function end(m: Match, s: Sanction): void {
  s.resolved = true;
  const p = athlete(m, s.player);
  if (!p) return;
  if (s.kind === 'red') nameSuccessor(m, p);
  else p.suspendedUntil = null;
  putInOrder(m, p, s);
}
