import {
  active,
  athlete,
  B,
  CENTRE,
  CY,
  dist,
  freeBall,
  goalX,
  inOutfield,
  insideX,
  insideY,
  L,
  type Match,
  other,
  type PlayerRecord,
  type Point,
  type Side,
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

/** Distances from the lines: somebody who plays the ball from the line, everybody else. */
const ON_LINE = 0.35;
const INSIDE = 1.75;

export function awardRestart(m: Match, x: number, y: number, byline: number | null): Restart {
  const lastTeam = athlete(m, m.ball.last)?.team ?? 0;
  const team = other(lastTeam);
  const inY = y < CY ? 1 : -1;
  const touchline = inY === 1 ? T + ON_LINE : B - ON_LINE;
  if (byline === null) {
    return { kind: 'LATERAL', team, spot: { x, y: touchline }, inX: 0, inY };
  }
  const inX = byline === L ? 1 : -1;
  return goalX(m, lastTeam) === byline
    ? { kind: 'TIRO DE META', team, spot: { x: byline + inX * 4, y: CY }, inX, inY }
    : { kind: 'ESCANTEIO', team, spot: { x: byline + inX * ON_LINE, y: touchline }, inX, inY };
}

export function restartTaker(m: Match, { kind, team, spot }: Restart): PlayerRecord | null {
  const side = active(m, team);
  const first = side[0] ?? null;
  if (kind === 'TIRO DE META') return side.find((p) => p.keeper) ?? first;
  return byDistance(side, spot)[0] ?? first;
}

/** Outfielders, the nearest first. */
export const byDistance = (players: PlayerRecord[], spot: Point): PlayerRecord[] =>
  players.filter(inOutfield).sort((a, b) => dist(a, spot) - dist(b, spot));

/** Everybody stands, the taker on his spot, the others away from him, his mates within reach. */
export function placeForRestart(m: Match, restart: Restart, taker: PlayerRecord): void {
  const { kind, spot } = restart;
  moveTo(taker, spot, kind === 'TIRO DE META' ? INSIDE : ON_LINE);
  const toCentre = dist(taker, CENTRE);
  taker.fx = (CENTRE.x - taker.x) / toCentre;
  taker.fy = (CENTRE.y - taker.y) / toCentre;
  taker.cool = 0;
  for (const p of m.players) {
    if (!p.active) continue;
    p.vx = 0;
    p.vy = 0;
    p.dash = 0;
    if (p !== taker) keepAway(p, taker);
  }
  const mates = byDistance(active(m, taker.team), taker).filter((p) => p !== taker);
  shortOptions(restart, taker).forEach((option, i) => {
    if (mates[i]) moveTo(mates[i], option, INSIDE);
  });
}

function moveTo(p: PlayerRecord, to: Point, margin: number): void {
  p.x = insideX(to.x, margin);
  p.y = insideY(to.y, margin);
}

/** Whoever stands within 5 m of the taker goes back to 5.3 m. */
function keepAway(p: PlayerRecord, taker: PlayerRecord): void {
  const gap = dist(p, taker);
  if (gap >= 5) return;
  const ux = gap > 0 ? (p.x - taker.x) / gap : taker.fx;
  const uy = gap > 0 ? (p.y - taker.y) / gap : taker.fy;
  moveTo(p, { x: taker.x + ux * 5.3, y: taker.y + uy * 5.3 }, INSIDE);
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

/** Where the ball of a throw-in or corner lies. */
export function spotOnLine({ kind, inX, inY }: Restart, taker: Point): Point {
  const x = kind === 'ESCANTEIO' ? taker.x + 0.15 * inX : taker.x;
  return { x: insideX(x, 0.2), y: inY === 1 ? T + 0.2 : B - 0.2 };
}

/** A side with nobody on the pitch can't restart play: the ball lies free, and play goes on. */
export function playOn(m: Match, x: number, y: number): void {
  freeBall(m);
  m.ball.x = insideX(x, 1);
  m.ball.y = insideY(y, 1);
  m.restartAuto = false;
  m.stage = 'live';
}
