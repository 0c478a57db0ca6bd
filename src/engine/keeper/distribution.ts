import { execTarget } from '../ball/execTarget.ts';
import { kick } from '../ball/kick.ts';
import { A } from '../squad/attributes.ts';
import { gkInstr } from '../squad/plan.ts';
import {
  CY,
  canAct,
  clamp,
  dir,
  dist,
  faixa,
  goalX,
  inOutfield,
  insideX,
  type Match,
  ownLine,
  PARAMS,
  type PlayerRecord,
  random,
} from '../state/index.ts';

type Instruction = ReturnType<typeof gkInstr>;

/** The other goal lies open, and he can hit it from where he stands. */
function canShoot(m: Match, p: PlayerRecord, active: PlayerRecord[]): boolean {
  const keeper = active.find((q) => q.keeper && q.team !== p.team);
  const exposed =
    !keeper || Math.abs(keeper.x - ownLine(m, keeper.team)) > PARAMS.OPEN_GOAL_GK_COVER;
  const range =
    PARAMS.ATTR_GK_SHOOT_RANGE *
    faixa(A(p, 'chute'), PARAMS.ATTR_SHOT_RANGE_LO, PARAMS.ATTR_SHOT_RANGE_HI);
  return exposed && Math.abs(goalX(m, p.team) - p.x) < range && Math.abs(p.y - CY) < 11;
}

function shoot(m: Match, p: PlayerRecord): boolean {
  const spread = PARAMS.AI_SHOT_SPREAD + (1 - A(p, 'chute')) * 2.2;
  const y = CY + (random(m) - 0.5) * spread;
  const x = goalX(m, p.team) + dir(m, p.team) * 1.45;
  const aim = execTarget(m, p, x, y, 'chute', PARAMS.ATTR_SHOT_ERR);
  const speed = PARAMS.SHOT_MIN + 0.7 * PARAMS.SHOT_RANGE;
  return kick(m, p, { ...aim, speed, shot: true });
}

/** Without a mate on the pitch the ball goes far up the middle. */
function clear(m: Match, p: PlayerRecord, long: boolean): boolean {
  const x = insideX(p.x + dir(m, p.team) * (long ? 24 : 18), 1);
  const speed = long ? PARAMS.PASS_MAX : PARAMS.GK_CLEAR;
  return kick(m, p, { x, y: CY, speed, shot: false });
}

function nearestOpponent(q: PlayerRecord, active: PlayerRecord[]): number {
  let nearest = Infinity;
  for (const o of active) if (o.team !== q.team) nearest = Math.min(nearest, dist(o, q));
  return nearest;
}

/** The mate worth a pass: far up the pitch, free, and within reach. */
function bestMate(
  m: Match,
  p: PlayerRecord,
  active: PlayerRecord[],
  instruction: Instruction,
): PlayerRecord | null {
  const passing = A(p, 'passe');
  const reach =
    PARAMS.PASS_MAX * faixa(passing, PARAMS.ATTR_PASS_REACH_LO, PARAMS.ATTR_PASS_REACH_HI);
  let best: PlayerRecord | null = null;
  let bestScore = -Infinity;
  for (const q of active) {
    if (q.team !== p.team || q === p || !inOutfield(q)) continue;
    const advance = (q.x - p.x) * dir(m, p.team);
    const d = dist(q, p);
    let score =
      advance * (0.35 + passing * 0.85) +
      Math.min(nearestOpponent(q, active), 8) * 1.2 -
      Math.max(0, d - reach) * 3;
    if (instruction === 'lancar') score += advance * 0.5;
    if (instruction === 'na-meta') score += Math.max(0, 14 - d) * 0.4;
    if (score > bestScore) {
      best = q;
      bestScore = score;
    }
  }
  return best;
}

function passSpeed(p: PlayerRecord, instruction: Instruction): number {
  if (instruction === 'lancar') return PARAMS.PASS_MAX;
  const speed = clamp(
    PARAMS.GK_CLEAR * (0.78 + A(p, 'passe') * 0.44),
    PARAMS.PASS - 2,
    PARAMS.PASS_MAX,
  );
  return instruction === 'na-meta' ? Math.min(speed, PARAMS.PASS) : speed;
}

/** The keeper with the ball shoots at an open goal, passes, or clears. */
export function keeperOnBall(m: Match, p: PlayerRecord, active: PlayerRecord[]): boolean {
  if (!canAct(m) || m.ball.owner !== p.id) return false;
  const instruction = gkInstr(p);
  if (instruction !== 'na-meta' && canShoot(m, p, active)) return shoot(m, p);
  const mate = bestMate(m, p, active, instruction);
  if (!mate) return clear(m, p, instruction === 'lancar');
  const x = mate.x + mate.vx * 0.2;
  const y = mate.y + mate.vy * 0.2;
  const aim = execTarget(m, p, x, y, 'passe', PARAMS.ATTR_PASS_ERR);
  return kick(m, p, { ...aim, speed: passSpeed(p, instruction), shot: false });
}
