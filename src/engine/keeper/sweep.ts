import { round } from '#common';
import { flightPath, stepsWithin } from '../ball/flight.ts';
import { etaToBall, interceptPoint } from '../ball/intercept.ts';
import { isPathEnd } from '../ball/paths.ts';
import type { Steer, StepView } from '../motion/stepView.ts';
import {
  athlete,
  CY,
  FIELD,
  GB,
  GT,
  isDuel,
  isInsidePenaltyArea,
  L,
  type Match,
  outward,
  ownLine,
  PARAMS,
  type PlayerRecord,
  R,
} from '../state/index.ts';
import { keeperSpeed } from './reach.ts';

const PATH_STEP = 1 / 30;
const PATH_STEPS = stepsWithin(2.5, PATH_STEP);

/** When the first outfield opponent reaches the free ball; infinite without one. */
export function firstRivalTime(m: Match, p: PlayerRecord, active: PlayerRecord[]): number {
  let first = Infinity;
  for (const q of active) {
    if (q.team !== p.team && !q.keeper) first = Math.min(first, etaToBall(m, q, null));
  }
  return first;
}

/** The free ball will leave over his line, wide of the posts, and he gets a goal kick for it. */
function willRunOut(m: Match, p: PlayerRecord, line: number): boolean {
  if (athlete(m, m.ball.last)?.team === p.team) return false;
  const path = flightPath(m.ball, PATH_STEP);
  for (let i = 0; i < PATH_STEPS; i++) {
    const { x, y } = path.at(i);
    if (x < L || x > R) return Math.abs(x - line) <= 3 && (y < GT - 0.3 || y > GB + 0.3);
    if (isPathEnd(path.at(i))) return false;
  }
  return false;
}

/** By how much he must beat the first opponent to a ball there, s. */
function margin(depth: number, outside: boolean): number {
  if (depth <= PARAMS.GK_SWEEP_DEPTH) return PARAMS.GK_SWEEP_MARGIN;
  return outside ? PARAMS.GK_SWEEP_OUT_MARGIN : PARAMS.GK_SWEEP_IN_MARGIN;
}

/** So near his goal that it is his business. */
const isNear = ({ ball }: Match, line: number): boolean =>
  Math.abs(ball.x - line) < PARAMS.GK_SWEEP_FAR &&
  Math.abs(ball.y - CY) < FIELD.AREA_W / 2 - 2 &&
  ball.z < PARAMS.GK_TOUCH_Z;

/** A loose ball near his goal: he lets it run out, or goes for it when he is clearly first. */
export function sweep(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  const wasSweeping = p.sweeping;
  p.sweeping = false;
  if (step.owner || m.ball.shot || m.stage !== 'live' || isDuel(m)) return;
  const line = ownLine(m, p.team);
  if (!isNear(m, line)) return;
  if (willRunOut(m, p, line)) {
    p.intent = 'DEIXA SAIR';
    p.gkState = 'LET_GO';
    return;
  }
  const speed = keeperSpeed(p);
  const meeting = interceptPoint(m, p, speed);
  if (!meeting) return;

  const farther = { x: meeting.x + outward(line) * 0.3, y: meeting.y };
  const outside = !isInsidePenaltyArea(m, farther, p.team);
  const margem =
    margin(Math.abs(meeting.x - line), outside) - (wasSweeping ? PARAMS.GK_SWEEP_HYST : 0);
  const rival = firstRivalTime(m, p, step.active);
  p.gkTimes = {
    gk: round(meeting.t, 2),
    rival: Number.isFinite(rival) ? round(rival, 2) : null,
    margem: round(margem, 2),
  };
  if (meeting.t + margem >= rival) return;
  steer.x = meeting.x;
  steer.y = meeting.y;
  steer.speed = speed;
  p.intent = outside ? 'SAI DA ÁREA' : 'SAI NA BOLA';
  p.gkState = 'SWEEP';
  p.sweeping = true;
}
