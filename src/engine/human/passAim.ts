import { PASS } from '../ball/kick.ts';
import { passeLivre } from '../ball/lane.ts';
import { usefulReach } from '../ball/receivers.ts';
import { mateWorth } from '../play/passChoice.ts';
import { passReach } from '../squad/plan.ts';
import {
  type AssistMode,
  active,
  clamp,
  dir,
  dist,
  highest,
  inOutfield,
  insideX,
  insideY,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Point,
} from '../state/index.ts';
import { lookOf, STICK_REST, stickLength, stickOr } from './person.ts';

/** Where the person's pass goes. */
interface PassTarget extends Point {
  /** Nobody when it goes into the open. */
  receiver: PlayerRecord | null;
  /** How fast it leaves, m/s. */
  speed: number;
}

export type PassAim = (m: Match, p: PlayerRecord, mates: PlayerRecord[]) => PassTarget | null;

/** A pass stays this far inside the lines, m. */
const INSIDE = 0.3;
/** What a metre of a pass adds to its speed, m/s. */
const SPEED_PER_METRE = 0.2;
/** The stick speaks for a mate from here on. */
const STICK_ASKS = 0.2;

/** Cosine of the angle between a direction and the way from `p` to `q`. */
function alignment(p: Point, q: Point, x: number, y: number): number {
  return ((q.x - p.x) * x + (q.y - p.y) * y) / (dist(p, q) || 1);
}

const speedFor = (metres: number): number =>
  clamp(PARAMS.PASS + SPEED_PER_METRE * metres, PARAMS.PASS, PARAMS.PASS_MAX);

/** Into the mate's run: to where he is in `lead` seconds, or else when the ball comes. */
function toMate(p: PlayerRecord, mate: PlayerRecord | null, lead?: number): PassTarget | null {
  if (!mate) return null;
  const away = dist(p, mate);
  const speed = speedFor(away);
  const time = lead ?? PASS.contact + away / speed;
  return {
    receiver: mate,
    x: insideX(mate.x + mate.vx * time, INSIDE),
    y: insideY(mate.y + mate.vy * time, INSIDE),
    speed,
  };
}

/** Where the stick points, as far as the mate who stands there. */
const alongStick: PassAim = (m, p, mates) => {
  const way = stickOr(m, lookOf(m, p));
  let cone: number = PARAMS.PASS_MANUAL_CONE;
  let reach: number = PARAMS.PASS_MANUAL_LEN;
  for (const q of mates) {
    const aligned = alignment(p, q, way.x, way.y);
    if (aligned <= cone) continue;
    cone = aligned;
    reach = (dist(p, q) || 1) * aligned;
  }
  const aim = {
    x: insideX(p.x + way.x * reach, INSIDE),
    y: insideY(p.y + way.y * reach, INSIDE),
  };
  const nearest = highest(mates, (q) => -dist(q, aim))!;
  const receiver = dist(nearest, aim) < PARAMS.PASS_MANUAL_TAKE ? nearest : null;
  return { ...aim, receiver, speed: speedFor(dist(p, aim)) };
};

/** To the mate on the stick's way, or ahead while the stick is `resting`, with this `lead`. */
export const towardsStick =
  (resting: (m: Match) => boolean, lead?: number): PassAim =>
  (m, p, mates) => {
    const x = resting(m) ? 0.8 * dir(m, p.team) : m.input.x;
    const worth = (q: PlayerRecord) =>
      alignment(p, q, x, m.input.y) * 13.75 - (dist(p, q) || 1) * 0.3;
    return toMate(p, highest(mates, worth), lead);
  };

/** To the mate whom the computer would choose; the stick breaks ties. */
const toBestMate: PassAim = (m, p, mates) => {
  const everybody = active(m);
  const reach = passReach(m, p.team, usefulReach(p));
  const n = stickLength(m);
  const worth = (q: PlayerRecord) => {
    const blocked = passeLivre(p, q, everybody) ? 0 : PARAMS.PASS_AUTO_LANE;
    const asked = n > STICK_ASKS ? alignment(p, q, m.input.x / n, m.input.y / n) : 0;
    return (
      mateWorth(m, p, q, everybody) -
      blocked -
      Math.max(0, (dist(p, q) || 1) - reach) * 3 +
      asked * PARAMS.PASS_AUTO_INPUT
    );
  };
  return toMate(p, highest(mates, worth), PARAMS.PASS_AUTO_LEAD);
};

const AIMS: Record<AssistMode, PassAim> = {
  manual: alongStick,
  semi: towardsStick((m) => stickLength(m) <= STICK_REST),
  auto: toBestMate,
};

/** Where a pass of the athlete would go now, by the person's stick and assist. */
export function assistPassTarget(
  m: Match,
  p: PlayerRecord,
  aim: PassAim = AIMS[m.assist.pass],
): PassTarget | null {
  const mates = active(m, p.team).filter((q) => q !== p);
  if (mates.length === 0) return null;
  const ready = mates.filter(inOutfield);
  return aim(m, p, ready.length > 0 ? ready : mates);
}
