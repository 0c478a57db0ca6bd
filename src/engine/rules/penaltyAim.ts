import { A } from '../squad/attributes.ts';
import { activeKeeper } from '../squad/goalkeepers.ts';
import {
  CY,
  faixa,
  type Match,
  netX,
  other,
  PARAMS,
  type PlayerRecord,
  type Point,
  random,
} from '../state/index.ts';

const { SHOT_MIN, SHOT_RANGE, PEN_AIM_MAX } = PARAMS;

/** The corner away from the keeper; the better the taker, the less he strays to the middle. */
export function penaltyAim(m: Match, taker: PlayerRecord): Point & { speed: number } {
  const { ATTR_PEN_LO, ATTR_PEN_HI } = m.generation.params;
  const skill = A(taker, 'penalti');
  const keeper = activeKeeper(m, other(taker.team));
  const side = keeper && keeper.y < CY ? 1 : -1;
  const spread = faixa(skill, ATTR_PEN_LO, ATTR_PEN_HI);
  const offset = PEN_AIM_MAX - random(m) * spread;
  const speed = SHOT_MIN + (0.66 + 0.08 * skill) * SHOT_RANGE + random(m) * 3;
  return { x: netX(m, taker.team), y: CY + side * offset, speed };
}
