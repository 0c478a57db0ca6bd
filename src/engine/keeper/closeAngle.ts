import type { Steer, StepView } from '../motion/stepView.ts';
import { A } from '../squad/attributes.ts';
import { keeperBisector } from '../squad/keeperBisector.ts';
import { gkInstr } from '../squad/plan.ts';
import {
  CY,
  clamp,
  dist,
  faixa,
  inOutfield,
  isDuel,
  keeperX,
  length,
  type Match,
  outward,
  ownLine,
  PARAMS,
  type PlayerRecord,
  type Side,
} from '../state/index.ts';
import { keeperSpeed, lobDepth } from './reach.ts';

/** What the keeper sees of an attack on his goal. */
interface Threat {
  /** Along x, from his home to the ball. */
  range: number;
  carrier: PlayerRecord | null;
  guarded: boolean;
  /** The carrier is through on goal. */
  oneOnOne: boolean;
}

/** An outfield mate stands between his goal and a ball that is `range` metres away from it. */
export function isGuarded(
  m: Match,
  p: PlayerRecord,
  active: PlayerRecord[],
  range: number,
): boolean {
  const home = keeperX(m, p.team);
  for (const q of active) {
    if (q.team !== p.team || q.keeper) continue;
    if (Math.abs(q.x - home) < range - 0.5 && Math.abs(q.y - m.ball.y) <= 2.2) return true;
  }
  return false;
}

/** No outfield athlete of the side covers the lane from the ball to the goal that it defends. */
function semCoberturaAteOGol(m: Match, team: Side, active: PlayerRecord[]): boolean {
  const { ball } = m;
  const ax = ownLine(m, team) - ball.x;
  const ay = CY - ball.y;
  const lane = length(ax, ay) || 1;
  for (const q of active) {
    if (q.team !== team || !inOutfield(q)) continue;
    const qx = q.x - ball.x;
    const qy = q.y - ball.y;
    const along = (qx * ax + qy * ay) / lane;
    const aside = Math.abs(qx * ay - qy * ax) / lane;
    if (along > 0.3 && along < lane && aside < PARAMS.GK_1V1_COVER) return false;
  }
  return true;
}

/** The attack that calls him off his tracking spot, if there is one. */
function threatTo(m: Match, p: PlayerRecord, step: StepView): Threat | null {
  const { ball } = m;
  const { owner, active } = step;
  const range = Math.abs(ball.x - keeperX(m, p.team));
  const aside = Math.abs(ball.y - CY);
  if (range >= PARAMS.GK_1V1_RANGE || aside >= 9) return null;
  const comes = ball.shot || -ball.vx * outward(ownLine(m, p.team)) > 2;
  if (owner ? owner.team === p.team : !comes) return null;

  const guarded = isGuarded(m, p, active, range);
  const oneOnOne =
    owner !== null && aside < PARAMS.GK_1V1_WIDE && semCoberturaAteOGol(m, p.team, active);
  let farthest = PARAMS.GK_OUT_RANGE_1V1;
  if (guarded) farthest = PARAMS.GK_OUT_RANGE;
  else if (oneOnOne) farthest = PARAMS.GK_1V1_RANGE;
  return range < farthest ? { range, carrier: owner, guarded, oneOnOne } : null;
}

/** The farther he is told or able to come out, the larger. */
export const comingOut = (p: PlayerRecord): number =>
  faixa(A(p, 'saidaGol'), PARAMS.ATTR_GK_OUT_LO, PARAMS.ATTR_GK_OUT_HI);

function instructionFactor(p: PlayerRecord): number {
  const instruction = gkInstr(p);
  if (instruction === 'na-meta') return 0.28;
  return instruction === 'sair' ? 1.35 : 1;
}

/** How far off his home he closes the angle. */
function advanceFor(p: PlayerRecord, { range, guarded }: Threat): number {
  const reach = guarded ? PARAMS.GK_OUT_RANGE : PARAMS.GK_OUT_RANGE_1V1;
  const share = clamp(1 - range / reach, 0, 1) * (guarded ? 0.45 : 1) * instructionFactor(p);
  return Math.min(
    PARAMS.GK_OUT_MAX * comingOut(p) * share,
    Math.max(0, range - PARAMS.GK_OUT_KEEP),
  );
}

const ballAtFoot = (m: Match, carrier: PlayerRecord): boolean =>
  dist(m.ball, carrier) <= PARAMS.GK_SET_FOOT;

/**
 * Goes out to meet a carrier who is through, on the line from the goal's centre to the ball: from
 * afar no farther than a lob allows. With the shot prepared he holds where he is.
 */
function meetCarrier(
  m: Match,
  p: PlayerRecord,
  carrier: PlayerRecord,
  advance: number,
  steer: Steer,
): void {
  const { ball } = m;
  const line = ownLine(m, p.team);
  const toBall = length(ball.x - line, ball.y - CY) || 1;
  // The best would go out of their area, where hands don't count, and concede twice as much.
  const farthest =
    PARAMS.GK_1V1_MAX * Math.min(1, comingOut(p)) * Math.min(1, instructionFactor(p));
  const converging = farthest - Math.max(0, toBall - PARAMS.GK_1V1_MEET) * PARAMS.GK_1V1_CONV;
  const meet = clamp(
    Math.min(converging, toBall - PARAMS.GK_1V1_STANDOFF),
    PARAMS.GK_HOME_DEPTH,
    farthest,
  );
  const closed = PARAMS.GK_HOME_DEPTH + advance;
  let out = Math.max(meet, closed);
  if (toBall >= PARAMS.GK_1V1_SHOOT) {
    out = Math.min(out, lobDepth(toBall));
  } else if (ballAtFoot(m, carrier)) {
    out = clamp(length(p.x - line, p.y - CY), Math.min(meet, closed), out);
  }
  steer.x = line + ((ball.x - line) / toBall) * out;
  steer.y = CY + ((ball.y - CY) / toBall) * out;
}

/** He stands ready for the shot that the carrier can take now. */
function standsReady(
  m: Match,
  { carrier, range, guarded }: Threat,
  remaining: number,
  wasSet: boolean,
): boolean {
  if (!carrier || range >= PARAMS.GK_SET_RANGE) return false;
  const windUp = carrier.action?.kind === 'shoot' && !carrier.action.contacted;
  let tolerance = PARAMS.GK_SET_TOL;
  if (windUp) tolerance = PARAMS.GK_SET_WINDUP_TOL;
  else if (wasSet) tolerance *= 1.4;
  const exposed = !guarded && ballAtFoot(m, carrier);
  if (exposed) tolerance *= 1.6;
  return (
    remaining < tolerance && (windUp || wasSet || exposed || length(carrier.vx, carrier.vy) < 2.2)
  );
}

/** Comes towards a ball that threatens his goal, and stops for the shot. */
export function closeAngle(m: Match, p: PlayerRecord, step: StepView, steer: Steer): void {
  const wasSet = p.set;
  p.set = false;
  if (m.stage !== 'live' || isDuel(m) || step.owner === p) return;
  const threat = threatTo(m, p, step);
  if (!threat) return;

  const home = keeperX(m, p.team);
  const advance = advanceFor(p, threat);
  steer.x = home + outward(ownLine(m, p.team)) * advance;
  steer.y = keeperBisector(m, p.team, PARAMS.GK_HOME_DEPTH + advance).y;
  steer.speed = keeperSpeed(p);
  if (threat.oneOnOne && threat.carrier) meetCarrier(m, p, threat.carrier, advance, steer);

  const remaining = dist(steer, p);
  if (standsReady(m, threat, remaining, wasSet)) {
    steer.x = p.x;
    steer.y = p.y;
    p.set = true;
    p.intent = 'PRONTO';
    p.gkState = 'SET';
  } else if (remaining <= 0.8) {
    p.intent = 'FECHA O ÂNGULO';
    p.gkState = 'CLOSE_ANGLE';
  } else if (Math.abs(steer.x - home) > Math.abs(p.x - home) + 0.2) {
    p.intent = 'AVANÇA';
    p.gkState = 'ADVANCE';
  } else {
    p.intent = 'RECUA';
    p.gkState = 'RETREAT';
  }
}
