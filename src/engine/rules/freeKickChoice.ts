import { execTarget } from '../ball/astray.ts';
import { A } from '../squad/attributes.ts';
import {
  athlete,
  CY,
  clamp,
  dir,
  dist,
  type FreeKickState,
  highest,
  inOutfield,
  inside,
  type Match,
  netX,
  PARAMS,
  type PlayerRecord,
  random,
  type ShotStyle,
} from '../state/index.ts';
import { penaltyAim } from './penaltyAim.ts';
import { fkRunUp, mayRunUp } from './runUp.ts';

const { SHOT_MIN, SHOT_RANGE, PASS, PASS_MAX } = PARAMS;

/** How far behind the goal line shots are aimed, m. */
const BEHIND_LINE = 1.2;
/** Farthest distance (m) and widest angle (degrees) of a shot at goal. */
const SHOT_DIST = 26;
const SHOT_ANG = 60;

/** The computer's kick for a free kick or normal penalty; false when it is not his to take. */
export function fkDecide(m: Match, taker: PlayerRecord): boolean {
  const { fk } = m;
  if (!fk || !mayRunUp(m, taker)) return false;
  if (fk.type === 'PENALTI') {
    return fkRunUp(m, taker, { ...penaltyAim(m, taker), shot: true }, null, 'penalti');
  }
  if (random(m) < shotChance(fk, A(taker, 'chute'))) return shoot(m, fk, taker);
  return pass(m, fk, taker);
}

const shotChance = (fk: FreeKickState, skill: number): number =>
  fk.dist <= SHOT_DIST && fk.ang <= SHOT_ANG
    ? clamp(0.2 + (24 - fk.dist) / 14 + (skill - 0.5) * 0.5, 0, 0.85)
    : 0;

/** Aims from the middle of the goal, m: positive towards the near post. */
const AIMS: Readonly<Record<ShotStyle, number>> = {
  curva: 2.55,
  aoLado: 2.7,
  rasteira: 2.4,
  forte: -2.4,
  porCima: 2.3,
};

/** How much each style suits the kick, in the order in which one draw goes through them. */
const styleWeights = (fk: FreeKickState, skill: number): [ShotStyle, number][] => [
  ['curva', 0.9 + skill],
  ['aoLado', fk.wall.length <= 1 ? 1 : 0.35],
  ['rasteira', 0.55],
  ['forte', fk.dist > 17 ? 0.8 : 0.3],
  ['porCima', fk.dist > 16 && fk.wall.length > 0 ? 0.5 : 0.1],
];

function drawStyle(m: Match, fk: FreeKickState, skill: number): ShotStyle {
  const weights = styleWeights(fk, skill);
  let left = random(m) * weights.reduce((sum, [, weight]) => sum + weight, 0);
  for (const [style, weight] of weights) {
    left -= weight;
    if (left < 0) return style;
  }
  return 'porCima';
}

function shoot(m: Match, fk: FreeKickState, taker: PlayerRecord): boolean {
  const skill = A(taker, 'chute');
  const style = drawStyle(m, fk, skill);
  const bends = style === 'curva' || style === 'porCima';
  const speed = (SHOT_MIN + (0.55 + 0.25 * skill) * SHOT_RANGE) * (bends ? 0.86 : 1);
  const y = CY + fk.side * AIMS[style];
  const aim = execTarget(m, taker, netX(m, fk.team, BEHIND_LINE), y, 'chute');
  return fkRunUp(m, taker, { ...aim, speed, shot: true }, style, 'chute');
}

function pass(m: Match, fk: FreeKickState, taker: PlayerRecord): boolean {
  const short = athlete(m, fk.short);
  const plays = short?.active && random(m) < 0.45;
  const mate = plays ? short : bestMate(m, taker);
  if (!mate) return clear(m, taker);
  const x = mate.x + mate.vx * 0.2;
  const y = mate.y + mate.vy * 0.2;
  const aim = execTarget(m, taker, x, y, 'passe');
  const speed = clamp(PASS + (dist(taker, mate) / 25) * (PASS_MAX - PASS), PASS, PASS_MAX);
  return fkRunUp(m, taker, { ...aim, speed, shot: false }, null, plays ? 'curto' : 'passe');
}

/** The mate who is free and far forward; in the reduced formats it can be the keeper. */
function bestMate(m: Match, taker: PlayerRecord): PlayerRecord | null {
  const mates = m.players.filter((q) => q.active && q.team === taker.team && q !== taker);
  const free = mates.filter((q) => inOutfield(q) && !q.transit);
  return highest(free, (q) => passValue(m, taker, q)) ?? mates[0] ?? null;
}

function passValue(m: Match, taker: PlayerRecord, q: PlayerRecord): number {
  const advance = (q.x - taker.x) * dir(m, taker.team);
  let space = 6;
  for (const r of m.players) {
    if (r.active && r.team !== q.team && !r.keeper) space = Math.min(space, dist(q, r));
  }
  return advance * 0.35 - dist(q, taker) * 0.08 + space * 0.8;
}

/** With nobody to pass to he plays the ball far forward. */
function clear(m: Match, taker: PlayerRecord): boolean {
  const aim = inside(taker.x + dir(m, taker.team) * 24, (taker.y + CY) / 2, 2);
  return fkRunUp(m, taker, { ...aim, speed: PASS_MAX, shot: false }, null, 'afasta');
}
