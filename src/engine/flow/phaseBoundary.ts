import { setFormat } from '../squad/formats.ts';
import {
  announce,
  layBall,
  type Match,
  other,
  PARAMS,
  PHASE_BOUNDARIES,
  record,
} from '../state/index.ts';
import { startKickoff } from './kickoff.ts';
import { startMatchball } from './matchball.ts';
import { startShootout } from './shootout.ts';

const { DOUBLE, INTERVAL, RESTORE, END } = PHASE_BOUNDARIES;

const PHASE_STARTS = new Map<number, (m: Match) => void>([
  [DOUBLE, startDoubleGoals],
  [INTERVAL, startInterval],
  [RESTORE, startSecondSeven],
  [END, startClosingStage],
]);

/** Applies a phase boundary that the clock has reached, once the play in progress is over. */
export function processBoundary(m: Match): boolean {
  if (m.boundary === null) return false;
  const shotInFlight = m.ball.shot && m.ball.owner === null;
  if (m.stage === 'goal' || m.setPiece || shotInFlight) return false;
  return applyBoundary(m);
}

/** The same at the end of a pause, when nothing is left to wait for. */
export function applyBoundary(m: Match): boolean {
  const reached = m.boundary;
  if (reached === null) return false;
  m.boundary = null;
  m.fk = null;
  m.deadBall = null;
  record(m, 'phase-boundary', { minute: reached / 60 });
  PHASE_STARTS.get(reached)?.(m);
  return true;
}

function startDoubleGoals(m: Match): void {
  m.phase = 'double';
  startKickoff(m, other(m.firstPossession ?? 0));
  announce(m, '17′ · AGORA O GOL VALE DOIS', 2);
}

function startInterval(m: Match): void {
  m.phase = 'interval';
  m.stage = 'interval';
  m.timer = PARAMS.INTERVALO_ESPERA;
  m.intervalWait = 0;
  layBall(m);
  announce(m, `INTERVALO · ${m.score[0]} : ${m.score[1]}`, 2);
}

function startSecondSeven(m: Match): void {
  m.phase = 'normal2';
  setFormat(m, 7, true);
  startKickoff(m, other(m.dicePossession ?? 0));
  announce(m, '23′ · VOLTA AO 7×7', 2);
}

/** Nobody rotates any more, so nobody is asked. */
function startClosingStage(m: Match): void {
  m.rotationPending = null;
  if (m.score[0] === m.score[1]) startShootout(m);
  else startMatchball(m);
}
