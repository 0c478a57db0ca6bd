import { dir, type Match, PARAMS, type Point, penaltyMark, type Side } from '../state/index.ts';

/** Where a penalty's taker waits: behind the mark and to his left. */
export function penaltyRunSpot(m: Match, attackingTeam: Side): Point {
  const d = dir(m, attackingTeam);
  const mark = penaltyMark(m, attackingTeam);
  return { x: mark.x - d * PARAMS.PEN_RUNUP, y: mark.y - d * PARAMS.PEN_RUNUP_SIDE };
}
