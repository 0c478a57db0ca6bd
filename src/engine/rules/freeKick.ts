import { round } from '#common';
import { activeKeeper } from '../squad/goalkeepers.ts';
import {
  athlete,
  CY,
  dir,
  dist,
  type FreeKickPhase,
  type FreeKickState,
  goalX,
  insideX,
  isInsidePenaltyArea,
  type Match,
  markDeadBall,
  other,
  PARAMS,
  type PlayerRecord,
  record,
} from '../state/index.ts';
import { fkRunUp } from './runUp.ts';

/** Opponents who are nearly far enough from the ball do not hold a kick up. m */
const CLEAR = PARAMS.FK_DIST - 0.3;
/** A computer's taker decides long before; a person's kick has passed to it by then. s */
const IDLE_MAX = PARAMS.FK_HUMAN_WAIT + 4;
const RUN_UP_MAX = PARAMS.FK_RUNUP + 3;

/** One step from the whistle towards the kick. */
interface Step {
  from: FreeKickPhase;
  to: FreeKickPhase;
  /** Whether it may be taken; after `FK_SETUP_MAX` it is in any case. */
  when: (m: Match, fk: FreeKickState) => boolean;
  enter?: (m: Match, fk: FreeKickState, timeout: boolean) => void;
}

const STEPS: Readonly<Record<FreeKickState['type'], readonly Step[]>> = {
  DIRETO: [
    { from: 'FOUL', to: 'SET_PIECE_SETUP', when: whistleIsOver },
    { from: 'SET_PIECE_SETUP', to: 'WALL_READY', when: wallStands, enter: recordWall },
    { from: 'WALL_READY', to: 'GK_READY', when: (m, fk) => keeperStands(m, fk, 0.4) },
    { from: 'GK_READY', to: 'KICK_READY', when: ballIsFree, enter: allowKick },
  ],
  PENALTI: [
    { from: 'FOUL', to: 'PENALTY_AWARDED', when: whistleIsOver },
    { from: 'PENALTY_AWARDED', to: 'KICKER_READY_WAIT', when: areaIsClear },
    { from: 'KICKER_READY_WAIT', to: 'KICKER_READY', when: takerStands },
    { from: 'KICKER_READY', to: 'GK_READY', when: (m, fk) => keeperStands(m, fk, 0.45) },
    { from: 'GK_READY', to: 'PENALTY', when: (_, fk) => fk.t >= fk.minSetup, enter: allowPenalty },
  ],
};

/** Moves a free kick or normal penalty on, from the whistle until shortly after the kick. */
export function fkStep(m: Match, dt: number): void {
  const { fk } = m;
  if (!fk) return;
  fk.t += dt;
  if (fk.kicked) {
    if (m.elapsed - fk.kickedAt! >= PARAMS.FK_RELEASE) m.fk = null;
  } else if (m.stage === 'live') {
    watch(m, fk);
  } else if (m.stage === 'freekick') {
    const timeout = fk.t >= PARAMS.FK_SETUP_MAX;
    for (const step of STEPS[fk.type]) if (fk.phase === step.from) advance(m, fk, step, timeout);
  }
}

function advance(m: Match, fk: FreeKickState, { to, when, enter }: Step, timeout: boolean): void {
  if (!timeout && !when(m, fk)) return;
  fk.phase = to;
  if (to !== 'KICKER_READY_WAIT') fk.times[to] = round(fk.t, 3);
  enter?.(m, fk, timeout);
}

function whistleIsOver(_: Match, fk: FreeKickState): boolean {
  return fk.t >= PARAMS.FK_STOP;
}

function wallStands(m: Match, fk: FreeKickState): boolean {
  return fk.wall.every((id, place) => {
    const p = athlete(m, id);
    return !p?.active || dist(p, fk.slots[place]!) < 0.35;
  });
}

function recordWall(m: Match, fk: FreeKickState, timeout: boolean): void {
  const end = fk.slots[0];
  if (!end) return;
  record(m, 'free-kick-wall', {
    team: other(fk.team),
    count: fk.wall.length,
    players: [...fk.wall],
    x: round(end.x, 2),
    y: round(end.y, 2),
    timeout,
  });
}

function keeperStands(m: Match, fk: FreeKickState, near: number): boolean {
  const keeper = activeKeeper(m, other(fk.team));
  return !fk.gk || !keeper || dist(keeper, fk.gk) < near;
}

function takerStands(m: Match, fk: FreeKickState): boolean {
  const taker = athlete(m, fk.taker);
  return taker !== null && dist(taker, fk.runSpot) < 0.3;
}

function ballIsFree(m: Match, fk: FreeKickState): boolean {
  if (fk.t < fk.minSetup || !takerStands(m, fk)) return false;
  const line = goalX(m, fk.team);
  return m.players.every(
    (p) =>
      !p.active ||
      p.team === fk.team ||
      p.subOut ||
      p.keeper ||
      dist(p, fk.spot) >= CLEAR ||
      isOnGoalLine(p, line),
  );
}

const isOnGoalLine = (p: PlayerRecord, line: number): boolean =>
  Math.abs(p.x - line) < 1.2 && Math.abs(p.y - CY) <= 3.3;

function areaIsClear(m: Match, fk: FreeKickState): boolean {
  const defence = other(fk.team);
  return (
    dist(m.ball, fk.spot) < 0.01 &&
    m.players.every(
      (p) =>
        !p.active ||
        p.subOut ||
        p.id === fk.taker ||
        (p.keeper && p.team === defence) ||
        (!isInsidePenaltyArea(m, p, defence) && dist(p, fk.spot) >= CLEAR),
    )
  );
}

function allowPenalty(m: Match, fk: FreeKickState, timeout: boolean): void {
  m.ball.x = fk.spot.x;
  m.ball.y = fk.spot.y;
  allowKick(m, fk, timeout);
}

/** The ball may be kicked; the clock waits until it is. */
function allowKick(m: Match, fk: FreeKickState, timeout: boolean): void {
  fk.readyAt = m.elapsed;
  m.stage = 'live';
  record(m, 'free-kick-ready', {
    team: fk.team,
    taker: fk.taker,
    setup: round(fk.t, 2),
    timeout,
    times: { ...fk.times },
    ...(fk.type === 'PENALTI' && { restartType: 'NORMAL_PENALTY' }),
  });
}

/** Nobody waits for ever for a kick that does not come. */
function watch(m: Match, fk: FreeKickState): void {
  const { team, taker, type } = fk;
  if (fk.runUp) {
    if (fk.t - fk.times.RUN_UP! <= RUN_UP_MAX) return;
    record(m, 'free-kick-watchdog', { team, taker, type, during: 'RUN_UP' });
    letPlayGoOn(m, type === 'PENALTI' ? 'PÊNALTI' : 'FALTA');
  } else if (fk.readyAt !== null && m.elapsed - fk.readyAt > IDLE_MAX) {
    record(m, 'free-kick-watchdog', { team, taker, type });
    if (!touchOn(m, fk)) letPlayGoOn(m, 'FALTA');
  }
}

/** The idle taker plays the ball a little forward. */
function touchOn(m: Match, fk: FreeKickState): boolean {
  const taker = athlete(m, fk.taker);
  if (!taker?.active) return false;
  const x = insideX(m.ball.x + 3 * dir(m, fk.team), 1);
  const touch = { x, y: m.ball.y, speed: PARAMS.PASS, shot: false };
  return fkRunUp(m, taker, touch, null, 'toque');
}

/** The ball is in play as soon as somebody touches it. */
function letPlayGoOn(m: Match, kind: 'FALTA' | 'PÊNALTI'): void {
  m.fk = null;
  markDeadBall(m, kind);
}
