import { execTarget, sideError } from '../ball/astray.ts';
import { passeLivre } from '../ball/lane.ts';
import { matesOf, spaceAround, usefulReach } from '../ball/receivers.ts';
import { A } from '../squad/attributes.ts';
import { activeKeeper } from '../squad/goalkeepers.ts';
import { gkInstr } from '../squad/plan.ts';
import type { KeeperInstruction } from '../squad/tacticsWords.ts';
import {
  CY,
  canAct,
  clamp,
  dir,
  dist,
  faixa,
  goalX,
  highest,
  insideX,
  length,
  type Match,
  netX,
  other,
  ownLine,
  PARAMS,
  type PlayerRecord,
} from '../state/index.ts';

/** A mate is free when opponents keep so far off the way to him, m. */
const LANE = 2;
/** Nearer than this, m, he is no help. */
const NEAREST = 4;
/** He plays the ball forward: to mates who are this much nearer to the other goal, m. */
const FORWARD = 2;
/** Seconds that he holds the ball at most while no mate is free. */
const LONGEST_HOLD = 3;
/** He throws where he looks: cosine of the widest angle between the two. */
const IN_SIGHT = 0.95;

/** The other goal lies open, and he can hit it from where he stands. */
function canShoot(m: Match, p: PlayerRecord): boolean {
  const keeper = activeKeeper(m, other(p.team));
  const exposed =
    !keeper || Math.abs(keeper.x - ownLine(m, keeper.team)) > PARAMS.OPEN_GOAL_GK_COVER;
  const range =
    PARAMS.ATTR_GK_SHOOT_RANGE *
    faixa(A(p, 'chute'), PARAMS.ATTR_SHOT_RANGE_LO, PARAMS.ATTR_SHOT_RANGE_HI);
  return exposed && Math.abs(goalX(m, p.team) - p.x) < range && Math.abs(p.y - CY) < 11;
}

function shoot(m: Match, p: PlayerRecord): boolean {
  const y = CY + sideError(m, p, 'keeper');
  const aim = execTarget(m, p, netX(m, p.team), y, 'chute');
  const speed = PARAMS.SHOT_MIN + 0.7 * PARAMS.SHOT_RANGE;
  return m.generation.kick(m, p, { ...aim, speed, shot: true });
}

/** Without a mate on the pitch the ball goes far up the middle. */
function clear(m: Match, p: PlayerRecord, long: boolean): boolean {
  const x = insideX(p.x + dir(m, p.team) * (long ? 24 : 18), 1);
  const speed = long ? PARAMS.PASS_MAX : PARAMS.GK_CLEAR;
  return m.generation.kick(m, p, { x, y: CY, speed, shot: false });
}

const isFree = (p: PlayerRecord, q: PlayerRecord, active: PlayerRecord[]): boolean =>
  dist(p, q) >= NEAREST && passeLivre(p, q, active, LANE);

const advance = (m: Match, p: PlayerRecord, q: PlayerRecord): number =>
  (q.x - p.x) * dir(m, p.team);

/** What a pass to a mate is worth: he is far up the pitch, unmarked and within reach. */
function passWorth(m: Match, p: PlayerRecord, q: PlayerRecord, active: PlayerRecord[]): number {
  return (
    advance(m, p, q) * (0.35 + A(p, 'passe') * 0.85) +
    Math.min(spaceAround(q, active), 8) * 1.2 -
    Math.max(0, dist(q, p) - usefulReach(p)) * 3
  );
}

/** Whom a keeper plays the ball to. */
type Choice = (m: Match, p: PlayerRecord, active: PlayerRecord[]) => PlayerRecord | null;

/** The mate worth most, whoever stands in between. */
export const worthiestMate: Choice = (m, p, active) =>
  highest(matesOf(p, active), (q) => passWorth(m, p, q, active));

/** The same among those ahead of him as his instruction has it, with a free lane if there is one. */
const bestMate: Choice = (m, p, active) => {
  const instruction = gkInstr(p);
  const mates = matesOf(p, active).filter((q) => advance(m, p, q) >= FORWARD);
  const free = mates.filter((q) => isFree(p, q, active));
  return highest(free.length > 0 ? free : mates, (q) => {
    const worth = passWorth(m, p, q, active);
    if (instruction === 'lancar') return worth + advance(m, p, q) * 0.5;
    return instruction === 'na-meta' ? worth + Math.max(0, 14 - dist(q, p)) * 0.4 : worth;
  });
};

/**
 * With the ball in his hands he looks to the mate whom he would throw it to, or up the pitch. True
 * once he may throw: somebody is free, or he has waited long enough, and he faces him.
 */
export function lookUp(m: Match, p: PlayerRecord, active: PlayerRecord[]): boolean {
  const mate = bestMate(m, p, active);
  const x = mate ? mate.x - p.x : dir(m, p.team);
  const y = mate ? mate.y - p.y : 0;
  const away = length(x, y) || 1;
  p.wantX = x / away;
  p.wantY = y / away;
  if (p.carry < LONGEST_HOLD && !(mate && isFree(p, mate, active))) return false;
  return p.fx * p.wantX + p.fy * p.wantY > IN_SIGHT;
}

function passSpeed(p: PlayerRecord, instruction: KeeperInstruction | null): number {
  if (instruction === 'lancar') return PARAMS.PASS_MAX;
  const speed = clamp(
    PARAMS.GK_CLEAR * (0.78 + A(p, 'passe') * 0.44),
    PARAMS.PASS - 2,
    PARAMS.PASS_MAX,
  );
  return instruction === 'na-meta' ? Math.min(speed, PARAMS.PASS) : speed;
}

/** The keeper with the ball shoots at an open goal, passes, or clears. */
export function keeperOnBall(
  m: Match,
  p: PlayerRecord,
  active: PlayerRecord[],
  choose: Choice = bestMate,
): boolean {
  if (!canAct(m) || m.ball.owner !== p.id) return false;
  const instruction = gkInstr(p);
  if (instruction !== 'na-meta' && canShoot(m, p)) return shoot(m, p);
  const mate = choose(m, p, active);
  if (!mate) return clear(m, p, instruction === 'lancar');
  const x = mate.x + mate.vx * 0.2;
  const y = mate.y + mate.vy * 0.2;
  const aim = execTarget(m, p, x, y, 'passe');
  return m.generation.kick(m, p, { ...aim, speed: passSpeed(p, instruction), shot: false });
}
