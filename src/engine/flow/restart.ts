import { round } from '#common';
import { kick } from '../ball/kick.ts';
import { resolveBodies } from '../motion/bodies.ts';
import { concludeSetPiece } from '../rules/setPiece.ts';
import { possessAtFeet } from '../squad/possession.ts';
import {
  active,
  announce,
  ballOwner,
  CENTRE,
  clearInteractions,
  dist,
  insideX,
  insideY,
  type Match,
  markDeadBall,
  PARAMS,
  type PlayerRecord,
  type Point,
  record,
  teamName,
} from '../state/index.ts';
import { reduceMatchball } from './matchball.ts';
import { processBoundary } from './phaseBoundary.ts';
import {
  awardRestart,
  byDistance,
  placeForRestart,
  playOn,
  restartTaker,
  spotOnLine,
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
  if (m.pendingReduction) reduceMatchball(m);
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
  possessAtFeet(m, taker, 0.2);
  if (kind !== 'TIRO DE META') Object.assign(m.ball, spotOnLine(restart, taker));
  clearInteractions(m);
  m.stage = 'restart';
  m.timer = 0.9;
  m.restartAuto = true;
  m.restartKind = kind;
  m.restartTeam = team;
  markDeadBall(m, kind);
  record(m, 'restart', { restartKind: kind, team, x: round(taker.x, 2), y: round(taker.y, 2) });
  announce(m, `${kind} · ${teamName(m, team)}`, 1.2);
}

/** A throw-in, corner or goal kick is about to be taken: the receiver comes in from the lines. */
export function awaitRestart(m: Match, dt: number): void {
  const taker = ballOwner(m);
  const receiver = taker && receiverOf(m, taker);
  if (!receiver) return;
  const spot = wellInside(receiver);
  if (dist(taker, spot) >= SHORTEST) {
    const share = Math.min(1, dt / m.timer);
    receiver.x += (spot.x - receiver.x) * share;
    receiver.y += (spot.y - receiver.y) * share;
  }
  resolveBodies(m, active(m), taker);
}

/** The taker passes to his nearest mate. */
export function takeRestart(m: Match): void {
  m.restartAuto = false;
  const taker = ballOwner(m);
  if (!taker) return;
  const receiver = receiverOf(m, taker);
  const target = passTarget(taker, receiver ?? CENTRE);
  if (receiver) Object.assign(receiver, target, { vx: 0, vy: 0 });
  if (!kick(m, taker, { ...target, speed: PARAMS.RESTART_KICK, shot: false })) return;
  record(m, 'restart-taken', { restartKind: m.restartKind, team: taker.team });
  if (receiver && !receiver.keeper && taker.team === m.userTeam) m.control = receiver.id;
}

/** The nearest outfielder, else the keeper. */
function receiverOf(m: Match, taker: PlayerRecord): PlayerRecord | null {
  const mates = active(m, taker.team).filter((p) => p !== taker);
  return byDistance(mates, taker)[0] ?? mates[0] ?? null;
}

const wellInside = ({ x, y }: Point): Point => ({
  x: insideX(x, 5),
  y: insideY(y, 5),
});

/** Well inside the lines and not too near the taker. */
function passTarget(taker: PlayerRecord, to: Point): Point {
  const target = wellInside(to);
  if (dist(taker, target) >= SHORTEST) return target;
  const way = 6.9 / dist(taker, CENTRE);
  return { x: taker.x + (CENTRE.x - taker.x) * way, y: taker.y + (CENTRE.y - taker.y) * way };
}
