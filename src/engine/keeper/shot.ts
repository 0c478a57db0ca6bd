import type { Steer } from '../play/physicsPass.ts';
import {
  athlete,
  clamp,
  isDuel,
  keeperInArea,
  length,
  type Match,
  ownLine,
  PARAMS,
  type PlayerRecord,
  type ShotRead,
} from '../state/index.ts';
import { startDive } from './dive.ts';
import { diveSpeed, gkReachFactor } from './reach.ts';
import { readShot } from './shotRead.ts';

interface Answer {
  x: number;
  y: number;
  speed: number;
  intent: string;
}

/** Farthest ball from his line that he reads, m. */
const READ_RANGE = 30;
/** How far the standing body leans after the ball, m. */
const LEAN = 0.35;

const standStill = (p: PlayerRecord): Answer => ({ x: p.x, y: p.y, speed: 0, intent: 'MERGULHA' });

/** Side steps that end at the ball's path and not beyond it. */
const stepSpeed = (d: number): number =>
  Math.min(PARAMS.GK_SHUFFLE, Math.sqrt(2 * PARAMS.GK_ACC * PARAMS.GK_ARRIVE * d));

function saveWithBody(p: PlayerRecord): Answer {
  p.gkState = 'BLOCK';
  const x = clamp(p.read?.ix ?? p.x, p.x - LEAN, p.x + LEAN);
  const y = clamp(p.read?.iy ?? p.y, p.y - LEAN, p.y + LEAN);
  return { x, y, speed: stepSpeed(length(x - p.x, y - p.y)), intent: 'DEFESA DE CORPO' };
}

/** A shot of his own side is none for him; nor is his own, which starts within reach of his body. */
const facesShot = (m: Match, p: PlayerRecord): boolean =>
  m.ball.owner === null &&
  m.ball.shot &&
  p.down <= 0 &&
  Math.abs(m.ball.x - ownLine(m, p.team)) <= READ_RANGE &&
  athlete(m, m.ball.last)?.team !== p.team;

/** In open play he doesn't dive outside his area, nor after a ball that flies on behind him. */
function staysUp(m: Match, p: PlayerRecord, read: ShotRead): boolean {
  const { x, y, vx, vy } = m.ball;
  const ahead = (p.x - x) * vx + (p.y - y) * vy;
  const passed = ahead < -PARAMS.GK_CORPO * length(vx, vy);
  return !keeperInArea(m, p) || (passed && !read.aTempo);
}

/** Reads the shot anew; the meeting point stays while it moves by less than he can tell. */
function refreshRead(m: Match, p: PlayerRecord, hand: number, vd: number): ShotRead {
  const fresh = readShot(m, p, hand, vd);
  const old = p.read;
  if (
    old &&
    old.last === m.ball.last &&
    Number.isFinite(fresh.d) &&
    length(fresh.ix - old.ix, fresh.iy - old.iy) < PARAMS.GK_READ_HYST &&
    Math.abs(fresh.iz - old.iz) < 0.3
  ) {
    old.it = fresh.it;
    old.goal = fresh.goal;
    old.aTempo = fresh.aTempo;
    old.d = length(old.ix - p.x, old.iy - p.y);
    return old;
  }
  p.read = { ...fresh, last: m.ball.last, at: m.elapsed };
  return p.read;
}

/**
 * What a keeper does about a travelling shot: after his reaction he lets it go wide, saves it with
 * his body, steps towards it as long as there is time, or dives. None leaves him to his positioning.
 */
function answerTo(m: Match, p: PlayerRecord): Answer | null {
  if (p.divePlan) {
    p.gkState = 'DIVE';
    return standStill(p);
  }
  if (p.block) return saveWithBody(p);
  if (!facesShot(m, p)) {
    p.read = null;
    return null;
  }

  const vd = diveSpeed(m, p);
  const reach = PARAMS.GK_REACH * gkReachFactor(m, p);
  const read = refreshRead(m, p, reach, vd);
  if (p.reaction > 0) return null;

  if (read.d <= PARAMS.GK_BLOCK_R && read.it <= PARAMS.GK_BLOCK_T) {
    const cls = read.iz > PARAMS.GK_HIGH_Z + 0.2 ? 'high' : 'mid';
    p.block = { id: `${m.tick}:${p.id}`, t0: m.elapsed, cls };
    p.set = false;
    return saveWithBody(p);
  }
  if (!read.goal?.on || !Number.isFinite(read.d) || (!isDuel(m) && staysUp(m, p, read))) {
    p.gkState = 'WATCH';
    return null;
  }
  return stepOrDive(m, p, read, vd, read.iz > PARAMS.GK_HIGH_Z ? reach * 0.85 : reach);
}

/** He dives on the first pass in which the peak of his dive would come with the ball. */
function stepOrDive(m: Match, p: PlayerRecord, read: ShotRead, vd: number, hand: number): Answer {
  const need = Math.max(0, read.d - 0.85 * hand);
  const toPeak = clamp(need / vd + PARAMS.GK_DIVE_TO / 2, PARAMS.GK_DIVE_MIN, PARAMS.GK_DIVE_MAX_T);
  if (read.it > toPeak + PARAMS.GK_STEP_MARGIN) {
    p.gkState = 'STEP';
    const stride = Math.min(1, 1.5 / read.d);
    return {
      x: p.x + (read.ix - p.x) * stride,
      y: p.y + (read.iy - p.y) * stride,
      speed: stepSpeed(read.d),
      intent: 'AJUSTA O PASSO',
    };
  }
  const tp = clamp(Math.min(toPeak, read.it), PARAMS.GK_REFLEX_T, PARAMS.GK_DIVE_MAX_T);
  startDive(m, p, read, vd, tp, hand, need);
  return standStill(p);
}

/** A shot comes before everything else that a keeper wants. */
export function keeperShot(m: Match, p: PlayerRecord, steer: Steer): void {
  const answer = answerTo(m, p);
  if (!answer) return;
  steer.x = answer.x;
  steer.y = answer.y;
  steer.speed = answer.speed;
  p.intent = answer.intent;
}
