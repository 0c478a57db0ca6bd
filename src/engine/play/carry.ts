import { round } from '#common';
import { holdHeight } from '../keeper/dive.ts';
import {
  dist,
  insideX,
  insideY,
  length,
  type Match,
  newDribble,
  PARAMS,
  type PlayerRecord,
  type Point,
  record,
  takerLocked,
} from '../state/index.ts';
import { measureTouch, rollCarried, stopShortOfLines } from './carriedBall.ts';
import { touchDue, touchOn } from './carryTouch.ts';

/** A carrier shields the ball from an opponent this near, m. */
const THREAT = 1.65;
/** Distance of the ball in front of a keeper who holds it, m. */
const HANDS = 0.32;
/** Deceleration of the ball that rolls to the penalty mark, m/s², and how near it snaps there, m. */
const MARK_BRAKE = 2.2;
const MARK_SNAP = 0.004;
/** A ball slower than this, m/s, isn't on its way to anybody. */
const STILL = 0.1;
/** Nobody touches a ball that ran away from its carrier for so long, s. */
const HEAVY_LOCK = 0.08;

/** Moves the ball with its owner for a step: in touches, never by a magnet. He may lose it. */
export function carryStep(m: Match, p: PlayerRecord, active: PlayerRecord[], dt: number): void {
  if (liesForTaker(m, p, dt)) return;
  if (p.holding) {
    holdInHands(m, p);
    return;
  }
  // It lies still until he has picked it up.
  if (p.gatherAt !== null) return;
  p.dribble ??= newDribble();
  shieldBall(m, p, active);
  touchInRhythm(m, p, dt);
  if (m.ball.owner === p.id) {
    measureTouch(m, p, dt);
    stopShortOfLines(m.ball);
  }
  rollCarried(m.ball, dt);
  if (m.ball.owner === p.id) loseFarBall(m, p, active);
}

/** The ball waits for its taker's kick; before a penalty it rolls to the mark. */
function liesForTaker(m: Match, p: PlayerRecord, dt: number): boolean {
  const { ball, fk } = m;
  if (!takerLocked(m, p)) return false;
  ball.vx = 0;
  ball.vy = 0;
  ball.vz = 0;
  ball.z = 0;
  if (fk?.ballTo && fk.phase !== 'FOUL') rollToMark(m, fk.ballTo, dt);
  return true;
}

function rollToMark(m: Match, mark: Point, dt: number): void {
  const { ball } = m;
  const distance = dist(ball, mark);
  if (distance <= MARK_SNAP) {
    ball.x = mark.x;
    ball.y = mark.y;
    return;
  }
  const speed = Math.min(PARAMS.PEN_BALL_ROLL, Math.sqrt(2 * MARK_BRAKE * distance) + 0.05);
  const share = Math.min(1, (speed * dt) / distance);
  const dx = mark.x - ball.x;
  const dy = mark.y - ball.y;
  ball.vx = (dx / distance) * speed;
  ball.vy = (dy / distance) * speed;
  ball.x += dx * share;
  ball.y += dy * share;
}

function holdInHands(m: Match, p: PlayerRecord): void {
  const { ball } = m;
  // He doesn't carry it over a line when he falls onto one.
  ball.x = insideX(p.x + p.fx * HANDS, 0);
  ball.y = insideY(p.y + p.fy * HANDS, 0);
  ball.z = holdHeight(m, p);
  ball.vx = p.vx;
  ball.vy = p.vy;
  ball.vz = 0;
}

/** Notes the nearest opponent outside goal who threatens the ball, and his side. */
function shieldBall(m: Match, p: PlayerRecord, active: PlayerRecord[]): void {
  let threat: PlayerRecord | null = null;
  let nearest = THREAT;
  for (const q of active) {
    if (q.team === p.team || q.keeper) continue;
    const distance = dist(p, q);
    if (distance >= nearest) continue;
    threat = q;
    nearest = distance;
  }
  p.shield ??= { active: false, by: null, side: 0, since: 0 };
  if (!p.shield.active) p.shield.since = m.elapsed;
  p.shield.active = threat !== null;
  p.shield.by = threat?.id ?? null;
  p.shield.side = threat ? sideOf(p, threat) : 0;
}

const sideOf = (p: PlayerRecord, q: PlayerRecord): number =>
  (q.y - p.y) * p.fx - (q.x - p.x) * p.fy >= 0 ? 1 : -1;

/** One touch an interval: quicker with an opponent close, slower at speed. */
function touchInRhythm(m: Match, p: PlayerRecord, dt: number): void {
  const rhythm = p.dribble!;
  const playable = m.ball.z <= PARAMS.TOUCH_AIR && rhythm.settle <= 0;
  rhythm.settle = Math.max(0, rhythm.settle - dt);
  rhythm.interval = p.shield?.active
    ? PARAMS.TOUCH_TIGHT
    : Math.min(
        PARAMS.TOUCH_EVERY_MAX,
        PARAMS.TOUCH_EVERY + PARAMS.TOUCH_EVERY_V * length(p.vx, p.vy),
      );
  rhythm.phase += dt / rhythm.interval;

  if (p.dribbleErr && p.dribbleErr.until <= m.elapsed) p.dribbleErr = null;
  if (!playable || !touchDue(m, p, rhythm)) return;
  touchOn(m, p, rhythm);
  if (p.dribbleErr) loseBadTouch(m, p);
}

function loseBadTouch(m: Match, p: PlayerRecord): void {
  const { move } = p.dribbleErr!;
  runsFree(m, p, PARAMS.DRIBBLE_ERR_LOCK);
  p.dribbleErr = null;
  p.cool = Math.max(p.cool, PARAMS.DRIBBLE_ERR_COOL);
  record(m, 'dribble-error', { player: p.id, team: p.team, move });
}

/** Held at a line or passed in a challenge, he loses a ball that has run too far from him. */
function loseFarBall(m: Match, p: PlayerRecord, active: PlayerRecord[]): void {
  const gap = dist(p, m.ball);
  const farthest = PARAMS.HEAVY_TOUCH + PARAMS.HEAVY_TOUCH_V * length(p.vx, p.vy);
  if (gap <= farthest && !isBarred(m, p, active)) return;
  runsFree(m, p, HEAVY_LOCK);
  record(m, 'heavy-touch', { player: p.id, team: p.team, gap: round(gap, 2) });
}

/** Somebody keeps him from a ball that lies still, and an opponent is nearer to it. */
function isBarred({ ball }: Match, p: PlayerRecord, active: PlayerRecord[]): boolean {
  const gap = dist(p, ball);
  if (p.keeper || gap <= PARAMS.CARRY || length(ball.vx, ball.vy) > STILL) return false;
  return active.some((q) => q.team !== p.team && dist(q, ball) < gap);
}

function runsFree(m: Match, p: PlayerRecord, lock: number): void {
  m.ball.owner = null;
  m.ball.last = p.id;
  m.ball.lock = lock;
  p.dribble = null;
}
