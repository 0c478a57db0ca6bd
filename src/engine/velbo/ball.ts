import { deflect } from '../ball/deflect.ts';
import { ballRoll } from '../ball/flight.ts';
import { hitPost } from '../ball/goalFrame.ts';
import { goal } from '../flow/goal.ts';
import { missDuel } from '../flow/missDuel.ts';
import { restartBall } from '../flow/restart.ts';
import { gkReachFactor } from '../keeper/reach.ts';
import { countSave, isHard } from '../keeper/save.ts';
import { applyFoul, judgeContact } from '../rules/foul.ts';
import { A } from '../squad/attributes.ts';
import { possess } from '../squad/possession.ts';
import {
  announce,
  athlete,
  B,
  ballOwner,
  clamp,
  dist,
  GB,
  GT,
  goalX,
  insideX,
  L,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  R,
  random,
  record,
  T,
} from '../state/index.ts';
import { ADDED } from './params.ts';
import { stopEverybody } from './pause.ts';

const { BALL_R, BLOQUEIO_ALCANCE, DROP_TIME } = ADDED;
const { BLOCK_SPEED, CARRY, DROP_HEIGHT, SAVE_SPEED, STOP_SPEED } = PARAMS;
/** A ball between these crosses the goal line inside the posts. */
const MOUTH_TOP = GT + 0.25;
const MOUTH_BOTTOM = GB - 0.25;
/** How near its middle comes to that of a post. m */
const POST_CONTACT = 0.5;

/** The ball's part of a step. */
export function ballStep(m: Match, active: PlayerRecord[], dt: number): void {
  const { ball } = m;
  ball.lock = Math.max(0, ball.lock - dt);
  if (m.stage === 'drop') ball.z = DROP_HEIGHT * Math.max(0, 1 - m.dropTime / DROP_TIME);
  const carrier = ballOwner(m);
  const stopped = carrier ? contest(m, carrier, active) : roll(m, active, dt);
  if (!stopped) carriedOverLine(m);
}

/** The ball goes before its carrier's feet, and an opponent who reaches it goes for it. */
function contest(m: Match, carrier: PlayerRecord, active: PlayerRecord[]): boolean {
  const { ball } = m;
  ball.x = carrier.x + carrier.fx * CARRY;
  ball.y = carrier.y + carrier.fy * CARRY;
  if (ball.lock > 0) return false;
  for (const p of active) {
    if (p.team === carrier.team || p.cool > 0) continue;
    const reach = p.dash > 0 ? 1.55 : p.keeper ? 1.15 : 0.9;
    if (dist(p, ball) <= reach) return tackle(m, p, carrier);
  }
  return false;
}

/** True when it stopped play, as in all that follows. */
function tackle(m: Match, p: PlayerRecord, carrier: PlayerRecord): boolean {
  const committed = p.dash > 0;
  const won = random(m) < winChance(p, carrier, committed);
  carrier.cool = 0.5;
  const foul = judgeContact(m, carrier, p, committed, won);
  if (foul) return applyFoul(m, foul);

  const contact = { reach: dist(p, m.ball), body: dist(p, carrier), style: 'standing' } as const;
  if (!won) {
    p.cool = 0.45;
    carrier.stats.driblesCertos++;
    record(m, 'tackle-evaded', { team: carrier.team, player: carrier.id, by: p.id, ...contact });
    return false;
  }
  p.stats.desarmes++;
  if (committed) p.stats.driblesCertos++;
  record(m, 'tackle', { team: p.team, player: p.id, from: carrier.id, ...contact });
  if (missDuel(m)) return true;
  possess(m, p);
  m.ball.lock = 0.38;
  return false;
}

function winChance(p: PlayerRecord, carrier: PlayerRecord, committed: boolean): number {
  const { ATTR_DUEL_DRIBLE, ATTR_DUEL_FISICO, ATTR_DUEL_GAIN } = ADDED;
  const resistance =
    A(carrier, 'drible') * ATTR_DUEL_DRIBLE + A(carrier, 'fisico') * ATTR_DUEL_FISICO;
  const edge = (A(p, 'desarme') - resistance) * ATTR_DUEL_GAIN;
  const robs = p.instr?.defense === 'roubar';
  return clamp(0.42 + edge + (committed ? 0.16 : 0) + (robs ? 0.14 : 0), 0.12, 0.9);
}

/** The free ball rolls on, is met by somebody, or leaves the pitch. */
function roll(m: Match, active: PlayerRecord[], dt: number): boolean {
  const { ball } = m;
  const { x, y } = ball;
  ballRoll(ball, dt);
  if (ball.z <= 0 && touchLoop(m, active)) return true;
  if (ball.owner !== null) return false;
  for (const line of [L, R]) for (const post of [GT, GB]) hitPost(m, line, post, POST_CONTACT);
  if (ball.x < L || ball.x > R) return crossByline(m, x, y);
  if (ball.y < T || ball.y > B) return out(m, insideX(ball.x, 0.6), ball.y, null);
  if (length(ball.vx, ball.vy) < STOP_SPEED) ball.shot = false;
  return false;
}

/** The first athlete in the list who reaches the ball saves it, takes it or blocks it. */
function touchLoop(m: Match, active: PlayerRecord[]): boolean {
  const { ball } = m;
  const speed = length(ball.vx, ball.vy);
  const toucher = athlete(m, ball.last);
  for (const p of active) {
    // The lock shields a pass from everybody, a shot only from the shooter's own side.
    const shielded = ball.lock > 0 && !(ball.shot && toucher && toucher.team !== p.team);
    if (p.cool > 0 || shielded) continue;
    const reach = reachOf(m, p);
    if (dist(p, ball) >= reach) continue;
    if (p.keeper && ball.shot && speed > SAVE_SPEED) return save(m, p, toucher, speed, reach);
    if (!ball.shot || speed < BLOCK_SPEED) return take(m, p, toucher, speed);
    if (toucher?.team === p.team) continue;
    block(m, p);
    return false;
  }
  return false;
}

function reachOf(m: Match, p: PlayerRecord): number {
  const { GK_CORPO, GK_REACH, REACH } = PARAMS;
  const { shot } = m.ball;
  if (!p.keeper) return shot ? REACH * BLOQUEIO_ALCANCE : REACH;
  return shot && p.reaction > 0 ? GK_CORPO : GK_REACH * gkReachFactor(m, p);
}

function save(
  m: Match,
  p: PlayerRecord,
  shooter: PlayerRecord | null,
  speed: number,
  reach: number,
): boolean {
  const { ball } = m;
  const dificil = isHard(speed);
  countSave(m, p, shooter, dificil);
  p.cool = 0.38;
  const d = dist(p, ball) || 1;
  const nx = (ball.x - p.x) / d;
  const ny = (ball.y - p.y) / d;
  const along = ball.vx * nx + ball.vy * ny;
  ball.vx = (ball.vx - 1.4 * along * nx) * 0.65;
  ball.vy = (ball.vy - 1.4 * along * ny) * 0.65;
  ball.x = p.x + nx * (reach + 0.06);
  ball.y = p.y + ny * (reach + 0.06);
  deflect(ball, p, 0.13);
  record(m, 'save', {
    team: p.team,
    player: p.id,
    shooter: shooter?.id ?? null,
    dificil,
    x: ball.x,
    y: ball.y,
    z: ball.z,
    style: p.dive > 0 ? 'baixa' : 'corpo',
  });
  announce(m, `DEFESA · ${p.name}`, 0.8);
  if (m.shootout) m.shootout.touchedKeeper = true;
  return missDuel(m);
}

function take(m: Match, p: PlayerRecord, toucher: PlayerRecord | null, speed: number): boolean {
  // A shootout's taker may go after his own ball.
  if ((m.setPiece || m.shootout?.team !== p.team) && missDuel(m)) return true;
  if (toucher && toucher.team !== p.team && !m.ball.shot && speed > 1) {
    p.stats.interceptacoes++;
    record(m, 'interception', { team: p.team, player: p.id });
  }
  possess(m, p);
  m.ball.lock = 0.22;
  return false;
}

function block(m: Match, p: PlayerRecord): void {
  const { ball } = m;
  ball.vx *= -0.43;
  ball.vy += 10 * (ball.y - p.y);
  deflect(ball, p, 0.13);
  p.cool = 0.3;
  record(m, 'block', { team: p.team, player: p.id, dist: dist(p, ball), how: 'corpo' });
}

/** The ball was at (x, y) and is beyond a goal line now: in the goal, on the line, or out. */
function crossByline(m: Match, x: number, y: number): boolean {
  const { ball } = m;
  const line = ball.x < L ? L : R;
  const part = ball.x === x ? 1 : clamp((line - x) / (ball.x - x), 0, 1);
  const crossY = y + (ball.y - y) * part;
  if (crossY <= MOUTH_TOP || crossY >= MOUTH_BOTTOM) return out(m, line, crossY, line);
  if (Math.abs(ball.x - line) < BALL_R) ball.y = clamp(ball.y, GT + 0.3, GB - 0.3);
  else goal(m, goalX(m, 0) === line ? 0 : 1);
  return true;
}

function out(m: Match, x: number, y: number, byline: number | null): true {
  stopEverybody(m);
  restartBall(m, x, clamp(y, T, B), byline);
  return true;
}

/** A carrier has taken the ball over a line: into the goal he attacks, or out. */
function carriedOverLine(m: Match): void {
  const { x, y } = m.ball;
  const p = ballOwner(m);
  if (!p || (x >= L && x <= R && y >= T && y <= B)) return;
  const line = x < L ? L : x > R ? R : null;
  const inMouth = y > MOUTH_TOP && y < MOUTH_BOTTOM;
  if (line === goalX(m, p.team) && inMouth) goal(m, p.team);
  else out(m, clamp(x, L, R), y, line);
}
