/*
 * Advances the match by one step. Queued kicks and running actions come first and may end the step
 * early; then `beginStep` fills the shared `step`, which claims, headers and the athletes' choices
 * read. Each athlete in turn has `steer` reset by `prelude`, filled by one branch and carried out
 * by `motionStep`. Bodies are resolved after all have moved, and the ball comes last, with its
 * carrier or by itself.
 */
import { updateClaims } from '../ball/claims.ts';
import { kickQueueStep } from '../ball/kick.ts';
import { passStep } from '../ball/passPlan.ts';
import { chargeShot, manualBranch, waitingBranch } from '../human/manualBranch.ts';
import { keeperBranch } from '../keeper/keeper.ts';
import { resolveBodies } from '../motion/bodies.ts';
import { newSteer, newStepView, type StepView } from '../motion/stepView.ts';
import { trackControl } from '../squad/possession.ts';
import {
  active,
  athlete,
  ballOwner,
  fkTakerLocked,
  isLeaving,
  type Match,
  manualTeam,
  type PlayerRecord,
  penaltyTakerLocked,
  takerLocked,
} from '../state/index.ts';
import { actionStep } from './actions.ts';
import { carrierBranch } from './carrier.ts';
import { carryStep } from './carry.ts';
import { challengeStep, pokeStep } from './challenges.ts';
import { keeperTakes } from './contacts.ts';
import { carriedOverLine, freeBallStep } from './freeBall.ts';
import { anticipateHeaders } from './headers.ts';
import { motionStep } from './motionStep.ts';
import { defendBranch, supportBranch } from './offBall.ts';
import { prelude } from './prelude.ts';
import { enteringBranch, leavingBranch } from './subZoneWalk.ts';
import { freeKickTakerBranch, penaltyTakerBranch } from './taker.ts';

/** One of each serves every step, which writes them anew: none runs inside another. */
const step = newStepView();
const steer = newSteer();

/** Moves athletes and ball by one step, in an order on which every draw and every tie rests. */
export function physics(m: Match, dt: number): void {
  kickQueueStep(m);
  const stopped = actionStep(m, dt);
  // Nothing below runs then: no athlete moves, and the ball's lock does not count down.
  if (stopped) return;

  // Read after kicks and actions, so that the owner and the active list show what these left
  // behind.
  beginStep(m, step, dt);
  chargeShot(m, step);
  trackControl(m);
  passStep(m);
  step.claims = updateClaims(m, step.active, step.owner, step.shapeTeam);
  anticipateHeaders(m, step);

  // All athletes share `steer`, so these three calls must stay together for each one; splitting
  // them into separate loops would leave everybody with the last one's orders.
  for (const p of step.active) {
    prelude(m, p, step, steer);
    chooseTarget(m, p);
    motionStep(m, p, step, steer);
  }
  resolveBodies(m, step.active, step.owner);

  m.ball.lock = Math.max(0, m.ball.lock - dt);
  // Asked again, because `step.owner` dates from before the athletes acted.
  const carrier = ballOwner(m);
  if (carrier) carriedBallStep(m, carrier, dt);
  else freeBallStep(m, step.active, dt);
}

/** What the whole step goes by. */
export function beginStep(m: Match, step: StepView, dt: number): void {
  step.dt = dt;
  step.owner = ballOwner(m);
  step.active = active(m);
  step.manualTeam = manualTeam(m);
  // A loose ball still counts for the side that touched it last. With nobody to go by it is null,
  // and outfield athletes who reach the last two rules all defend.
  step.shapeTeam = (step.owner ?? athlete(m, m.ball.last))?.team ?? null;
}

/** The first rule that takes an athlete decides where he wants to go. */
function chooseTarget(m: Match, p: PlayerRecord): void {
  // The order matters: a keeper who comes on while holding the ball skips the entering walk and
  // acts as keeper, and a person's athlete is served before the carrier's rule could take him.
  if (isLeaving(m, p)) leavingBranch(m, p, step, steer);
  else if (p.keeper && p.entering && p !== step.owner) enteringBranch(m, p, step, steer);
  else if (p.keeper) keeperBranch(m, p, step, steer);
  else if (penaltyTakerLocked(m, p)) penaltyTakerBranch(m, p, step, steer);
  else if (fkTakerLocked(m, p)) freeKickTakerBranch(m, p, step, steer);
  else if (steer.pendingPass) waitingBranch(p, steer);
  else if (steer.manual) manualBranch(m, p, step, steer);
  else if (p === step.owner) carrierBranch(m, p, step, steer);
  else if (p.team !== step.shapeTeam) defendBranch(m, p, step, steer);
  else supportBranch(m, p, step, steer);
}

function carriedBallStep(m: Match, carrier: PlayerRecord, dt: number): void {
  carryStep(m, carrier, step.active, dt);
  // Each check reads the owner anew, so once the ball has changed hands or been locked, the later
  // attempts are skipped.
  if (isExposed(m, carrier)) keeperTakes(m, carrier, step.active);
  if (isContested(m, carrier)) challengeStep(m, carrier, step.active);
  if (isContested(m, carrier)) pokeStep(m, carrier, step.active);
  carriedOverLine(m);
}

/** Nobody takes the ball from one who waits with a free kick or penalty. */
const isExposed = (m: Match, carrier: PlayerRecord): boolean =>
  m.ball.owner === carrier.id && m.ball.lock === 0 && !takerLocked(m, carrier);

/**
 * A keeper may take the ball in other stages too; challenges and pokes need live play.
 */
const isContested = (m: Match, carrier: PlayerRecord): boolean =>
  isExposed(m, carrier) && m.stage === 'live';
