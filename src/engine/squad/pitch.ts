import {
  B,
  ballOwner,
  CX,
  CY,
  clearActs,
  dist,
  freeBall,
  keeperX,
  type Match,
  outward,
  ownLine,
  PARAMS,
  type PlayerRecord,
  type Point,
  type Side,
  spotOf,
  T,
} from '../state/index.ts';
import { select } from './possession.ts';

/** A place to come on at; a keeper comes on in goal. */
type EntrySpot = Point & { keeper?: boolean };

/** He counts as gone, and is still among those who play. */
export const isRunningOff = (p: PlayerRecord): boolean => p.transit === 'out' && p.y > T;

/**
 * Where an outfielder comes on outside the substitution zone: opposite the benches, or where he turns
 * round while he still runs off.
 */
export const entrySpot = ({ generation }: Match, p: PlayerRecord): EntrySpot =>
  generation.leaversTurn && isRunningOff(p)
    ? { x: p.x, y: p.y }
    : { x: CX + (p.team === 0 ? -2 : 2), y: B - 0.75 };

export const keeperSpot = (m: Match, team: Side): EntrySpot => ({
  x: keeperX(m, team),
  y: CY,
  keeper: true,
});

/** No dive, save, reading or gather survives half-done. */
export function resetKeeperMotion(p: PlayerRecord): void {
  p.gatherAt = null;
  p.divePlan = null;
  p.block = null;
  p.read = null;
  p.down = 0;
  p.dive = 0;
  p.gkState = null;
}

/** Ends every walk on, off or over the pitch. */
export function stopWalking(p: PlayerRecord): void {
  p.place = null;
  p.transit = null;
  p.subOut = false;
  p.entering = false;
  p.fieldSub = false;
}

/**
 * Takes an athlete off the pitch, for whatever reason: he leaves the goal, a ball of his stays
 * behind, free and still, and the person who moved him goes on with the mate nearest the ball.
 */
export function leavePitch(m: Match, p: PlayerRecord): void {
  if (ballOwner(m) === p) freeBall(m);
  p.active = false;
  p.keeper = false;
  p.subOut = false;
  p.entering = false;
  p.holding = false;
  p.chasing = false;
  p.vx = 0;
  p.vy = 0;
  clearActs(p);
  resetKeeperMotion(p);
  if (m.control === p.id) {
    m.control = null;
    select(m, true);
  }
}

/** The same on foot: everybody sees him run to the bench, though he counts as gone. */
export function runOff(m: Match, p: PlayerRecord): void {
  leavePitch(m, p);
  p.transit = 'out';
}

/** Leaves the pitch to two who are alone with the ball: nobody is seen there, on his way or not. */
export function emptyPitch(m: Match): void {
  m.control = null;
  for (const p of m.players) {
    if (p.active) leavePitch(m, p);
    if (p.transit === 'out') stopWalking(p);
  }
}

const isInside = (m: Match, p: PlayerRecord): boolean =>
  m.players.some((q) => q.active && q !== p && dist(spotOf(q), spotOf(p)) < PARAMS.BODY_SPACE);

/** Nobody is put inside somebody else: he steps aside, towards the middle of the pitch. */
function stepAside(m: Match, p: PlayerRecord): void {
  const spot = spotOf(p);
  const aside = spot.y > CY ? -PARAMS.BODY_SPACE : PARAMS.BODY_SPACE;
  while (isInside(m, p)) spot.y += aside;
}

/** Parts athletes whose base spots are one. */
export function standApart(m: Match): void {
  for (const p of m.players) if (p.active && !p.keeper) stepAside(m, p);
}

/**
 * Brings an athlete on, standing, or puts one of the pitch in goal. A person who is left with
 * nobody to move, or with a keeper, gets the mate nearest the ball.
 */
export function enterPitch(m: Match, p: PlayerRecord, at: EntrySpot): void {
  stopWalking(p);
  p.active = true;
  p.keeper = at.keeper ?? false;
  p.x = at.x;
  p.y = at.y;
  p.vx = 0;
  p.vy = 0;
  p.dash = 0;
  p.cool = 0.25;
  p.carry = 0;
  p.reaction = 0;
  resetKeeperMotion(p);
  if (p.keeper) {
    p.fx = outward(ownLine(m, p.team));
    p.fy = 0;
  } else {
    stepAside(m, p);
  }
  if (m.control === null || (p.keeper && m.control === p.id)) select(m, true);
}
