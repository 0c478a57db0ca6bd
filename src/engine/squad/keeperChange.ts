import { round } from '#common';
import {
  athlete,
  ballOwner,
  dist,
  type KeeperSubState,
  type Match,
  other,
  ownLine,
  PARAMS,
  type PlayerRecord,
  record,
  type Side,
} from '../state/index.ts';
import { coverOf } from './cover.ts';
import { podeEntrar } from './eligibility.ts';
import { goalkeeperOf } from './goalkeepers.ts';
import { keeperBisector } from './keeperBisector.ts';
import { leaverOf } from './leaver.ts';
import { isRunningOff, leavePitch, runOff } from './pitch.ts';
import { attackWithGk, phaseFormatPlan } from './plan.ts';
import { select, trackControl } from './possession.ts';
import { atExit, enterAtZone, placeAtZone } from './subZone.ts';
import { threatLevel } from './threat.ts';

/** One side's change of keeper in this step. */
interface Change {
  team: Side;
  sub: KeeperSubState;
  /** The side's goalkeeper, on the pitch or not. */
  keeper: PlayerRecord;
  /** Danger to the side's goal, 0 to 3. */
  threat: number;
  /** The side last had the ball at its feet, and has it safely now. */
  possession: boolean;
  stable: boolean;
}

/** The work of one state; false when the side is done for this step. */
type StateStep = (m: Match, change: Change) => boolean;

const STATE_STEPS: Readonly<Record<KeeperSubState['state'], StateStep>> = {
  IDLE: askForChange,
  WAIT_SAFE_WINDOW: waitForWindow,
  GK_EXITING: keeperLeaves,
  OUT_EXITING: outfielderLeaves,
  GK_ENTERING: keeperReturns,
  GK_READY: settle,
};

const idle = (): KeeperSubState => ({
  state: 'IDLE',
  dir: null,
  since: 0,
  requestedAt: 0,
  safe: null,
  reasons: [],
  threat: null,
  outId: null,
  inId: null,
});

/**
 * The keeper goes off when his side has the ball safely and comes back when it has lost it, each
 * time in exchange for an outfielder, on foot and through the substitution zone.
 */
export function keeperChangeStep(m: Match, team: Side): void {
  m.gkSub ??= [idle(), idle()];
  m.coverId ??= [null, null];
  const sub = m.gkSub[team];
  sub.threat = threatLevel(m, team);
  const memory = trackControl(m);
  const keeper = goalkeeperOf(m, team);
  if (!keeper || (m.fieldSub[team] && phaseFormatPlan(m, team))) return;
  const possession = memory.team === team;
  const stable =
    possession && ballOwner(m)?.team === team && m.elapsed - memory.since >= PARAMS.SUB_POSS_STABLE;
  const change = { team, sub, keeper, threat: sub.threat.n, possession, stable };
  if (STATE_STEPS[sub.state](m, change)) m.coverId[team] = coverOf(m, team, keeper, change.threat);
}

function enter(m: Match, sub: KeeperSubState, state: KeeperSubState['state']): void {
  sub.state = state;
  sub.since = m.elapsed;
  if (state !== 'IDLE') return;
  sub.dir = null;
  sub.outId = null;
  sub.inId = null;
}

function askForChange(m: Match, change: Change): boolean {
  const { team, sub, keeper } = change;
  if (m.stage !== 'live') return true;
  if (!keeper.active) {
    if (hasLostBall(m, change)) callKeeper(m, change);
  } else if (change.stable && !attackWithGk(m, team) && benchedOfPool(m, change)) {
    sub.dir = 'out';
    sub.requestedAt = m.elapsed;
    sub.safe = null;
    record(m, 'sub-request', { team, dir: 'out', keeper: keeper.id });
    enter(m, sub, 'WAIT_SAFE_WINDOW');
  }
  return true;
}

function hasLostBall(m: Match, { team, threat }: Change): boolean {
  if (threat >= 2) return true;
  const memory = trackControl(m);
  const owner = ballOwner(m);
  if (!owner) return memory.team === other(team);
  return owner.team !== team && m.elapsed - memory.since >= PARAMS.SUB_OPP_STABLE;
}

/** An outfielder hurries off to make room for the keeper. */
function callKeeper(m: Match, { team, sub, keeper }: Change): void {
  const leaver = leaverOf(m, team);
  if (!leaver) return;
  leaver.subOut = true;
  if (keeper.transit !== 'wait') placeAtZone(keeper);
  const reasons = sub.threat!.reasons;
  sub.dir = 'in';
  sub.requestedAt = m.elapsed;
  sub.outId = leaver.id;
  sub.inId = keeper.id;
  sub.safe = true;
  sub.reasons = reasons;
  record(m, 'sub-request', { team, dir: 'in', keeper: keeper.id, reasons });
  record(m, 'sub-start', { team, dir: 'in', out: leaver.id, in: keeper.id });
  if (m.control === leaver.id) select(m, true);
  enter(m, sub, 'OUT_EXITING');
}

/** The first outfielder of the format who is off the pitch and may come on. */
function benchedOfPool(m: Match, { team, keeper }: Change): PlayerRecord | null {
  for (const id of m.reducedPool![team]) {
    const p = athlete(m, id);
    if (podeEntrar(m, p) && !p.active && !p.gk && p !== keeper && !isRunningOff(p)) return p;
  }
  return null;
}

function waitForWindow(m: Match, change: Change): boolean {
  const { team, sub, keeper } = change;
  if (!keeper.active || !change.possession) return cancel(m, change, 'POSSESSION_LOST');
  const reasons = windowReasons(m, change);
  const safe = reasons.length === 0;
  if (safe !== sub.safe) {
    sub.safe = safe;
    sub.reasons = reasons;
    record(m, 'sub-window', { team, safe, reasons });
  }
  if (!safe) return true;
  const entrant = benchedOfPool(m, change);
  if (!entrant) return cancel(m, change, 'NO_BENCH_PLAYER');
  keeper.subOut = true;
  placeAtZone(entrant);
  sub.outId = keeper.id;
  sub.inId = entrant.id;
  record(m, 'sub-start', { team, dir: 'out', out: keeper.id, in: entrant.id });
  enter(m, sub, 'GK_EXITING');
  return true;
}

/** What speaks against leaving the goal now. */
function windowReasons(m: Match, { sub, keeper, stable }: Change): string[] {
  const reasons: string[] = [...sub.threat!.reasons];
  if (!stable) reasons.push('POSSESSION_NOT_STABLE');
  const involved = m.ball.owner === keeper.id || keeper.divePlan || keeper.down > 0 || keeper.block;
  if (involved) reasons.push('KEEPER_INVOLVED');
  if (m.stage !== 'live') reasons.push('STOPPAGE');
  return reasons;
}

function cancel(
  m: Match,
  { team, sub }: Change,
  reason: 'POSSESSION_LOST' | 'NO_BENCH_PLAYER' | 'POSSESSION_REGAINED',
): false {
  record(m, 'sub-cancel', { team, dir: sub.dir!, reason });
  enter(m, sub, 'IDLE');
  return false;
}

function keeperLeaves(m: Match, change: Change): boolean {
  const { team, sub, keeper } = change;
  // A card may have put somebody else in goal meanwhile.
  if (change.threat >= 2 || !change.possession || !keeper.subOut) return turnBack(m, change);
  if (!atExit(keeper)) return true;
  const entrant = athlete(m, sub.inId);
  leavePitch(m, keeper);
  keeper.transit = 'wait';
  const comesOn = podeEntrar(m, entrant) && !entrant.active;
  if (comesOn) enterAtZone(m, entrant);
  recordSwap(m, change, false);
  record(m, 'sub-in', { team, in: comesOn ? entrant.id : null, out: keeper.id });
  enter(m, sub, 'IDLE');
  return true;
}

/** The ball is lost before the keeper has crossed the line: far from his goal he runs back. */
function turnBack(m: Match, { team, sub, keeper, possession }: Change): false {
  const toLine = Math.abs(keeper.x - ownLine(m, team));
  keeper.subOut = false;
  const entrant = athlete(m, sub.inId);
  if (entrant) entrant.transit = null;
  const reason = possession ? (sub.threat!.reasons[0] ?? 'THREAT') : 'POSSESSION_LOST';
  record(m, 'sub-abort', { team, reason, dLine: round(toLine, 1) });
  if (toLine < PARAMS.SUB_ABORT_DIST) {
    enter(m, sub, 'IDLE');
  } else {
    keeper.entering = true;
    sub.dir = 'in';
    sub.requestedAt = m.elapsed;
    enter(m, sub, 'GK_ENTERING');
  }
  return false;
}

function outfielderLeaves(m: Match, change: Change): boolean {
  const { team, sub, keeper } = change;
  const leaver = athlete(m, sub.outId);
  // A one-off kick or a card may have stopped his walk.
  if (!leaver?.subOut || keeper.active) {
    enter(m, sub, 'IDLE');
    return false;
  }
  if (change.stable && change.threat === 0 && !attackWithGk(m, team)) {
    leaver.subOut = false;
    return cancel(m, change, 'POSSESSION_REGAINED');
  }
  if (!atExit(leaver)) return true;
  runOff(m, leaver);
  enterAtZone(m, keeper, true);
  keeper.entering = true;
  recordSwap(m, change, true);
  record(m, 'sub-in', { team, in: keeper.id, out: leaver.id });
  enter(m, sub, 'GK_ENTERING');
  return true;
}

function recordSwap(m: Match, { team }: Change, keeper: boolean): void {
  m.gkSwapAt = m.elapsed;
  const possession = trackControl(m).team;
  record(m, 'gk-swap', { team, keeper, attackWithGk: attackWithGk(m, team), possession });
}

function keeperReturns(m: Match, { team, sub, keeper }: Change): boolean {
  if (!keeper.active) {
    enter(m, sub, 'IDLE');
    return false;
  }
  const home = keeperBisector(m, team, PARAMS.GK_DEPTH_MIN + 0.4);
  if (keeper.divePlan || keeper.block || dist(keeper, home) < 2.2) {
    keeper.entering = false;
    const after = round(m.elapsed - sub.requestedAt, 1);
    record(m, 'sub-ready', { team, keeper: keeper.id, after });
    enter(m, sub, 'GK_READY');
  }
  return true;
}

function settle(m: Match, { sub }: Change): boolean {
  if (m.elapsed - sub.since > 0.6) enter(m, sub, 'IDLE');
  return true;
}
