import { interceptPoint } from '../ball/intercept.ts';
import type { Steer, StepView } from '../motion/stepView.ts';
import {
  athleteNoise,
  CY,
  clamp,
  dist,
  FIELD,
  faixa,
  GB,
  GT,
  length,
  type Match,
  outward,
  ownLine,
  PARAMS,
  type PlayerRecord,
  type Point,
  sideInRun,
} from '../state/index.ts';
import { firstRivalTime } from './sweep.ts';

/** Farthest from his line that a keeper waits for a taker who runs with the ball. */
const FARTHEST = FIELD.AREA_L - 0.4;

const besideGoal = (y: number): number => clamp(y, GT - 1.9, GB + 1.9);

/** How near the ball comes before he goes for it, m: another distance in every run, to surprise. */
function rushRange(m: Match, p: PlayerRecord): number {
  const running = m.setPiece?.elapsed ?? m.shootout!.elapsed;
  const start = m.tick - Math.round(running / PARAMS.STEP);
  return faixa(athleteNoise(start, p.index, 0), PARAMS.GK_RUSH_MIN, PARAMS.GK_RUSH_MAX);
}

/** Where he meets the ball: at the taker's feet, or on its way when a touch ran too long. */
function rushPoint(m: Match, p: PlayerRecord, { owner: taker, active }: StepView): Point | null {
  const { ball } = m;
  if (taker) {
    const gap = dist(ball, p);
    if (gap >= rushRange(m, p)) return null;
    const ahead = gap * PARAMS.GK_RUSH_LEAD;
    return { x: ball.x + taker.vx * ahead, y: ball.y + taker.vy * ahead };
  }
  const meeting = ball.shot ? null : interceptPoint(m, p, PARAMS.GK_SHOOTOUT);
  return meeting && meeting.t + 0.1 < firstRivalTime(m, p, active) ? meeting : null;
}

/** Alone against a taker who runs at him he backs off, half-way to the ball, and then goes for it. */
export function backOffTaker(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  const side = sideInRun(m);
  if (side === null || side === p.team) return;
  steer.speed = PARAMS.GK_SHOOTOUT;
  const rush = rushPoint(m, p, step);
  if (rush) {
    steer.x = rush.x;
    steer.y = rush.y;
    p.intent = 'SAI NA BOLA';
    p.gkState = 'RUSH';
    return;
  }
  const { ball } = m;
  const line = ownLine(m, p.team);
  const toBall = length(ball.x - line, ball.y - CY) || 1;
  const share = Math.min(PARAMS.GK_SO_SHARE, FARTHEST / toBall);
  steer.x = line + (ball.x - line) * share;
  steer.y = besideGoal(CY + (ball.y - CY) * share);
  p.intent = 'ACOMPANHA O ATACANTE';
  p.gkState = 'JOCKEY';
}

function facesPenalty(m: Match, p: PlayerRecord): boolean {
  const { setPiece, fk } = m;
  if (setPiece?.kind === 'penalty') return !setPiece.kicked && setPiece.attackingTeam !== p.team;
  return fk?.type === 'PENALTI' && !fk.kicked && fk.team !== p.team;
}

/** Until a penalty is kicked he stays on his line, with a short step to the side now and then. */
export function waitOnLine(m: Match, p: PlayerRecord, steer: Steer): void {
  if (!facesPenalty(m, p)) return;
  const line = ownLine(m, p.team);
  const steps = Math.floor((m.elapsed + 0.37 * p.index) / PARAMS.GK_PEN_STEP_T);
  steer.x = line + outward(line) * PARAMS.GK_PEN_DEPTH;
  steer.y = CY + (steps % 2 === 1 ? PARAMS.GK_PEN_SWAY : -PARAMS.GK_PEN_SWAY);
  steer.speed = PARAMS.GK_PEN_STEP_V;
  p.set = false;
  p.intent = 'NA LINHA';
  p.gkState = 'PENALTY_WAIT';
}
