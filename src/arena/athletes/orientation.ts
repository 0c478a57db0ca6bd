import { clamp } from '#common';
import type { MatchView, ViewPlayer } from '#engine';
import { facing, wrap } from '../base/athlete/track.ts';
import type { BodyOrientation } from './actor.ts';

/** m/s up to which somebody stands. */
const STANDS = 0.4;
/** A ball this close shows no direction, metres. */
const AT_FEET = 0.3;
/** A keeper is on his guard when the ball is closer, metres. */
const ON_GUARD = 24;
/** Somebody who goes away from the ball walks backwards below this speed, and aside below that one. */
const BACK = { below: 4.5, beyond: 2 };
const ASIDE = { below: 3.2, beyond: 1.1 };
/** One who faces the ball already goes on so up to a higher speed and at smaller angles: nobody turns to and fro. */
const STAYS = { speed: 0.45, angle: 0.2, facing: 1 };
/** Radians that a trunk turns towards the ball, and the least of it at full speed. */
const TWIST = { most: 1.2, least: 0.35 };

type Mover = Pick<
  ViewPlayer,
  'x' | 'y' | 'vx' | 'vy' | 'fx' | 'fy' | 'keeper' | 'gkLoco' | 'transit'
>;
type Spot = Pick<MatchView['ball'], 'x' | 'y'>;

export const newOrientation = (): BodyOrientation => ({
  yaw: 0,
  twist: 0,
  back: false,
  shuffle: false,
  set: false,
  side: 1,
});

/**
 * Where legs and trunk point, written into `of`. `current`: the body's heading now; `busy`: he has the
 * ball or makes a gesture, so that the engine's facing counts.
 */
export function orient(
  athlete: Mover,
  ball: Spot | null,
  speed: number,
  current: number,
  busy: boolean,
  of = newOrientation(),
): BodyOrientation {
  const { x, y, vx, vy } = athlete;
  of.yaw = facing(athlete);
  of.twist = 0;
  of.back = of.shuffle = of.set = false;
  of.side = 1;
  // Who goes off has turned his back on the play.
  if (busy || !ball || athlete.transit === 'out') return of;
  const away = Math.hypot(ball.x - x, ball.y - y);
  if (away < AT_FEET) return of;
  const look = Math.atan2(ball.x - x, ball.y - y);
  const way = speed > STANDS ? Math.atan2(vx, vy) : current;
  if (athlete.keeper) guard(athlete, speed, look, way, away, of);
  else follow(athlete, speed, look, way, Math.abs(wrap(look - current)) < STAYS.facing, of);
  return of;
}

function follow(
  { vx, vy }: Mover,
  speed: number,
  look: number,
  way: number,
  faces: boolean,
  of: BodyOrientation,
): void {
  const apart = wrap(look - way);
  const [faster, nearer] = faces ? [STAYS.speed, STAYS.angle] : [0, 0];
  of.yaw = look;
  if (speed <= STANDS) return;
  if (speed < BACK.below + faster && Math.abs(apart) > BACK.beyond - nearer) of.back = true;
  else if (speed < ASIDE.below + faster && Math.abs(apart) > ASIDE.beyond - nearer) {
    of.shuffle = true;
    of.side = vx * Math.cos(look) - vy * Math.sin(look) >= 0 ? 1 : -1;
  } else {
    of.yaw = way;
    const room = speed > 6 ? Math.max(TWIST.least, ((8 - speed) / 2) * TWIST.most) : TWIST.most;
    of.twist = clamp(apart, -room, room);
  }
}

/** A keeper keeps his front to the play, unless he runs back to his goal. */
function guard(
  keeper: Mover,
  speed: number,
  look: number,
  way: number,
  away: number,
  of: BodyOrientation,
): void {
  const { vx, vy, gkLoco } = keeper;
  if (gkLoco === 'GK_RECOVER_RUN') {
    of.yaw = way;
    return;
  }
  const front = gkLoco === undefined ? look : facing(keeper);
  of.yaw = front;
  // Steps follow his real speed: he may still brake when he already means to stand.
  if (speed <= STANDS) {
    of.set = away < ON_GUARD;
    return;
  }
  const length = Math.hypot(vx, vy) || 1;
  const ahead = (vx * Math.sin(front) + vy * Math.cos(front)) / length;
  const aside = (vx * Math.cos(front) - vy * Math.sin(front)) / length;
  if (ahead > 0.7) return;
  // Between back and aside the nearer steps are taken: a mixture of both would slide.
  if (ahead <= -0.35 && (ahead <= -0.85 || -ahead >= Math.abs(aside))) of.back = true;
  else {
    of.shuffle = true;
    of.side = aside >= 0 ? 1 : -1;
  }
}
