import { A } from '../squad/attributes.ts';
import { dist, faixa, inOutfield, PARAMS, type PlayerRecord } from '../state/index.ts';

/** Mates to pass to; one who is walking off would not touch the ball. */
export const matesOf = (p: PlayerRecord, active: PlayerRecord[]): PlayerRecord[] =>
  active.filter((q) => q.team === p.team && q !== p && inOutfield(q));

/** How far an athlete passes with any use. */
export const usefulReach = (p: PlayerRecord): number =>
  PARAMS.PASS_MAX * faixa(A(p, 'passe'), PARAMS.ATTR_PASS_REACH_LO, PARAMS.ATTR_PASS_REACH_HI);

/** Distance from `q` to the nearest opponent, his keeper included. */
export function spaceAround(q: PlayerRecord, active: PlayerRecord[]): number {
  let least = Infinity;
  for (const o of active) if (o.team !== q.team) least = Math.min(least, dist(q, o));
  return least;
}
