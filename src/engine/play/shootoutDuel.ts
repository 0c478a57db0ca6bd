import { A } from '../squad/attributes.ts';
import { activeKeeper } from '../squad/goalkeepers.ts';
import {
  dir,
  dist,
  GB,
  GT,
  goalX,
  insideY,
  type Match,
  other,
  PARAMS,
  type PlayerRecord,
  random,
  sideInRun,
} from '../state/index.ts';

const { DUEL_EARLY, DUEL_COMMIT, DUEL_ROUND, DUEL_OPEN, DUEL_SKILL } = PARAMS;

type DuelMove = { action: 'shoot' } | { action: 'round' | 'carry'; tx: number; ty: number };

/** What the computer's taker does, alone with the ball against the keeper. */
export function shootoutDuel(m: Match, p: PlayerRecord): DuelMove | null {
  if (m.ball.owner !== p.id || sideInRun(m) !== p.team) return null;
  const d = dir(m, p.team);
  const goal = goalX(m, p.team);
  const range = Math.abs(goal - p.x);
  const keeper = activeKeeper(m, other(p.team));
  if (!keeper) return range < DUEL_EARLY ? { action: 'shoot' } : null;

  const passed = (p.x - keeper.x) * d > 0;
  if (passed && range < DUEL_EARLY) return { action: 'shoot' };

  const near = Math.abs(GT + 0.6 - keeper.y);
  const far = Math.abs(GB - 0.6 - keeper.y);
  const gap = dist(p, keeper);
  if (range < DUEL_EARLY && Math.max(near, far) > DUEL_OPEN && gap > DUEL_COMMIT) {
    if (random(m) < DUEL_SKILL * (0.6 + A(p, 'shootout') * 0.8)) return { action: 'shoot' };
  }

  const open = near > far ? -1 : 1;
  if (gap <= DUEL_COMMIT && Math.abs(goal - keeper.x) > 1.2) {
    return {
      action: 'round',
      tx: goal - d * 1.2,
      ty: insideY(keeper.y + open * DUEL_ROUND, 1.2),
    };
  }
  const post = open === -1 ? GT + 1 : GB - 1;
  return { action: 'carry', tx: goal, ty: insideY(p.y + (post - p.y) * 0.6, 1.4) };
}
