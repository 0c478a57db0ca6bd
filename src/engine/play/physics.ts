import { updateClaims } from '../ball/claims.ts';
import { anticipateHeaders } from '../ball/headers.ts';
import { kickQueueStep } from '../ball/kick.ts';
import { carriedOverLine, freeBallStep } from '../ball/lines.ts';
import { passStep } from '../ball/passPlan.ts';
import { manualBranch } from '../human/manualBranch.ts';
import { manualTeam } from '../human/manualTeam.ts';
import { chargeShot } from '../human/shotCharge.ts';
import { keeperBranch } from '../keeper/keeper.ts';
import { trackControl } from '../squad/possession.ts';
import {
  athlete,
  ballOwner,
  fkTakerLocked,
  type Match,
  type PlayerRecord,
  penaltyTakerLocked,
  type TeamClaims,
} from '../state/index.ts';
import { actionStep } from './actions.ts';
import { resolveBodies } from './bodies.ts';
import { carrierBranch } from './carrier.ts';
import { carryStep } from './carry.ts';
import { challengeStep, pokeStep } from './challenges.ts';
import { motionStep } from './motion.ts';
import { defendBranch, supportBranch } from './offBall.ts';
import type { Pass, Steer } from './physicsPass.ts';
import { prelude } from './prelude.ts';
import {
  enteringBranch,
  freeKickTakerBranch,
  leavingBranch,
  penaltyTakerBranch,
  waitingBranch,
} from './takers.ts';

const nobody: TeamClaims = { defending: true, eta: null, primary: null, support: null };

/** One of each serves every pass, which writes them anew: none runs inside another. */
const pass: Pass = {
  dt: 0,
  owner: null,
  active: [],
  manualTeam: null,
  shapeTeam: null,
  claims: [nobody, nobody],
};
const steer: Steer = { x: 0, y: 0, speed: 0, runTop: 0, manual: false, pendingPass: false };

/** Moves athletes and ball by one step, in an order on which every draw and every tie rests. */
export function physics(m: Match, dt: number): void {
  kickQueueStep(m);
  const stopped = actionStep(m, dt);
  if (stopped) return;

  readHead(m, dt);
  chargeShot(m, pass);
  trackControl(m);
  passStep(m);
  pass.claims = updateClaims(m, pass.active, pass.owner, pass.shapeTeam);
  anticipateHeaders(m, pass);

  for (const p of pass.active) {
    prelude(m, p, pass, steer);
    chooseTarget(m, p);
    motionStep(m, p, pass, steer);
  }
  resolveBodies(m, pass.active, pass.owner);

  m.ball.lock = Math.max(0, m.ball.lock - dt);
  const carrier = ballOwner(m);
  if (carrier) carriedBallStep(m, carrier, dt);
  else freeBallStep(m, pass.active, dt);
}

function readHead(m: Match, dt: number): void {
  pass.dt = dt;
  pass.owner = ballOwner(m);
  pass.active.length = 0;
  for (const p of m.players) if (p.active) pass.active.push(p);
  pass.manualTeam = manualTeam(m);
  pass.shapeTeam = (pass.owner ?? athlete(m, m.ball.last))?.team ?? null;
}

/** The first rule that takes an athlete decides where he wants to go. */
function chooseTarget(m: Match, p: PlayerRecord): void {
  if (p.subOut) leavingBranch(m, p, pass, steer);
  else if (p.keeper && p.entering) enteringBranch(m, p, pass, steer);
  else if (p.keeper) keeperBranch(m, p, pass, steer);
  else if (penaltyTakerLocked(m, p)) penaltyTakerBranch(m, p, pass, steer);
  else if (fkTakerLocked(m, p)) freeKickTakerBranch(m, p, pass, steer);
  else if (steer.pendingPass) waitingBranch(p, steer);
  else if (steer.manual) manualBranch(m, p, pass, steer);
  else if (p === pass.owner) carrierBranch(m, p, pass, steer);
  else if (p.team !== pass.shapeTeam) defendBranch(m, p, pass, steer);
  else supportBranch(m, p, pass, steer);
}

function carriedBallStep(m: Match, carrier: PlayerRecord, dt: number): void {
  carryStep(m, carrier, pass.active, dt);
  if (isContested(m, carrier)) challengeStep(m, carrier, pass.active);
  if (isContested(m, carrier)) pokeStep(m, carrier, pass.active);
  carriedOverLine(m);
}

/** Nobody takes the ball from one who waits with a free kick. */
const isContested = (m: Match, carrier: PlayerRecord): boolean =>
  m.ball.owner === carrier.id &&
  m.ball.lock === 0 &&
  m.stage === 'live' &&
  !fkTakerLocked(m, carrier);
