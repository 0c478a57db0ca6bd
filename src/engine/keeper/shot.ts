import type { Steer } from '../motion/stepView.ts';
import {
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

function saveWithBody(p: PlayerRecord): Answer {
  p.gkState = 'BLOCK';
  return {
    x: clamp(p.read?.ix ?? p.x, p.x - LEAN, p.x + LEAN),
    y: clamp(p.read?.iy ?? p.y, p.y - LEAN, p.y + LEAN),
    speed: PARAMS.GK_SHUFFLE,
    intent: 'DEFESA DE CORPO',
  };
}

/** His own shot starts within reach of his body: it is none for him to save. */
const facesShot = (m: Match, p: PlayerRecord): boolean =>
  m.ball.owner === null &&
  m.ball.shot &&
  p.down <= 0 &&
  Math.abs(m.ball.x - ownLine(m, p.team)) <= READ_RANGE &&
  m.ball.last !== p.id;

/** In open play he only dives where he may use his hands. */
const mayDive = (m: Match, p: PlayerRecord): boolean => isDuel(m) || keeperInArea(m, p);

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
    old.d = length(old.ix - p.x, old.iy - p.y);
    return old;
  }
  p.read = fresh;
  return fresh;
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

  if (read.d <= PARAMS.GK_BLOCK_R) {
    const cls = read.iz > PARAMS.GK_HIGH_Z + 0.2 ? 'high' : 'mid';
    p.block = { id: `${m.tick}:${p.id}`, t0: m.elapsed, cls };
    p.set = false;
    return saveWithBody(p);
  }
  if (!read.goal?.on || !Number.isFinite(read.d) || !mayDive(m, p)) {
    p.gkState = 'WATCH';
    return null;
  }
  return stepOrDive(m, p, read, vd, read.iz > PARAMS.GK_HIGH_Z ? reach * 0.85 : reach);
}

/** He dives in the first step in which the peak of his dive would come with the ball. */
function stepOrDive(m: Match, p: PlayerRecord, read: ShotRead, vd: number, hand: number): Answer {
  const need = Math.max(0, read.d - 0.85 * hand);
  const toPeak = clamp(need / vd + PARAMS.GK_DIVE_TO / 2, PARAMS.GK_DIVE_MIN, PARAMS.GK_DIVE_MAX_T);
  if (read.it > toPeak + PARAMS.GK_STEP_MARGIN) {
    p.gkState = 'STEP';
    const stride = Math.min(1, 1.5 / read.d);
    return {
      x: p.x + (read.ix - p.x) * stride,
      y: p.y + (read.iy - p.y) * stride,
      speed: PARAMS.GK_SHUFFLE,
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
