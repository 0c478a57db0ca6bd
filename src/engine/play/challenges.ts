import { StableMath } from '#common';
import { faceTowards } from '../motion/facing.ts';
import {
  clamp,
  dist,
  goalX,
  inOutfield,
  isInHands,
  isPersons,
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Point,
  record,
  type TackleStyle,
} from '../state/index.ts';
import { rollPerSpeed } from './carriedBall.ts';

/** How each tackle runs: seconds, and the slowest and fastest approach in m/s. */
interface Tackle {
  contact: number;
  duration: number;
  /** Before he may touch the ball again, and before he challenges again. */
  cool: number;
  again: number;
  slowest: number;
  fastest: number;
}
const STANDING: Tackle = {
  contact: 0.14,
  duration: 0.5,
  cool: PARAMS.TACKLE_TOUCH_COOL,
  again: 0.65,
  slowest: 3,
  fastest: 6,
};
const TACKLES: Readonly<Record<TackleStyle, Tackle>> = {
  standing: STANDING,
  shoulder: STANDING,
  slide: {
    contact: 0.18,
    duration: PARAMS.SLIDE_TIME,
    cool: 1.1,
    again: 1.1,
    slowest: 5,
    fastest: 7.5,
  },
  poke: {
    contact: 0.12,
    duration: 0.4,
    cool: PARAMS.TACKLE_TOUCH_COOL,
    again: 0.35,
    slowest: 2,
    fastest: 5,
  },
};

/** Distances to ball and carrier at which a contact counts, m; a slide reaches farther. */
export const TACKLE_REACH = 0.82;
export const TACKLE_BODY = 1.45;
/** Distances to carrier and ball at which a tackle is tried, m. */
const TRY_BODY = 1.4;
const TRY_REACH = 1.32;
/** To a ball this near a computer-run athlete needs no look ahead, m. */
const SURE_REACH = 0.68;
/** A ball this far from its carrier is anybody's, m. */
const LOOSE = 1.2;
/** Nearer to the ball nobody slides, m. */
const SLIDE_FROM = 0.72;
/** Cosine of the angle up to which two run together. */
const SAME_WAY = StableMath.cos(PARAMS.SHOULDER_ANGLE);
/** Rate at which a run turns into the approach, per second. */
const TURN_IN = 13;

/** Where the ball will be in `timeLeft` seconds, and how far from it he will then still be. */
export function challengeTarget(
  m: Match,
  p: PlayerRecord,
  timeLeft: number,
  speed: number,
): Point & { reach: number } {
  const time = Math.max(0, timeLeft);
  const roll = rollPerSpeed(time);
  const x = m.ball.x + m.ball.vx * roll;
  const y = m.ball.y + m.ball.vy * roll;
  const n = length(x - p.x, y - p.y) || 1;
  const vx = ((x - p.x) / n) * speed;
  const vy = ((y - p.y) / n) * speed;
  const carried = (1 - StableMath.exp(-TURN_IN * time)) / TURN_IN;
  const px = p.x + vx * time + (p.vx - vx) * carried;
  const py = p.y + vy * time + (p.vy - vy) * carried;
  return { x, y, reach: length(x - px, y - py) };
}

/** Abreast at speed he charges; running in from aside or behind he slides. */
function tackleStyle(
  m: Match,
  d: PlayerRecord,
  carrier: PlayerRecord,
): { style: 'standing' | 'shoulder' | 'slide'; side: number } {
  const { fx, fy } = carrier;
  const rx = d.x - carrier.x;
  const ry = d.y - carrier.y;
  const along = rx * fx + ry * fy;
  const side = fx * ry - fy * rx < 0 ? -1 : 1;
  if (along > -0.8 && along < 0.5 && runTogether(d, carrier)) return { style: 'shoulder', side };

  const inFront = along > 0.35 * length(rx, ry);
  const slides =
    !inFront && length(d.vx, d.vy) > PARAMS.SLIDE_SPEED && dist(d, m.ball) > SLIDE_FROM;
  return { style: slides ? 'slide' : 'standing', side };
}

function runTogether(p: PlayerRecord, q: PlayerRecord): boolean {
  const a = length(p.vx, p.vy);
  const b = length(q.vx, q.vy);
  return a > 3 && b > 3 && p.vx * q.vx + p.vy * q.vy > SAME_WAY * a * b;
}

/** Opponents in reach begin their tackles on the carrier; several may. */
export function challengeStep(m: Match, carrier: PlayerRecord, active: PlayerRecord[]): void {
  if (isInHands(carrier)) return;
  for (const q of active) {
    if (!mayChallenge(q, carrier)) continue;
    const reach = dist(q, m.ball);
    if (reach > TRY_REACH || dist(q, carrier) > TRY_BODY) continue;

    const persons = isPersons(m, q);
    if (persons ? q.dash <= 0 : wouldFoul(m, q, carrier)) continue;
    const speed = approachSpeed(q, STANDING);
    const meeting = challengeTarget(m, q, STANDING.contact, speed);
    if (!persons && reach > SURE_REACH && meeting.reach > TACKLE_REACH) continue;

    const { style, side } = tackleStyle(m, q, carrier);
    challenge(m, q, carrier, persons ? chosenStyle(q, style) : style, side, meeting);
  }
}

/** One opponent at most stretches a foot to a ball that runs between two touches. */
export function pokeStep(m: Match, carrier: PlayerRecord, active: PlayerRecord[]): void {
  const { ball } = m;
  const gap = dist(carrier, ball);
  if (isInHands(carrier) || gap < PARAMS.POKE_GAP || ball.z > PARAMS.TOUCH_Z) return;
  for (const q of active) {
    if (!mayChallenge(q, carrier)) continue;
    const reach = dist(q, ball);
    if (reach > PARAMS.POKE_REACH || reach > gap - 0.1) continue;
    if (!canPoke(dist(q, carrier), gap)) continue;

    const { contact } = TACKLES.poke;
    const meeting = { x: ball.x + ball.vx * contact, y: ball.y + ball.vy * contact };
    challenge(m, q, carrier, 'poke', 1, meeting);
    return;
  }
}

/** He is near the carrier, or the ball has run away from that one. */
export const canPoke = (body: number, gap: number): boolean => body <= TACKLE_BODY || gap >= LOOSE;

const mayChallenge = (q: PlayerRecord, carrier: PlayerRecord): boolean =>
  q.team !== carrier.team && inOutfield(q) && !q.action && q.cool <= 0 && q.rechallenge <= 0;

/** From behind a running carrier the computer only tackles when a shot is near. */
function wouldFoul(m: Match, q: PlayerRecord, carrier: PlayerRecord): boolean {
  const ahead = (q.x - carrier.x) * carrier.fx + (q.y - carrier.y) * carrier.fy;
  return (
    ahead < -0.2 &&
    length(carrier.vx, carrier.vy) > 2.5 &&
    Math.abs(goalX(m, carrier.team) - carrier.x) > PARAMS.AI_SHOT_SURE + 2
  );
}

/** The person's choice on the button holds for one tackle. */
function chosenStyle(q: PlayerRecord, style: TackleStyle): TackleStyle {
  const choice = q.forceTackle;
  q.forceTackle = null;
  if (choice === 'slide') return 'slide';
  return choice && style === 'slide' ? 'standing' : style;
}

const approachSpeed = (q: PlayerRecord, tackle: Tackle): number =>
  clamp(length(q.vx, q.vy), tackle.slowest, tackle.fastest);

function challenge(
  m: Match,
  q: PlayerRecord,
  carrier: PlayerRecord,
  style: TackleStyle,
  side: number,
  meeting: Point,
): void {
  const tackle = TACKLES[style];
  faceTowards(q, m.ball);
  q.cool = tackle.cool;
  q.rechallenge = tackle.again;
  q.action = {
    id: `${m.tick}:${q.id}`,
    kind: 'tackle',
    style,
    side,
    opponent: carrier.id,
    elapsed: 0,
    duration: tackle.duration,
    contact: tackle.contact,
    contacted: false,
    approachSpeed: approachSpeed(q, tackle),
    targetX: meeting.x,
    targetY: meeting.y,
  };
  record(m, 'tackle-attempt', {
    player: q.id,
    team: q.team,
    opponent: carrier.id,
    reach: dist(q, m.ball),
    body: dist(q, carrier),
    style,
  });
}
