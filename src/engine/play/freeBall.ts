import { round } from '#common';
import { ballFlight, ballRoll, isFlying, rollToStop } from '../ball/flight.ts';
import { hitFrame } from '../ball/goalFrame.ts';
import { releaseKick } from '../ball/kick.ts';
import { goal } from '../flow/goal.ts';
import { restartBall } from '../flow/restart.ts';
import {
  B,
  ballOwner,
  clamp,
  dist,
  GB,
  GT,
  goalX,
  insideX,
  isDuel,
  L,
  length,
  type Match,
  netX,
  PARAMS,
  type PlayerRecord,
  R,
  record,
  T,
} from '../state/index.ts';
import { touchLoop } from './contacts.ts';
import { headerStep } from './headers.ts';

const { BALL_RADIUS, POST_R, BAR_Z, BAR_R } = PARAMS;

/** The free ball's part of a step: it moves, is met by somebody, or leaves the pitch. */
export function freeBallStep(m: Match, active: PlayerRecord[], dt: number): void {
  const { ball } = m;
  const { x, y, z } = ball;
  moveBall(m, dt);
  if (headerStep(m, active) || touchLoop(m, active)) return;
  if (ball.owner !== null) {
    carriedOverLine(m);
    return;
  }
  hitFrame(m);
  if (ball.x < L || ball.x > R) {
    crossByline(m, x, y, z);
  } else if (ball.y < T || ball.y > B) {
    restartBall(m, insideX(ball.x, 0.6), clamp(ball.y, T, B), null);
  } else if (length(ball.vx, ball.vy) < PARAMS.STOP_SPEED) {
    ball.shot = false;
  }
}

function moveBall(m: Match, dt: number): void {
  const { ball } = m;
  if (isFlying(ball)) {
    ballFlight(ball, dt);
    if (m.stage === 'drop' && ball.z === 0) m.dropLanded = true;
  } else {
    ballRoll(ball, dt);
    if (m.stage !== 'drop') rollToStop(ball, dt);
  }
}

/** The ball was at (x, y, z) and is beyond a goal line now: in the goal, on the line, or out. */
function crossByline(m: Match, x: number, y: number, z: number): void {
  const { ball } = m;
  const line = ball.x < L ? L : R;
  const part = ball.x === x ? 1 : clamp((line - x) / (ball.x - x), 0, 1);
  const crossY = y + (ball.y - y) * part;
  const crossTop = z + (ball.z - z) * part + 2 * BALL_RADIUS;
  if (crossY <= GT + POST_R || crossY >= GB - POST_R || crossTop >= BAR_Z - BAR_R) {
    restartBall(m, line, crossY, line);
  } else if (Math.abs(ball.x - line) < BALL_RADIUS) {
    // Not wholly over the line yet: it rolls on between the posts.
    ball.y = clamp(ball.y, GT + POST_R + BALL_RADIUS, GB - POST_R - BALL_RADIUS);
  } else {
    goal(m, goalX(m, 0) === line ? 0 : 1);
  }
}

/** A carrier has taken the ball over a line: into the goal he attacks, or out. */
export function carriedOverLine(m: Match): void {
  const { x, y } = m.ball;
  if (x >= L && x <= R && y >= T && y <= B) return;
  const p = ballOwner(m);
  if (!p) return;
  const line = x < L ? L : x > R ? R : null;
  if (line === goalX(m, p.team) && y > GT + 0.25 && y < GB - 0.25) {
    if (m.stage === 'live' && !isDuel(m)) tapIn(m, p);
    goal(m, p.team);
  } else {
    restartBall(m, clamp(x, L, R), clamp(y, T, B), line);
  }
}

/** The last touch of a ball that is carried in counts as a shot. */
function tapIn(m: Match, p: PlayerRecord): void {
  const { ball } = m;
  const porta = 'toque para dentro';
  p.action = null;
  if (dist(p, ball) <= PARAMS.REACH) {
    p.portaChute = porta;
    const y = clamp(ball.y, GT + 0.3, GB - 0.3);
    const speed = Math.max(6, length(p.vx, p.vy));
    releaseKick(m, p, { x: netX(m, p.team, 1.5), y, speed, shot: true });
    return;
  }
  ball.owner = null;
  ball.last = p.id;
  ball.shot = true;
  ball.lock = 0.18;
  p.carry = 0;
  m.teamStats[p.team].shots++;
  p.stats.finalizacoes++;
  record(m, 'shot', {
    team: p.team,
    player: p.id,
    speed: round(length(ball.vx, ball.vy), 1),
    porta,
    kick: 'shot-tap',
    x: round(ball.x, 3),
    y: round(ball.y, 3),
    z: 0,
  });
}
