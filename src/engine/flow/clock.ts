import { round } from '#common';
import { setFormat } from '../squad/formats.ts';
import { lesionar } from '../squad/injuries.ts';
import { riscoLesao } from '../squad/preparation.ts';
import {
  announce,
  ballOwner,
  length,
  type Match,
  PARAMS,
  PHASE_BOUNDARIES,
  type PlayerRecord,
  RAMP_END,
  record,
} from '../state/index.ts';
import { runMatchballClock } from './matchball.ts';

const { PREP_FADIGA_SEG, PREP_FADIGA_COND, PREP_FADIGA_GOL } = PARAMS;
const { DOUBLE, INTERVAL, RESTORE, END } = PHASE_BOUNDARIES;
const EPSILON = 1e-6;

/** A step of the regulation clock, and of all that goes by it. */
export function updateClock(m: Match, dt: number): void {
  if (!m.generation.clockRuns(m)) return;
  const regulation = dt * m.rate;
  countPlayingTime(m, regulation);
  const owner = ballOwner(m);
  if (owner) m.teamStats[owner.team].possession += regulation;
  if (m.phase === 'matchball') runMatchballClock(m, regulation);
  else if (m.boundary === null) advance(m, regulation);
}

function countPlayingTime(m: Match, regulation: number): void {
  let somebodyHurt = false;
  for (const p of m.players) {
    if (!p.active) continue;
    p.stats.segundos += regulation;
    if (m.preparoLigado) tire(p, regulation);
    if (m.lesoesLigadas) {
      p.expoLesao += regulation * riscoLesao(p);
      if (isHurt(p)) somebodyHurt = true;
    }
  }
  // Replacements change who is on the pitch, so they wait for the end of the loop, and of a pause.
  if (somebodyHurt && m.stage === 'live') for (const p of m.players.filter(isHurt)) lesionar(m, p);
}

const isHurt = (p: PlayerRecord): boolean =>
  p.active && !p.lesionado && p.expoLesao >= p.limiarLesao;

function tire(p: PlayerRecord, regulation: number): void {
  const share = p.keeper || p.gk ? PREP_FADIGA_GOL : 1;
  const pace = (1 + (1 - p.cond0) * PREP_FADIGA_COND) * share;
  p.fadiga = Math.min(1, p.fadiga + (regulation / PREP_FADIGA_SEG) * pace);
}

function advance(m: Match, regulation: number): void {
  const end = nextBoundary(m.clock);
  m.clock = Math.min(end, m.clock + regulation);
  if (m.clock < end - EPSILON) return;
  m.clock = end;
  if (end <= RAMP_END) bringOnNext(m, end);
  else m.boundary = end;
}

function nextBoundary(clock: number): number {
  if (clock < RAMP_END - EPSILON) return (Math.floor((clock + 1e-5) / 60) + 1) * 60;
  if (clock < DOUBLE - EPSILON) return DOUBLE;
  if (clock < INTERVAL - EPSILON) return INTERVAL;
  return clock < RESTORE - EPSILON ? RESTORE : END;
}

/** The staggered start: each minute one more athlete a side comes on while play goes on. */
function bringOnNext(m: Match, end: number): void {
  const n = Math.min(7, end / 60 + 2);
  setFormat(m, n, true);
  if (end === RAMP_END) m.phase = 'normal1';
  announce(m, end === RAMP_END ? '7×7 · ELENCOS COMPLETOS' : `${n - 1} DE LINHA + GOLEIRO`, 1);
  record(m, 'ramp', { n });
}

/** A restart's ball is in play again as soon as it moves. */
export function checkDeadBall(m: Match): void {
  const { deadBall, ball } = m;
  if (!deadBall) return;
  const moved =
    length(ball.vx, ball.vy) > 0.3 ||
    Math.abs(ball.vz) > 0.3 ||
    length(ball.x - deadBall.x, ball.y - deadBall.y) > 0.25;
  if (!moved) return;
  m.deadBall = null;
  record(m, 'ball-in-play', {
    restartKind: deadBall.kind,
    after: round(m.elapsed - deadBall.at, 3),
  });
}
