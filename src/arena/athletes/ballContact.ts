import { MathUtils, Vector3 } from 'three';
import { type MatchEvent, PARAMS, type ViewPlayer } from '#engine';
import type { Side } from '../assetContract.ts';
import { ballAt } from '../base/space.ts';
import type { ActedFrame, AthleteActor, LegOffset, Manner } from './actor.ts';
import { carry } from './carry.ts';
import { footBy, headingOf } from './heading.ts';
import { CHEST, heightIn } from './highBall.ts';
import { moveLegs, touchBall } from './legs.ts';
import { FEET } from './limb.ts';
import { BLOCK, KICK, STOP, TAP } from './manners.ts';
import { isStrike, strike } from './strike.ts';

type Ball = ActedFrame['view']['ball'];

/** Seconds before a loose ball is there in which a foot goes to meet it. */
const EXPECTS = 0.22;
/** How far the hips go down for a kick, a tackle or a block, metres. */
const SINK = 0.12;

const spot = new Vector3();

/** Brings the legs to the ball: to kick, carry, stop or win it. */
export function contactLegs(
  actor: AthleteActor,
  p: ViewPlayer,
  { view, events, dt }: ActedFrame,
  carries: boolean,
): void {
  const { ball } = view;
  actor.gaitWarp = 1;
  for (const event of events) {
    if ('player' in event && event.player === p.id) meetNow(actor, p, event, ball);
  }
  let sink = 0;
  if (actor.shot?.authoritative && isStrike(p.action!)) sink = SINK * strike(actor, p, ball);
  else if (carries && p.dribble) carry(actor, p, ball);
  else if (p.action?.kind === 'block') sink = SINK * block(actor, p, ball);
  else if (!p.keeper && !ball.owner && !ball.shot) meet(actor, p, ball, PARAMS.REACH, STOP);
  else actor.touchSide = null;
  moveLegs(actor, dt, sink);
}

/** A foot is where the ball was touched, whatever it was about. */
function meetNow(actor: AthleteActor, p: ViewPlayer, event: MatchEvent, ball: Ball): void {
  if (event.kind === 'dribble-touch') {
    ballAt(spot, event.x, event.y, 0);
    touchBall(nearerLeg(actor, spot), TAP, 1, spot, headingOf(actor, event.dx, event.dy));
  } else if (event.kind === 'first-touch' && event.height < CHEST) {
    ballAt(spot, event.x, event.y, event.height);
    const way = headingOf(actor, event.x - p.x, event.y - p.y);
    touchBall(nearerLeg(actor, spot), STOP, 1, spot, way);
  } else if (event.kind === 'block' && p.action?.contactX !== undefined) {
    ballAt(spot, p.action.contactX, p.action.contactY!, ball.z);
    touchBall(nearerLeg(actor, spot), BLOCK, 1, spot, actor.yaw);
  } else if ((event.kind === 'shot' || event.kind === 'pass') && !p.action && event.z < CHEST) {
    // Set pieces leave the foot without a swing before.
    const leg = actor.legs[actor.shot?.mirror ? 'L' : 'R'];
    touchBall(leg, KICK, 1, ballAt(spot, event.x, event.y, event.z), actor.yaw);
  }
}

const foot = new Vector3();

/** The leg whose foot is nearer to a ball. */
function nearerLeg({ nodes, legs }: AthleteActor, ball: Vector3): LegOffset {
  const away = (side: Side) => nodes.get(FEET[side])!.getWorldPosition(foot).distanceTo(ball);
  return away('L') < away('R') ? legs.L : legs.R;
}

/** Throws himself into a shot, with the foot for which his gesture is made; returns how far that is there. */
function block(actor: AthleteActor, p: ViewPlayer, ball: Ball): number {
  actor.touchSide = actor.shot?.mirror ? 'L' : 'R';
  const reach = p.action!.style === 'slide' ? PARAMS.BLOCK_SLIDE : PARAMS.BLOCK_LEG;
  return ball.shot ? meet(actor, p, ball, reach, BLOCK) : 0;
}

/** Seconds until a ball seen from him at (dx, dy), moving at (vx, vy), is in reach; Infinity: never. */
function timeToReach(dx: number, dy: number, vx: number, vy: number, reach: number): number {
  const far = dx * dx + dy * dy - reach ** 2;
  if (far <= 0) return 0;
  const closing = -(dx * vx + dy * vy);
  const speed = vx * vx + vy * vy;
  const short = closing * closing - speed * far;
  return closing > 0 && short >= 0
    ? (closing - Math.sqrt(short)) / speed
    : Number.POSITIVE_INFINITY;
}

/** Has the nearer foot ready where a ball will come into reach; returns how far it is there. */
function meet(
  actor: AthleteActor,
  p: ViewPlayer,
  ball: Ball,
  reach: number,
  manner: Manner,
): number {
  const time = timeToReach(ball.x - p.x, ball.y - p.y, ball.vx - p.vx, ball.vy - p.vy, reach);
  const height = heightIn(ball, time);
  if (time > EXPECTS || height > CHEST) {
    actor.touchSide = null;
    return 0;
  }
  const x = ball.x + ball.vx * time;
  const y = ball.y + ball.vy * time;
  actor.touchSide ??= footBy(actor.yaw, x - p.x, y - p.y);
  const weight = MathUtils.smoothstep(1.1 - time / EXPECTS, 0, 1);
  const way = headingOf(actor, x - p.x, y - p.y);
  touchBall(actor.legs[actor.touchSide], manner, weight, ballAt(spot, x, y, height), way);
  return weight;
}
