import { startKick } from '../ball/kick.ts';
import { face } from '../motion/facing.ts';
import { EDGE } from '../motion/pitchEdge.ts';
import type { Steer, StepView } from '../motion/stepView.ts';
import { fkDecide } from '../rules/freeKickChoice.ts';
import { penaltyAim } from '../rules/penaltyAim.ts';
import { penaltyRunUp } from '../rules/runUp.ts';
import {
  CY,
  clamp,
  dist,
  type FreeKickState,
  insideX,
  insideY,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  type SetPieceState,
} from '../state/index.ts';
import { ARRIVED } from './motionStep.ts';

/** A taker stays where he is, whatever he had in mind. */
export function standStill(p: PlayerRecord, steer: Steer): void {
  steer.speed = 0;
  p.dash = 0;
}

/** Runs to where his standing foot goes, behind the ball and beside it, and strikes. */
function runUpTo(
  m: Match,
  p: PlayerRecord,
  aim: { x: number; y: number; speed: number },
  shot: boolean,
  pace: number,
  steer: Steer,
): void {
  const { ball } = m;
  const d = length(aim.x - ball.x, aim.y - ball.y) || 1;
  const ux = (aim.x - ball.x) / d;
  const uy = (aim.y - ball.y) / d;
  const x = ball.x - ux * PARAMS.PEN_CONTACT + uy * PARAMS.PEN_CONTACT_SIDE;
  const y = ball.y - uy * PARAMS.PEN_CONTACT - ux * PARAMS.PEN_CONTACT_SIDE;
  // A kick from a line inwards would put it outside the pitch, where he never gets.
  steer.x = insideX(x, EDGE);
  steer.y = insideY(y, EDGE);
  steer.speed = pace;
  if (p.action || dist(p, steer) > Math.max(ARRIVED, 0.14 * length(p.vx, p.vy))) return;
  startKick(m, p, { x: aim.x, y: aim.y, speed: aim.speed, shot });
  face(p, ux, uy);
}

/** The person's stick moves the aim along the goal. */
export function moveAim({ input }: Match, penalty: SetPieceState, dt: number): void {
  const aim = penalty.aim + input.y * PARAMS.PEN_AIM_SPEED * dt;
  penalty.aim = clamp(aim, -PARAMS.PEN_AIM_MAX, PARAMS.PEN_AIM_MAX);
}

/** The taker of a one-off penalty: a person aims with the stick, the computer looks and decides. */
export function penaltyTakerBranch(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  const penalty = m.setPiece!;
  standStill(p, steer);
  if (m.stage !== 'setpiece-live') return;
  if (penalty.runUp) {
    p.intent = 'CORRE PARA A BOLA';
    runUpTo(m, p, penalty.runUp, true, PARAMS.PEN_RUN, steer);
  } else if (penalty.manual) {
    moveAim(m, penalty, step.dt);
  } else if (step.owner === p) {
    p.carry += step.dt;
    if (p.carry > PARAMS.PEN_LOOK) choosePenalty(m, p);
  }
}

function choosePenalty(m: Match, p: PlayerRecord): void {
  const { x, y, speed } = penaltyAim(m, p);
  m.setPiece!.aim = y - CY;
  penaltyRunUp(m, p, x, y, speed);
}

/** The computer takes it: always its own, and a person's who lets it wait too long. */
function isComputers(m: Match, fk: FreeKickState): boolean {
  if (fk.phase !== 'KICK_READY' && fk.phase !== 'PENALTY') return false;
  return !fk.manual || (fk.readyAt !== null && m.elapsed - fk.readyAt > PARAMS.FK_HUMAN_WAIT);
}

/** The taker of a free kick or normal penalty. */
export function freeKickTakerBranch(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  const fk = m.fk!;
  standStill(p, steer);
  if (m.stage !== 'live') return;
  if (fk.runUp) {
    p.intent = fk.runUp.shot ? 'CORRE PARA A BOLA' : 'VAI COBRAR';
    runUpTo(m, p, fk.runUp, fk.runUp.shot, PARAMS.FK_RUN, steer);
  } else if (isComputers(m, fk)) {
    p.intent = 'OLHA A COBRANÇA';
    fk.look += step.dt;
    if (fk.look > PARAMS.FK_LOOK) fkDecide(m, p);
  }
}
