/*
 * Settles what happens to a ball at head height. `headerStep` checks the ball, looks for somebody
 * under it and holds a duel if both teams have a man close enough. The ball then goes to the chest
 * of a pass's receiver or is sent on by `head`. `jump` leaves the cool-down and action that
 * `mayJump` reads, so the same man can't jump again at once. `anticipateHeaders` stands apart: it
 * predicts the moment and writes `headerSoon` without touching the ball.
 */
import { round } from '#common';
import { sideError } from '../ball/astray.ts';
import { flightPath, stepsWithin } from '../ball/flight.ts';
import { releaseKick } from '../ball/kick.ts';
import type { StepView } from '../motion/stepView.ts';
import { A } from '../squad/attributes.ts';
import { activeKeeper } from '../squad/goalkeepers.ts';
import { possess } from '../squad/possession.ts';
import {
  athlete,
  CY,
  dir,
  dist,
  GB,
  GT,
  goalX,
  inOutfield,
  insideY,
  isDuel,
  length,
  type Match,
  netX,
  other,
  ownLine,
  PARAMS,
  type PlayerRecord,
  random,
  record,
} from '../state/index.ts';
import { firstTouch } from './firstTouch.ts';

const { TOUCH_Z, HEAD_Z, HEAD_REACH, HEAD_DUEL } = PARAMS;

/** The time that a jump needs to be shown. */
const AHEAD = stepsWithin(0.4, 1 / 60);

/** Warns those who go for a high ball of when it reaches their heads. */
export function anticipateHeaders(m: Match, step: StepView): void {
  const { ball } = m;
  // Clearing comes before the early returns, so that no warning outlives the ball it was meant
  // for.
  for (const p of step.active) p.headerSoon = null;
  if (ball.owner !== null || m.stage !== 'live') return;
  // A low ball that isn't rising can't come up to head height, so the flight need not be worked
  // out.
  if (ball.z <= 0.6 * TOUCH_Z && ball.vz <= 0) return;
  for (const { primary } of step.claims) {
    const p = athlete(m, primary);
    if (p) p.headerSoon = timeToHeader(m, p);
  }
}

/**
 * Walks along the predicted flight and returns the first time at which the ball is at head height
 * and near him, supposing that he keeps his present velocity. The reach is 0.3 m wider than for a
 * real header, as he can still adjust his run. Null means not within the time looked at.
 */
function timeToHeader(m: Match, p: PlayerRecord): number | null {
  const path = flightPath(m.ball, 1 / 60);
  for (let i = 0; i < AHEAD; i++) {
    const { x, y, z, t } = path.at(i);
    // Goes on instead of stopping, because a ball that is too high now may drop into the range
    // later.
    if (z <= TOUCH_Z || z >= HEAD_Z) continue;
    if (length(x - p.x - p.vx * t, y - p.y - p.vy * t) < HEAD_REACH + 0.3) return t;
  }
  return null;
}

const isHeadable = (m: Match): boolean =>
  m.ball.z > TOUCH_Z &&
  m.ball.z < HEAD_Z &&
  m.ball.vz < 1.5 &&
  m.ball.lock <= 0 &&
  m.stage === 'live' &&
  !isDuel(m);

const mayJump = (p: PlayerRecord): boolean => inOutfield(p) && !p.action && p.cool <= 0;

/** Somebody under a high ball heads it, or brings it down; true when he did. */
export function headerStep(m: Match, active: PlayerRecord[]): boolean {
  if (!isHeadable(m)) return false;
  // The first in the list within reach, not the nearest. He only makes the header possible: in a
  // duel the winner may be another man.
  const first = active.find((p) => mayJump(p) && dist(p, m.ball) <= HEAD_REACH);
  if (!first) return false;
  // Asked for both teams, with the wider limit `HEAD_DUEL`, so a rival who could not reach the
  // ball alone can still challenge. Without one from each side there is no duel and no random
  // draw.
  const jumpers = [nearestJumper(m, active, 0), nearestJumper(m, active, 1)] as const;
  const duel = jumpers[0] && jumpers[1] && aerialDuel(m, jumpers[0], jumpers[1]);
  const winner = duel ? duel.winner : first;
  if (!duel && m.passPlan?.to === winner.id && m.ball.z < PARAMS.CHEST_Z) {
    controlOnChest(m, winner);
    return true;
  }
  record(m, 'header', {
    player: winner.id,
    team: winner.team,
    duel: duel ? duel.loser.id : null,
    z: round(m.ball.z, 2),
  });
  // Read before `head`, because the kick makes the winner the last toucher and the interception
  // would be lost.
  const toucher = athlete(m, m.ball.last);
  if (toucher && toucher.team !== winner.team) winner.stats.interceptacoes++;
  head(m, winner, active);
  jump(m, winner, true);
  if (duel) jump(m, duel.loser, false);
  return true;
}

/**
 * Starting from `HEAD_DUEL` with a strict comparison leaves out anyone at or beyond that distance;
 * of two equally near the first in the list stays.
 */
function nearestJumper(m: Match, active: PlayerRecord[], team: number): PlayerRecord | null {
  let nearest: PlayerRecord | null = null;
  let least = HEAD_DUEL;
  for (const p of active) {
    const d = p.team === team && mayJump(p) ? dist(p, m.ball) : Infinity;
    if (d < least) {
      nearest = p;
      least = d;
    }
  }
  return nearest;
}

function aerialDuel(
  m: Match,
  a: PlayerRecord,
  b: PlayerRecord,
): { winner: PlayerRecord; loser: PlayerRecord } {
  // Nearness scales strength from 1.25 under the ball down to 0.25 at the limit. Of two equally
  // strong men, one under the ball and one half the limit away weigh 1.25 to 0.75, so the first
  // wins 62.5% of the time.
  const weight = (p: PlayerRecord) =>
    (0.35 + A(p, 'fisico')) * (1.25 - dist(p, m.ball) / HEAD_DUEL);
  const won = random(m) < weight(a) / (weight(a) + weight(b));
  return won ? { winner: a, loser: b } : { winner: b, loser: a };
}

function controlOnChest(m: Match, p: PlayerRecord): void {
  // Taken before `possess`, so that the first touch is judged by how the ball came in, whatever
  // taking possession does to it.
  const { vx, vy, z, vz } = m.ball;
  possess(m, p);
  m.ball.lock = 0.22;
  firstTouch(m, p, { vx, vy, z, vz });
}

function jump(m: Match, p: PlayerRecord, won: boolean): void {
  p.cool = 0.5;
  p.action = {
    id: `${m.tick}:${p.id}`,
    kind: 'header',
    elapsed: 0,
    duration: 0.6,
    contact: 0,
    contacted: true,
    won,
  };
}

/** At goal near the goal he attacks, away near his own, else on to a mate. */
function head(m: Match, p: PlayerRecord, active: PlayerRecord[]): void {
  const { ball } = m;
  // The sign of his attacking direction; distances forward are multiplied by it so that one
  // formula serves both teams.
  const d = dir(m, p.team);
  const goal = goalX(m, p.team);
  ball.owner = p.id;
  ball.lock = 0;
  if (Math.abs(ball.x - goal) < PARAMS.HEAD_SHOT && Math.abs(ball.y - CY) < 7) {
    const keeper = activeKeeper(m, other(p.team));
    const farPost = keeper && keeper.y > CY ? GT + 0.7 : GB - 0.7;
    const y = farPost + sideError(m, p, 'header');
    p.portaChute = 'cabeceio';
    releaseKick(m, p, { x: netX(m, p.team), y, speed: PARAMS.SHOT_MIN + 5, shot: true });
  } else if (Math.abs(ball.x - ownLine(m, p.team)) < PARAMS.HEAD_CLEAR) {
    // Six metres further from the middle, towards the nearer touchline, but kept 2 m inside it:
    // from y 14 the target is y 8.
    const y = insideY(ball.y + (ball.y < CY ? -6 : 6), 2);
    releaseKick(m, p, { x: ball.x + d * 14, y, speed: PARAMS.PASS_MAX, shot: false });
  } else {
    const mate = mateAhead(m, p, active);
    const { x, y } = mate ?? { x: ball.x + d * 8, y: ball.y };
    releaseKick(m, p, { x, y, speed: PARAMS.PASS, shot: false });
  }
}

/**
 * The nearest outfield mate strictly ahead of him, however far away. Null when there is none, and
 * `head` then plays the ball 8 m straight on.
 */
function mateAhead(m: Match, p: PlayerRecord, active: PlayerRecord[]): PlayerRecord | null {
  const d = dir(m, p.team);
  let nearest: PlayerRecord | null = null;
  for (const q of active) {
    if (q.team !== p.team || q.keeper || (q.x - p.x) * d <= 0) continue;
    if (!nearest || dist(q, p) < dist(nearest, p)) nearest = q;
  }
  return nearest;
}
