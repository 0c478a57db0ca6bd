import { A } from '../squad/attributes.ts';
import { activeKeeper } from '../squad/goalkeepers.ts';
import {
  CY,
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
  type Point,
  random,
  sideInRun,
} from '../state/index.ts';

const { DUEL_EARLY, DUEL_COMMIT, DUEL_ROUND, DUEL_CLEAR, DUEL_OPEN, DUEL_SKILL } = PARAMS;

export type DuelMove = { action: 'shoot' } | { action: 'round' | 'carry'; tx: number; ty: number };

/** A keeper this little aside of the taker is in front of him, m. */
const LEVEL = 0.25;
/** Shots at a corner are aimed so far from the middle, m. */
const CORNER = GB - CY - 0.6;

/** How far across the pitch the way from the ball to an aim passes the keeper, m. */
function clearOf(keeper: Point, ball: Point, aim: Point): number {
  const part = (keeper.x - ball.x) / (aim.x - ball.x);
  return ball.y + (aim.y - ball.y) * part - keeper.y;
}

/** Goes round a keeper who has come for the ball; `open` is the side with more room. */
type Evasion = (m: Match, p: PlayerRecord, keeper: PlayerRecord, open: 1 | -1) => DuelMove;

/** Past him on the side where he already is, and a shot once the way is clear. */
const evade: Evasion = (m, p, keeper, open) => {
  const side = Math.abs(p.y - keeper.y) > LEVEL ? Math.sign(p.y - keeper.y) : open;
  const corner = { x: goalX(m, p.team), y: CY + side * CORNER };
  if (clearOf(keeper, m.ball, corner) * side > DUEL_CLEAR) return { action: 'shoot' };
  return { action: 'round', tx: keeper.x, ty: insideY(keeper.y + side * DUEL_ROUND, 1.2) };
};

/** What the computer's taker does, alone with the ball against the keeper. */
export function shootoutDuel(m: Match, p: PlayerRecord, goRound = evade): DuelMove | null {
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
    return goRound(m, p, keeper, open);
  }
  const post = open === -1 ? GT + 1 : GB - 1;
  return { action: 'carry', tx: goal, ty: insideY(p.y + (post - p.y) * 0.6, 1.4) };
}
