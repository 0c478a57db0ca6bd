import {
  type BallState,
  clamp,
  GB,
  GT,
  length,
  type Match,
  outward,
  ownLine,
  type Point,
  type Side,
} from '../state/index.ts';

/** Gap that he keeps to each post. */
const POST_GAP = 0.3;

/** Where the line that halves the angle between ball and posts meets the depth `x`. */
function bisectorY(ball: BallState, line: number, x: number): number {
  const dx = line - ball.x;
  const toTop = length(dx, GT - ball.y) || 1;
  const toBottom = length(dx, GB - ball.y) || 1;
  const wx = dx / toTop + dx / toBottom;
  const wy = (GT - ball.y) / toTop + (GB - ball.y) / toBottom;
  const inFront = (ball.x - x) * outward(line) > 0.2;
  if (!inFront || Math.abs(wx) < 0.001) return ball.y;
  return ball.y + (wy * (x - ball.x)) / wx;
}

/** The spot `depth` metres off a side's goal line from which its keeper covers both posts alike. */
export function keeperBisector(m: Match, team: Side, depth: number): Point {
  const line = ownLine(m, team);
  const x = line + outward(line) * depth;
  return { x, y: clamp(bisectorY(m.ball, line, x), GT + POST_GAP, GB - POST_GAP) };
}
