import { round } from '#common';
import { deflect } from '../ball/deflect.ts';
import { missDuel } from '../flow/missDuel.ts';
import { diveTouches } from '../keeper/dive.ts';
import { gkReachFactor } from '../keeper/reach.ts';
import { save } from '../keeper/save.ts';
import { wallBody } from '../rules/freeKickMove.ts';
import {
  athlete,
  B,
  type BlockAction,
  dir,
  dist,
  GB,
  GT,
  goalX,
  isDuel,
  keeperInArea,
  L,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  R,
  record,
  T,
} from '../state/index.ts';
import { receive } from './reception.ts';

const { BALL_RADIUS, GK_CORPO, SAVE_SPEED, BLOCK_SPEED } = PARAMS;

/** Nobody meets a ball farther away, not even a diving keeper. */
const FARTHEST = 2;

/**
 * The first athlete in the list who meets the free ball saves it, takes it or blocks it. True when
 * that ended a one-off kick or a shootout attempt, and the step with it.
 */
export function touchLoop(m: Match, active: PlayerRecord[]): boolean {
  const { ball } = m;
  if (m.stage === 'drop' && !m.dropLanded) return false;
  if (ball.x < L - BALL_RADIUS || ball.x > R + BALL_RADIUS) return false;
  if (ball.y < T - BALL_RADIUS || ball.y > B + BALL_RADIUS) return false;
  const speed = length(ball.vx, ball.vy);
  const toucher = athlete(m, ball.last);
  for (const p of active) {
    if (Math.abs(p.x - ball.x) > FARTHEST || Math.abs(p.y - ball.y) > FARTHEST) continue;
    const wallMan = ball.shot && !p.keeper ? wallBody(m, p) : null;
    const inReach = wallMan
      ? ball.z <= wallMan.top && ball.z + BALL_RADIUS >= wallMan.lift
      : ball.z <= (p.keeper ? PARAMS.GK_TOUCH_Z : PARAMS.TOUCH_Z);
    if (!inReach || !mayTouch(m, p, toucher) || !meets(m, p, speed, wallMan !== null)) continue;

    if (p.keeper && ball.shot && speed > SAVE_SPEED) return save(m, p, speed);
    if (!ball.shot || speed < BLOCK_SPEED) return receive(m, p, speed, active);
    // Mates let their side's shot pass.
    if (toucher?.team !== p.team) return block(m, p, wallMan !== null);
  }
  return false;
}

/** A keeper takes the ball off an opponent's feet where he would take a free one. */
export function keeperTakes(m: Match, carrier: PlayerRecord, active: PlayerRecord[]): void {
  const speed = length(m.ball.vx, m.ball.vy);
  for (const p of active) {
    if (!p.keeper || p.team === carrier.team) continue;
    if (!mayTouch(m, p, carrier) || !meets(m, p, speed, false)) continue;
    // He may punch it away.
    m.ball.owner = null;
    receive(m, p, speed, active);
    // Until it is in the keeper's hands.
    carrier.cool = Math.max(carrier.cool, PARAMS.GK_GATHER);
    return;
  }
}

function mayTouch(m: Match, p: PlayerRecord, toucher: PlayerRecord | null): boolean {
  const { ball } = m;
  if (p.subOut || p.cool > 0 || isScoring(m, p)) return false;
  // Opponents may throw themselves into a shot that has just left the foot.
  return ball.lock <= 0 || (ball.shot && toucher !== null && toucher.team !== p.team);
}

/** The ball is on its way into the goal that he attacks. The shootout's keeper defends it. */
const isScoring = (m: Match, p: PlayerRecord): boolean =>
  (m.ball.x - goalX(m, p.team)) * dir(m, p.team) > 0 &&
  m.ball.y > GT &&
  m.ball.y < GB &&
  !(p.keeper && m.phase === 'shootout');

function meets(m: Match, p: PlayerRecord, speed: number, inWall: boolean): boolean {
  if (p.keeper && p.divePlan) return diveTouches(m, p);
  const reach = p.keeper ? keeperReach(m, p) : outfieldReach(m, p, inWall);
  return dist(p, m.ball) < reach && (!p.keeper || isAtBody(m, p, speed));
}

function keeperReach(m: Match, p: PlayerRecord): number {
  if (p.down > 0.2) return GK_CORPO;
  if (!m.ball.shot) return PARAMS.GK_REACH * gkReachFactor(m, p);
  const comesOut = m.stage === 'live' && !isDuel(m) && !keeperInArea(m, p);
  if (p.reaction > 0 || comesOut) return GK_CORPO;
  return PARAMS.GK_STAND_R * Math.sqrt(gkReachFactor(m, p));
}

function outfieldReach(m: Match, p: PlayerRecord, inWall: boolean): number {
  if (inWall) return PARAMS.FK_WALL_BODY;
  const blocking = blockAction(m, p);
  if (!blocking) return PARAMS.REACH;
  return blocking.style === 'slide' ? PARAMS.BLOCK_SLIDE : PARAMS.BLOCK_LEG;
}

/** His gesture against a shot, once he has reacted. */
function blockAction(m: Match, p: PlayerRecord): BlockAction | null {
  const { action } = p;
  return m.ball.shot && action?.kind === 'block' && action.elapsed >= action.react ? action : null;
}

/** A fast shot is met where it passes the keeper's body, not in front of him. */
function isAtBody(m: Match, p: PlayerRecord, speed: number): boolean {
  const { ball } = m;
  if (!ball.shot || speed <= SAVE_SPEED) return true;
  const ahead = ((p.x - ball.x) * ball.vx + (p.y - ball.y) * ball.vy) / speed;
  return ahead < PARAMS.GK_PLANE;
}

/** An outfield athlete in the way of a fast shot; answers as the loop does. */
function block(m: Match, p: PlayerRecord, inWall: boolean): boolean {
  const { ball } = m;
  const action = blockAction(m, p);
  if (action) {
    action.contactX = ball.x;
    action.contactY = ball.y;
  }
  deflect(ball, p, 0.13);
  ball.vx *= -0.43;
  ball.vy += 10 * (ball.y - p.y);
  ball.vz = Math.max(0, ball.vz * 0.3);
  p.cool = 0.3;
  record(m, 'block', {
    team: p.team,
    player: p.id,
    dist: round(dist(p, ball), 2),
    how: inWall ? 'barreira' : (action?.style ?? 'corpo'),
  });
  return m.setPiece?.kind !== 'penalty' && missDuel(m);
}
