import { interceptPoint } from '../ball/intercept.ts';
import type { Steer, StepView } from '../motion/stepView.ts';
import {
  CY,
  clamp,
  dir,
  dist,
  FIELD,
  GB,
  GT,
  keeperX,
  length,
  type Match,
  outward,
  ownLine,
  PARAMS,
  type PlayerRecord,
} from '../state/index.ts';
import { firstRivalTime } from './sweep.ts';

/** Farthest from his line that a keeper waits for a taker who runs with the ball. */
const FARTHEST = FIELD.AREA_L - 0.4;

const besideGoal = (y: number): number => clamp(y, GT - 1.9, GB + 1.9);

/**
 * A shootout attempt: he backs off in front of the taker, stops when the ball is at his foot, and
 * goes for a touch that ran too long.
 */
export function backOffTaker(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  if (m.stage !== 'shootout-live' || m.shootout?.team === p.team) return;
  const { ball } = m;
  const line = ownLine(m, p.team);
  const toBall = length(ball.x - line, ball.y - CY) || 1;
  const gap = clamp(toBall * PARAMS.GK_SO_GAP, PARAMS.GK_SO_GAP_MIN, PARAMS.GK_SO_GAP_MAX);
  const out = clamp(toBall - gap, 0.6, FARTHEST);
  steer.x = line + ((ball.x - line) / toBall) * out;
  steer.y = besideGoal(CY + ((ball.y - CY) / toBall) * out);
  steer.speed = PARAMS.GK_SHOOTOUT;
  p.intent = 'ACOMPANHA O ATACANTE';
  p.gkState = 'JOCKEY';

  const taker = step.owner;
  if (taker) {
    const prepared =
      taker.team !== p.team &&
      dist(ball, taker) <= PARAMS.GK_SET_FOOT &&
      dist(ball, p) <= 9 &&
      dist(steer, p) <= 0.7;
    if (!prepared) return;
    steer.x = p.x;
    steer.y = p.y;
    p.intent = 'PRONTO';
    p.gkState = 'SET';
  } else if (!ball.shot) {
    const meeting = interceptPoint(m, p, PARAMS.GK_SHOOTOUT);
    if (!meeting || meeting.t + 0.1 >= firstRivalTime(m, p, step.active)) return;
    steer.x = meeting.x;
    steer.y = meeting.y;
    p.intent = 'SAI NA BOLA';
    p.gkState = 'RUSH';
  }
}

/** A card's shootout kick: he keeps a fixed distance in front of the ball. */
export function holdOffTaker(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  const kick = m.setPiece;
  if (kick?.kind !== 'shootout' || kick.attackingTeam === p.team) return;
  if (m.stage !== 'setpiece-live') return;
  const out = -dir(m, kick.attackingTeam);
  const home = keeperX(m, p.team);
  const ahead = clamp((m.ball.x - out * 6.5 - home) * out, 0.6, FARTHEST);
  steer.x = step.owner ? home + out * ahead : p.x;
  steer.y = besideGoal(m.ball.y);
  steer.speed = PARAMS.GK_SHOOTOUT;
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
