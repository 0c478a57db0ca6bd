/*
 * Decides whether a carrier shoots at once and where he aims. Cheap limits on stage, depth and
 * width come first, then `plainChance` weighs angle, facing and free view; the aim and its random
 * error are worked out for accepted shots alone.
 */
import { sideError } from '../ball/astray.ts';
import { activeKeeper } from '../squad/goalkeepers.ts';
import {
  CY,
  dir,
  GB,
  GT,
  goalX,
  isDuel,
  type Match,
  netX,
  other,
  type PlayerRecord,
  type Point,
} from '../state/index.ts';
import { aberturaDaMeta } from './goalMouth.ts';
import { facingGoal, goalFreeOfBodies, wholeGoalAngle } from './opportunity.ts';

/** Whether the chance is plain enough to shoot before thinking. */
function plainChance(m: Match, p: PlayerRecord, active: PlayerRecord[], depth: number): boolean {
  // This close to the line, neither facing nor bodies in the way count.
  if (depth < 1.6 && Math.abs(p.y - CY) < 2.5) return true;
  const facing = facingGoal(m, p);
  const angle = wholeGoalAngle(m, p);
  const near = depth <= 7 && angle >= 26 && facing >= 0.2;
  const farther = depth <= 14 && angle >= 21 && facing >= 0.65 && p.carry >= 0.25;
  if (!near && !farther) return false;
  // Of eleven sampled points, a near shot needs five free (0.455) and a farther one eight (0.727).
  // Where both apply, the milder near limit holds.
  return goalFreeOfBodies(m, p, active) >= (near ? 0.45 : 0.72);
}

/** The aim of a shot that needs no thought, with one draw; none, and no draw, without one. */
export function promptShot(m: Match, p: PlayerRecord, active: PlayerRecord[]): Point | null {
  if (m.stage !== 'live' || isDuel(m)) return null;
  const depth = (goalX(m, p.team) - p.x) * dir(m, p.team);
  if (depth < 0 || depth > 16 || Math.abs(p.y - CY) > 6.5) return null;
  if (!plainChance(m, p, active, depth)) return null;

  const opening = aberturaDaMeta(m, p.team, p.x, p.y, p.id);
  const keeper = activeKeeper(m, other(p.team));
  // Away from the keeper's side, 0.7 inside the post; without a keeper it is the `GT` side.
  const farCorner = keeper && keeper.y < CY ? GB - 0.7 : GT + 0.7;
  const y = opening.largura > 0.8 ? opening.alvoY : farCorner;
  return { x: netX(m, p.team), y: y + sideError(m, p, 'prompt') };
}
