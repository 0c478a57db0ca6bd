import { deflect } from '../ball/deflect.ts';
import { missDuel } from '../flow/missDuel.ts';
import { takeInHands } from '../keeper/save.ts';
import { possess } from '../squad/possession.ts';
import {
  athlete,
  CY,
  dist,
  isDuel,
  isInsidePenaltyArea,
  keeperInArea,
  length,
  type Match,
  ownLine,
  PARAMS,
  type PlayerRecord,
  record,
} from '../state/index.ts';
import { firstTouch } from './firstTouch.ts';

/** A keeper catches or punches what comes higher, and gathers the rest from the ground. */
const GATHER_Z = 0.5;

/** An athlete takes a free ball. True when that ended a duel. */
export function receive(m: Match, p: PlayerRecord, speed: number, active: PlayerRecord[]): boolean {
  // In the shootout the taker may touch his ball again.
  const ownAttempt = m.phase === 'shootout' && m.shootout?.team === p.team;
  if (!ownAttempt && missDuel(m)) return true;

  const { vx, vy, z, vz, shot, last } = m.ball;
  const passer = athlete(m, last);
  if (passer && passer.team !== p.team && !shot && speed > 1) {
    p.stats.interceptacoes++;
    record(m, 'interception', { team: p.team, player: p.id });
  }
  const withHands = p.keeper && m.stage === 'live' && !isDuel(m) && mayUseHands(m, p);
  if (withHands && z > GATHER_Z) {
    if (isContested(m, p, active)) punch(m, p);
    else claim(m, p);
    return false;
  }
  possess(m, p);
  m.ball.lock = 0.22;
  if (withHands) {
    p.gatherAt = m.elapsed;
    record(m, 'keeper-gather', { team: p.team, player: p.id, x: m.ball.x, y: m.ball.y });
  } else if (!p.keeper && m.stage === 'live') {
    firstTouch(m, p, { vx, vy, z, vz });
  }
  return false;
}

/** Neither he nor the ball is outside his area. */
const mayUseHands = (m: Match, p: PlayerRecord): boolean =>
  keeperInArea(m, p) && isInsidePenaltyArea(m, m.ball, p.team);

const isContested = (m: Match, p: PlayerRecord, active: PlayerRecord[]): boolean =>
  active.some((q) => q.team !== p.team && !q.keeper && dist(q, m.ball) <= PARAMS.GK_PUNCH_CONTEST);

function claim(m: Match, p: PlayerRecord): void {
  const { x, y, z } = m.ball;
  takeInHands(m, p);
  record(m, 'keeper-claim', { team: p.team, player: p.id, x, y, z });
}

/** Away from goal and from the middle. */
function punch(m: Match, p: PlayerRecord): void {
  const { ball } = m;
  const { x, y, z } = ball;
  const dx = x - ownLine(m, p.team);
  const dy = y - CY + (y >= CY ? 2 : -2);
  const scale = PARAMS.GK_PUNCH_SPEED / length(dx, dy);
  deflect(ball, p, 0.2);
  ball.vx = dx * scale;
  ball.vy = dy * scale;
  ball.vz = 4.5;
  p.cool = 0.45;
  record(m, 'keeper-punch', { team: p.team, player: p.id, x, y, z });
}
