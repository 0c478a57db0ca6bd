import { StableMath } from '#common';
import { EDGE } from '../motion/pitchEdge.ts';
import {
  B,
  clamp,
  dir,
  dist,
  FIELD,
  type FreeKickState,
  goalX,
  isInsidePenaltyArea,
  type KeeperState,
  L,
  type Match,
  other,
  PARAMS,
  type PlayerRecord,
  type Point,
  R,
  T,
} from '../state/index.ts';

const { FK_DIST, FK_JOG, FK_WALK, FK_WALL_H, FK_WALL_JUMP_T } = PARAMS;

/** What a set piece asks of an athlete in place of his own plans. */
interface Order extends Point {
  speed: number;
  intent?: string;
  gkState?: KeeperState;
}

/** Opponents stay out of this circle round the ball, m; those inside go a little farther. */
const CIRCLE = FK_DIST + 0.3;
const OUTSIDE = CIRCLE + 0.25;
/** Who has to pass the ball walks round on this circle, so far ahead of himself (radians). */
const WAY_ROUND = CIRCLE + 0.3;
const AHEAD = 0.8;
/** The taker's mates leave him so much room round the ball, m. */
const ROOM = 2.2;
/** Before a penalty everybody waits this far from the goal line, m. */
const AREA_EDGE = FIELD.AREA_L + 0.8;
/** Braking of an athlete who arrives at his place, m/s². */
const BRAKING = 1.6;

/** Where an athlete goes while a free kick or normal penalty is set, if not where he wants to. */
export function fkTarget(
  m: Match,
  p: PlayerRecord,
  x: number,
  y: number,
  speed: number,
): Order | null {
  const { fk } = m;
  if (!fk) return null;
  if (fk.kicked) return holdWall(m, fk, p);
  if (fk.phase === 'FOUL') return { x: p.x, y: p.y, speed: 0, intent: 'APITO' };
  if (p.id === fk.taker) {
    return m.stage === 'freekick' ? arrive(p, fk.runSpot, 'TOMA DISTÂNCIA') : null;
  }
  // Once a free kick may be taken, the taker's mates may run.
  const mayRun = m.stage === 'live' && fk.type === 'DIRETO' && p.team === fk.team;
  const wish = { x, y, speed: mayRun ? speed : Math.min(speed, FK_JOG) };
  return fk.type === 'PENALTI' ? leaveArea(m, fk, p, wish) : takePlace(fk, p, wish);
}

/** The wall stays together while the ball flies past. */
function holdWall(m: Match, fk: FreeKickState, p: PlayerRecord): Order | null {
  if (m.elapsed - fk.kickedAt! >= FK_WALL_JUMP_T || !fk.wall.includes(p.id)) return null;
  return { x: p.x, y: p.y, speed: 0, intent: 'BARREIRA PULA' };
}

function arrive(p: PlayerRecord, at: Point, intent: string, gkState?: KeeperState): Order {
  const left = Math.max(0, dist(p, at) - 0.03);
  const speed = Math.min(FK_JOG, Math.sqrt(2 * BRAKING * left) + 0.15);
  return { x: at.x, y: at.y, speed, intent, gkState };
}

function takePlace(fk: FreeKickState, p: PlayerRecord, wish: Order): Order {
  if (p.id === fk.short && fk.shortSpot) return arrive(p, fk.shortSpot, 'OPÇÃO CURTA');
  if (p.team === fk.team) return leaveRoom(fk.spot, wish);
  if (p.keeper && fk.gk) return arrive(p, fk.gk, 'ARMA A BARREIRA', 'FK_SETUP');
  const slot = fk.slots[fk.wall.indexOf(p.id)];
  if (slot) return arrive(p, slot, 'NA BARREIRA');
  return keepOff(fk.spot, p, wish);
}

const bearing = (centre: Point, point: Point): number =>
  StableMath.atan2(point.y - centre.y, point.x - centre.x);

const onCircle = (centre: Point, radius: number, angle: number): Point => ({
  x: centre.x + radius * StableMath.cos(angle),
  y: centre.y + radius * StableMath.sin(angle),
});

/** Near his own goal the taker would run into the keeper. */
function leaveRoom(ball: Point, wish: Order): Order {
  const { x, y } = dist(wish, ball) < ROOM ? wayOut(ball, wish, ROOM) : wish;
  return { x, y, speed: wish.speed };
}

function keepOff(ball: Point, p: PlayerRecord, wish: Order): Order {
  if (dist(p, ball) < CIRCLE - 0.05) {
    const { x, y } = wayOut(ball, p, OUTSIDE);
    return { x, y, speed: FK_WALK, intent: 'SE AFASTA' };
  }
  const target = dist(wish, ball) < CIRCLE ? onCircle(ball, CIRCLE, bearing(ball, wish)) : wish;
  const { x, y } = isInWay(ball, p, target) ? wayRound(ball, p, target) : target;
  return { x, y, speed: wish.speed };
}

/** Straight away from the ball onto a circle, or as straight as the lines allow. */
function wayOut(ball: Point, from: Point, radius: number): Point {
  const straight = bearing(ball, from);
  let out = onCircle(ball, radius, straight);
  for (let turn = 0.05; !isOnPitch(out) && turn < Math.PI; turn += 0.05) {
    out = onCircle(ball, radius, straight + turn);
    if (!isOnPitch(out)) out = onCircle(ball, radius, straight - turn);
  }
  return out;
}

const isOnPitch = ({ x, y }: Point): boolean =>
  x >= L + EDGE && x <= R - EDGE && y >= T + EDGE && y <= B - EDGE;

/** The straight way from one point to another leads through the circle. */
function isInWay(ball: Point, from: Point, to: Point): boolean {
  const dx = to.x - from.x;
  const dy = to.y - from.y;
  const way = dx * dx + dy * dy;
  const along = (ball.x - from.x) * dx + (ball.y - from.y) * dy;
  if (along <= 0 || along >= way) return false;
  const aside = Math.abs((ball.x - from.x) * dy - (ball.y - from.y) * dx);
  return aside < (CIRCLE - 0.05) * Math.sqrt(way);
}

/** The next point on the way round the ball, on the side of the target. */
function wayRound(ball: Point, p: Point, to: Point): Point {
  const side = (p.x - ball.x) * (to.y - ball.y) - (p.y - ball.y) * (to.x - ball.x);
  return onCircle(ball, WAY_ROUND, bearing(ball, p) + (side < 0 ? -AHEAD : AHEAD));
}

/** Before a penalty all but taker and keepers wait outside the area and away from the mark. */
function leaveArea(m: Match, fk: FreeKickState, p: PlayerRecord, wish: Order): Order | null {
  if (p.keeper) return p.team === fk.team ? wish : goBackToLine(fk, p);
  const defence = other(fk.team);
  let target: Point = wish;
  if (isInsidePenaltyArea(m, wish, defence)) {
    target = { x: goalX(m, fk.team) - dir(m, fk.team) * AREA_EDGE, y: wish.y };
  }
  if (dist(target, fk.spot) < CIRCLE) {
    target = onCircle(fk.spot, CIRCLE, bearing(fk.spot, target));
  }
  const { x, y } = target;
  const inWay = isInsidePenaltyArea(m, p, defence) || dist(p, fk.spot) < FK_DIST;
  return inWay ? { x, y, speed: FK_JOG, intent: 'SAI DA ÁREA' } : { x, y, speed: wish.speed };
}

/** On his line he has small steps of his own, with which he would never get there from afar. */
const goBackToLine = (fk: FreeKickState, p: PlayerRecord): Order | null =>
  fk.gk && dist(p, fk.gk) > 0.4 ? arrive(p, fk.gk, 'VOLTA PARA A META') : null;

/**
 * How high a man of the wall reaches and from where, m, while the kick itself flies; nothing for
 * anybody else.
 */
export function wallBody(m: Match, p: PlayerRecord): { lift: number; top: number } | null {
  const { fk } = m;
  if (!fk?.kicked || m.ball.last !== fk.taker || !fk.wall.includes(p.id)) return null;
  if (!fk.jump) return { lift: 0, top: FK_WALL_H };
  const share = (m.elapsed - fk.kickedAt! - PARAMS.FK_WALL_REACT) / FK_WALL_JUMP_T;
  const lift = PARAMS.FK_WALL_JUMP * StableMath.sin(Math.PI * clamp(share, 0, 1));
  return { lift, top: FK_WALL_H + lift };
}
