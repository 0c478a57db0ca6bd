import {
  clamp,
  dir,
  dist,
  FIELD,
  type FreeKickState,
  goalX,
  isInsidePenaltyArea,
  type KeeperState,
  length,
  type Match,
  other,
  PARAMS,
  type PlayerRecord,
  type Point,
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
const TURN = { cos: Math.cos(0.8), sin: Math.sin(0.8) };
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
  const wish = { x, y, speed: Math.min(speed, FK_JOG) };
  return fk.type === 'PENALTI' ? leaveArea(m, fk, p, wish) : takePlace(m, fk, p, wish);
}

/** The wall stays together while the ball flies past. */
function holdWall(m: Match, fk: FreeKickState, p: PlayerRecord): Order | null {
  if (m.elapsed - fk.kickedAt! >= FK_WALL_JUMP_T || !fk.wall.includes(p.id)) return null;
  return { x: p.x, y: p.y, speed: 0, intent: 'BARREIRA PULA' };
}

function arrive(p: PlayerRecord, at: Point, intent: string): Order {
  const left = Math.max(0, dist(p, at) - 0.03);
  const speed = Math.min(FK_JOG, Math.sqrt(2 * BRAKING * left) + 0.15);
  return { x: at.x, y: at.y, speed, intent };
}

function takePlace(m: Match, fk: FreeKickState, p: PlayerRecord, wish: Order): Order | null {
  if (p.team === fk.team) {
    if (p.id === fk.short && fk.shortSpot) return arrive(p, fk.shortSpot, 'OPÇÃO CURTA');
    return m.stage === 'freekick' ? wish : null;
  }
  if (p.keeper && fk.gk) return { ...arrive(p, fk.gk, 'ARMA A BARREIRA'), gkState: 'FK_SETUP' };
  const slot = fk.slots[fk.wall.indexOf(p.id)];
  if (slot) return arrive(p, slot, 'NA BARREIRA');
  return keepOff(fk.spot, p, wish, -dir(m, fk.team));
}

/** The point at `radius` from the centre in the direction of another; `back` serves the centre itself. */
function outTo(centre: Point, point: Point, radius: number, back: number): Point {
  const dx = point.x - centre.x;
  const dy = point.y - centre.y;
  const d = length(dx, dy);
  if (d === 0) return { x: centre.x + back * radius, y: centre.y };
  return { x: centre.x + (dx / d) * radius, y: centre.y + (dy / d) * radius };
}

function keepOff(ball: Point, p: PlayerRecord, wish: Order, back: number): Order {
  if (dist(p, ball) < CIRCLE - 0.05) {
    return { ...outTo(ball, p, OUTSIDE, back), speed: FK_WALK, intent: 'SE AFASTA' };
  }
  const target = dist(wish, ball) < CIRCLE ? outTo(ball, wish, CIRCLE, back) : wish;
  const { x, y } = isInWay(ball, p, target) ? wayRound(ball, p, target) : target;
  return { x, y, speed: wish.speed };
}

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
  const dx = p.x - ball.x;
  const dy = p.y - ball.y;
  const scale = WAY_ROUND / length(dx, dy);
  const sin = dx * (to.y - ball.y) - dy * (to.x - ball.x) < 0 ? -TURN.sin : TURN.sin;
  return {
    x: ball.x + (dx * TURN.cos - dy * sin) * scale,
    y: ball.y + (dx * sin + dy * TURN.cos) * scale,
  };
}

/** Before a penalty all but taker and keepers wait outside the area and away from the mark. */
function leaveArea(m: Match, fk: FreeKickState, p: PlayerRecord, wish: Order): Order | null {
  if (p.keeper) return null;
  const d = dir(m, fk.team);
  const defence = other(fk.team);
  let target: Point = wish;
  if (isInsidePenaltyArea(m, wish, defence)) {
    target = { x: goalX(m, fk.team) - d * AREA_EDGE, y: wish.y };
  }
  if (dist(target, fk.spot) < CIRCLE) target = outTo(fk.spot, target, CIRCLE, -d);
  const { x, y } = target;
  const inWay = isInsidePenaltyArea(m, p, defence) || dist(p, fk.spot) < FK_DIST;
  return inWay ? { x, y, speed: FK_JOG, intent: 'SAI DA ÁREA' } : { x, y, speed: wish.speed };
}

/**
 * How high a man of the wall reaches and from where, m, while the kick itself flies; nothing for
 * anybody else.
 */
export function wallBody(m: Match, p: PlayerRecord): { lift: number; top: number } | null {
  const { fk } = m;
  if (!fk?.kicked || m.ball.last !== fk.taker || !fk.wall.includes(p.id)) return null;
  if (!fk.jump) return { lift: 0, top: FK_WALL_H };
  const share = (m.elapsed - fk.kickedAt! - PARAMS.FK_WALL_REACT) / FK_WALL_JUMP_T;
  const lift = PARAMS.FK_WALL_JUMP * Math.sin(Math.PI * clamp(share, 0, 1));
  return { lift, top: FK_WALL_H + lift };
}
