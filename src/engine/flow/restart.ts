import { round } from '#common';
import { concludeSetPiece } from '../rules/setPiece.ts';
import { possess } from '../squad/possession.ts';
import {
  active,
  announce,
  awaitRestart,
  ballOwner,
  CENTRE,
  clearInteractions,
  dist,
  inside,
  type Match,
  markDeadBall,
  PARAMS,
  type PlayerRecord,
  type Point,
  record,
  spotOf,
  teamName,
} from '../state/index.ts';
import { reduceAtStoppage } from './matchball.ts';
import { processBoundary } from './phaseBoundary.ts';
import {
  awardRestart,
  ballSpot,
  byDistance,
  placeForRestart,
  playOn,
  restartTaker,
} from './restartPlaces.ts';
import { resolveShootout } from './shootout.ts';

/** Shortest pass of a taker, m. */
const SHORTEST = 4;

/** The ball has left the pitch at (x, y); `byline` is the goal line it crossed, if it was one. */
export function restartBall(m: Match, x: number, y: number, byline: number | null): void {
  const { ball } = m;
  clearInteractions(m);
  m.fk = null;
  m.deadBall = null;
  // A shot ends here, and with it the wait of a phase boundary.
  ball.shot = false;
  ball.z = 0;
  ball.vz = 0;
  ball.spin = { top: 0, side: 0 };
  if (m.setPiece) {
    concludeSetPiece(m, false);
    return;
  }
  if (m.phase === 'shootout') {
    resolveShootout(m, false);
    return;
  }
  reduceAtStoppage(m);
  if (!processBoundary(m)) arrangeRestart(m, x, y, byline);
}

function arrangeRestart(m: Match, x: number, y: number, byline: number | null): void {
  const restart = awardRestart(m, x, y, byline);
  const { kind, team } = restart;
  const taker = restartTaker(m, restart);
  if (!taker) {
    playOn(m, x, y);
    return;
  }
  placeForRestart(m, restart, taker);
  placeReceiver(m, taker);
  const spot = spotOf(taker);
  possess(m, taker);
  Object.assign(m.ball, ballSpot(restart, spot), { lock: 0.2 });
  clearInteractions(m);
  awaitRestart(m, kind, team, 0.9, true);
  markDeadBall(m, kind);
  record(m, 'restart', { restartKind: kind, team, x: round(spot.x, 2), y: round(spot.y, 2) });
  announce(m, `${kind} · ${teamName(m, team)}`, 1.2);
}

/** The mate whom he will pass to goes where he gets the ball. */
export function placeReceiver(m: Match, taker: PlayerRecord): void {
  const receiver = receiverOf(m, taker);
  if (receiver) receiver.place = passTarget(taker, receiver);
}

/** The taker passes to his nearest mate; with nobody but his keeper he goes on with the ball. */
export function takeRestart(m: Match): void {
  m.restartAuto = false;
  const taker = ballOwner(m);
  const receiver = taker && receiverOf(m, taker);
  if (!receiver) return;
  const target = passTarget(taker, receiver);
  if (!m.generation.kick(m, taker, { ...target, speed: PARAMS.RESTART_KICK, shot: false })) return;
  record(m, 'restart-taken', { restartKind: m.restartKind, team: taker.team });
  if (taker.team === m.userTeam) m.control = receiver.id;
}

function receiverOf(m: Match, taker: PlayerRecord): PlayerRecord | null {
  const mates = active(m, taker.team).filter((p) => p !== taker);
  return byDistance(mates, spotOf(taker))[0] ?? null;
}

/** Where the taker passes to: well inside the lines and not too near him. */
function passTarget(taker: PlayerRecord, receiver: PlayerRecord): Point {
  const from = spotOf(taker);
  const { x, y } = spotOf(receiver);
  const target = inside(x, y, 5);
  if (dist(from, target) >= SHORTEST) return target;
  const way = 6.9 / dist(from, CENTRE);
  return { x: from.x + (CENTRE.x - from.x) * way, y: from.y + (CENTRE.y - from.y) * way };
}
