import { inLane } from '../ball/lane.ts';
import { CY, dir, dist, goalX, type Match, PARAMS, type PlayerRecord } from '../state/index.ts';

/** The outfield opponent nearest to `p`. */
export function nearestRival(p: PlayerRecord, active: PlayerRecord[]): PlayerRecord | null {
  let nearest: PlayerRecord | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (const q of active) {
    if (q.team === p.team || q.keeper) continue;
    const d = dist(p, q);
    if (d < least) {
      least = d;
      nearest = q;
    }
  }
  return nearest;
}

/** What lies between a carrier and the goal. */
export interface AttackReading {
  /** He is in the danger zone. */
  zona: boolean;
  /** No outfield opponent between him and the goal, and the goal is near. */
  oneVsOne: boolean;
  /** The lane ahead is free to carry into. */
  livre: boolean;
  /** The opposing keeper on the pitch. */
  gk: PlayerRecord | null;
  /** Distance to the goal line. */
  range: number;
}

export function leituraOfensiva(m: Match, p: PlayerRecord, active: PlayerRecord[]): AttackReading {
  const line = goalX(m, p.team);
  const d = dir(m, p.team);
  const range = Math.abs(line - p.x);
  let gk: PlayerRecord | null = null;
  let oneVsOne = range < PARAMS.ZONE_RANGE + 6;
  let livre = true;
  for (const q of active) {
    if (q.team === p.team) continue;
    if (q.keeper) {
      gk ??= q;
      continue;
    }
    if (oneVsOne && inLane(q, p, line, CY, PARAMS.LANE_OPEN, 0, 1)) oneVsOne = false;
    const ahead = (q.x - p.x) * d;
    if (
      ahead > -0.5 &&
      ahead < PARAMS.PROGRESS_LEN &&
      Math.abs(q.y - p.y) <= PARAMS.PROGRESS_LANE
    ) {
      livre = false;
    }
  }
  const zona = range < PARAMS.ZONE_RANGE && Math.abs(p.y - CY) < PARAMS.ZONE_WIDTH;
  return { zona, oneVsOne, livre, gk, range };
}

/** How far the opposing keeper is off his line; infinite without one. */
export const keeperOut = (m: Match, p: PlayerRecord, gk: PlayerRecord | null): number =>
  gk ? Math.abs(goalX(m, p.team) - gk.x) : Number.POSITIVE_INFINITY;

/** The opposing keeper no longer stands between the carrier and the goal. */
export const keeperBeaten = (m: Match, p: PlayerRecord, { gk, range }: AttackReading): boolean =>
  !gk || keeperOut(m, p, gk) > range || Math.abs(gk.y - CY) > 3;
