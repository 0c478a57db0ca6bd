import { LINE_EDGE } from '../motion/pitchEdge.ts';
import { stoppingPoint } from '../motion/running.ts';
import {
  active,
  athlete,
  B,
  CY,
  dist,
  freeBall,
  goalX,
  inOutfield,
  inside,
  insideX,
  L,
  type Match,
  other,
  PARAMS,
  type PlayerRecord,
  type Point,
  type Side,
  spotOf,
  T,
} from '../state/index.ts';

/** A ball that left the pitch, and how it comes back. */
export interface Restart {
  kind: 'LATERAL' | 'ESCANTEIO' | 'TIRO DE META';
  team: Side;
  spot: Point;
  /** Senses of x and y that lead into the pitch from here; no x at a touchline. */
  inX: -1 | 0 | 1;
  inY: -1 | 1;
}

/** Distance from the lines of everybody who doesn't play the ball from there, m. */
export const INSIDE = 1.75;

export function awardRestart(m: Match, x: number, y: number, byline: number | null): Restart {
  const lastTeam = athlete(m, m.ball.last)?.team ?? 0;
  const team = other(lastTeam);
  const inY = y < CY ? 1 : -1;
  const touchline = inY === 1 ? T + LINE_EDGE : B - LINE_EDGE;
  if (byline === null) {
    return { kind: 'LATERAL', team, spot: { x, y: touchline }, inX: 0, inY };
  }
  const inX = byline === L ? 1 : -1;
  return goalX(m, lastTeam) === byline
    ? { kind: 'TIRO DE META', team, spot: { x: byline + inX * 4, y: CY }, inX, inY }
    : { kind: 'ESCANTEIO', team, spot: { x: byline + inX * LINE_EDGE, y: touchline }, inX, inY };
}

export function restartTaker(m: Match, { kind, team, spot }: Restart): PlayerRecord | null {
  const side = active(m, team);
  const first = side[0] ?? null;
  if (kind === 'TIRO DE META') return side.find((p) => p.keeper) ?? first;
  return byDistance(side, spot)[0] ?? first;
}

/** Outfielders, the nearest first. */
export const byDistance = (players: PlayerRecord[], spot: Point): PlayerRecord[] =>
  players.filter(inOutfield).sort((a, b) => dist(spotOf(a), spot) - dist(spotOf(b), spot));

/** The taker goes to his spot, the others away from it, his mates within reach. */
export function placeForRestart(m: Match, restart: Restart, taker: PlayerRecord): void {
  const { x, y } = restart.spot;
  const spot = inside(x, y, restart.kind === 'TIRO DE META' ? INSIDE : LINE_EDGE);
  for (const p of active(m)) {
    p.dash = 0;
    p.place = p === taker ? spot : placeAwayFrom(spot, p);
  }
  taker.cool = 0;
  const mates = byDistance(active(m, taker.team), spot).filter((p) => p !== taker);
  shortOptions(restart, spot).forEach((option, i) => {
    if (mates[i]) mates[i].place = inside(option.x, option.y, INSIDE);
  });
}

/** He stays where he comes to a stop; within 5 m of the taker's spot he goes back to 5.3 m. */
export function placeAwayFrom(spot: Point, p: PlayerRecord): Point {
  const { x, y } = stoppingPoint(p);
  const stop = inside(x, y, LINE_EDGE);
  const gap = dist(stop, spot);
  if (gap >= 5) return stop;
  const way = 5.3 / (gap || 1);
  return inside(spot.x + (stop.x - spot.x) * way, spot.y + (stop.y - spot.y) * way, INSIDE);
}

/** Where the taker's nearest mates offer themselves. */
function shortOptions({ kind, inX, inY }: Restart, { x, y }: Point): Point[] {
  if (kind === 'LATERAL') return [{ x, y: y + 5 * inY }];
  if (kind === 'TIRO DE META') return [];
  return [
    { x: x + 2 * inX, y: y + 6 * inY },
    { x: x + 9 * inX, y: CY - 1.5 * inY },
    { x: x + 6 * inX, y: CY + 3 * inY },
  ];
}

/** Where the ball lies for a taker on his spot: before a keeper's feet, else on the lines. */
export function ballSpot({ kind, inX, inY }: Restart, taker: Point): Point {
  if (kind === 'TIRO DE META') return { x: taker.x + inX * PARAMS.CARRY, y: taker.y };
  const x = kind === 'ESCANTEIO' ? taker.x + 0.15 * inX : taker.x;
  return { x: insideX(x, 0.2), y: inY === 1 ? T + 0.2 : B - 0.2 };
}

/** A side with nobody on the pitch can't restart play: the ball lies free, and play goes on. */
export function playOn(m: Match, x: number, y: number): void {
  freeBall(m);
  Object.assign(m.ball, inside(x, y, 1));
  m.restartAuto = false;
  m.stage = 'live';
}
