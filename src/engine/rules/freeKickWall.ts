import { round, StableMath } from '#common';
import { EDGE } from '../motion/pitchEdge.ts';
import {
  CY,
  clamp,
  type FreeKickState,
  GB,
  GT,
  inside,
  length,
  PARAMS,
  type Point,
  R,
} from '../state/index.ts';

/** A free kick's ball and how its taker sees the goal. */
interface KickView extends Pick<FreeKickState, 'spot' | 'dist' | 'ang' | 'context' | 'side'> {
  /** The goal line attacked, and the sense of x towards it. */
  line: number;
  d: 1 | -1;
}

/** The ball lies where the foul was, a metre inside the lines at least. */
export function viewOfGoal(x: number, y: number, line: number): KickView {
  const spot = inside(x, y, 1);
  const depth = Math.abs(line - spot.x);
  const aside = spot.y - CY;
  return {
    spot,
    line,
    d: line === R ? 1 : -1,
    dist: round(length(depth, aside), 2),
    ang: round((StableMath.atan2(Math.abs(aside), depth) * 180) / Math.PI, 1),
    context: depth < 20 ? 'ataque' : depth < 30 ? 'meio' : 'defesa',
    side: aside < -0.5 ? -1 : 1,
  };
}

/** Men in the wall: fewer from afar and from the side. */
export function wallSize({ dist, ang }: KickView): number {
  if (dist > PARAMS.FK_WALL_MAX_DIST || ang > PARAMS.FK_WALL_MAX_ANG) return 0;
  const men = dist < 14 ? 3 : dist < 18 ? 2 : 1;
  return ang > 40 ? Math.max(1, men - 1) : men;
}

/**
 * A point of the wall, `place` men from its end. That one stands between the ball and a point just
 * inside the near post; the line goes on towards the middle of the goal.
 */
function wallPoint({ spot, line, d, side }: KickView, place: number): Point {
  const post = CY + side * (GB - CY - PARAMS.FK_WALL_POST_IN);
  const n = length(line - spot.x, post - spot.y);
  const ux = (line - spot.x) / n;
  const uy = (post - spot.y) / n;
  const along = place * PARAMS.FK_WALL_GAP * side * d;
  return {
    x: spot.x + ux * PARAMS.FK_DIST + uy * along,
    y: spot.y + uy * PARAMS.FK_DIST - ux * along,
  };
}

export const wallSlots = (view: KickView, men: number): Point[] =>
  Array.from({ length: men }, (_, place) => {
    const { x, y } = wallPoint(view, place);
    return inside(x, y, EDGE);
  });

/** The keeper stands in the middle of what a wall leaves open, a step towards the near post. */
export function keeperCover(view: KickView, men: number): NonNullable<FreeKickState['gk']> {
  const { spot, line, d, side } = view;
  const edge = wallPoint(view, men - 0.5);
  const slope = (edge.y - spot.y) / (edge.x - spot.x);
  const open = spot.y + slope * (line - spot.x);
  const farPost = side === 1 ? GT : GB;
  const middle = (clamp(open, GT, GB) + farPost) / 2;
  return {
    x: line - d * 0.7,
    y: clamp(middle + side * 0.35, GT + 0.6, GB - 0.6),
    covers: [Math.min(open, farPost), Math.max(open, farPost)],
  };
}

/** Where the taker waits: behind the ball and to his left. */
export function runSpot({ spot, line }: KickView, walled: boolean): Point {
  const back = walled ? PARAMS.FK_RUNUP : 0.8;
  const n = length(line - spot.x, CY - spot.y);
  const gx = (line - spot.x) / n;
  const gy = (CY - spot.y) / n;
  return inside(spot.x - gx * back + gy * 0.35, spot.y - gy * back - gx * 0.35, EDGE);
}

/** Where a mate offers a short pass: beside the ball, towards the middle. */
export const shortSpot = ({ spot, d, side }: KickView): Point =>
  inside(spot.x - d * 0.6, spot.y - side * PARAMS.FK_SHORT, EDGE);
