import { type BallState, FIELD, length } from '../state/index.ts';

/** What can fly: the match's ball, or a copy of it. */
export type FlyingBall = Pick<BallState, 'x' | 'y' | 'z' | 'vx' | 'vy' | 'vz' | 'spin' | 'shot'>;

/** A place on the ball's way. The next path overwrites it: copy what is to last. */
export interface PathPoint {
  x: number;
  y: number;
  z: number;
  vz: number;
  /** Seconds from now. */
  t: number;
  /** Metres beyond the nearest line; not above 0 on the pitch. */
  out: number;
  resting: boolean;
}

/** Where the ball leaves the prediction: lost beyond the lines, or at rest. */
export const isPathEnd = (point: PathPoint): boolean => point.out > 1 || point.resting;

const aBall = (): FlyingBall => ({
  x: 0,
  y: 0,
  z: 0,
  vx: 0,
  vy: 0,
  vz: 0,
  spin: { top: 0, side: 0 },
  shot: false,
});

function copyBall(from: FlyingBall, to: FlyingBall): void {
  to.x = from.x;
  to.y = from.y;
  to.z = from.z;
  to.vx = from.vx;
  to.vy = from.vy;
  to.vz = from.vz;
  to.spin.top = from.spin.top;
  to.spin.side = from.spin.side;
  to.shot = from.shot;
}

const sameBall = (a: FlyingBall, b: FlyingBall): boolean =>
  a.x === b.x &&
  a.y === b.y &&
  a.z === b.z &&
  a.vx === b.vx &&
  a.vy === b.vy &&
  a.vz === b.vz &&
  a.spin.top === b.spin.top &&
  a.spin.side === b.spin.side &&
  a.shot === b.shot;

/**
 * The way of the free ball in steps of a fixed length. It depends on the ball alone, so all athletes
 * share it: it is worked out as far as somebody asks, and anew whenever the ball is not exactly
 * the one it started from, whoever changed it.
 */
export class BallPath {
  private readonly step: number;
  private readonly advance: (ball: FlyingBall, dt: number) => void;
  private readonly start = aBall();
  /** The ball at the last known point. */
  private readonly tip = aBall();
  private readonly points: PathPoint[] = [];
  private known = 0;

  constructor(step: number, advance: (ball: FlyingBall, dt: number) => void) {
    this.step = step;
    this.advance = advance;
  }

  from(ball: FlyingBall): this {
    if (!sameBall(ball, this.start)) {
      copyBall(ball, this.start);
      copyBall(ball, this.tip);
      this.known = 0;
    }
    return this;
  }

  /** The place after `i` + 1 steps. */
  at(i: number): PathPoint {
    while (this.known <= i) this.extend();
    return this.points[i]!;
  }

  private extend(): void {
    const { tip, points, known } = this;
    this.advance(tip, this.step);
    points[known] ??= { x: 0, y: 0, z: 0, vz: 0, t: 0, out: 0, resting: false };
    const point = points[known]!;
    point.x = tip.x;
    point.y = tip.y;
    point.z = tip.z;
    point.vz = tip.vz;
    point.t = (known + 1) * this.step;
    point.out = Math.max(-tip.x, tip.x - FIELD.W, -tip.y, tip.y - FIELD.H);
    point.resting = tip.z === 0 && tip.vz === 0 && length(tip.vx, tip.vy) < 0.05;
    this.known++;
  }
}
