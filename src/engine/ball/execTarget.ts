import { A } from '../squad/attributes.ts';
import { execDe } from '../squad/preparation.ts';
import {
  length,
  type Match,
  PARAMS,
  type PlayerRecord,
  type Point,
  random,
} from '../state/index.ts';

/** Kicks longer than this, in metres, go no farther astray. */
const FULL_ERROR_AT = 28;

/** The worst athlete's error, in metres. */
const WORST = { chute: PARAMS.ATTR_SHOT_ERR, passe: PARAMS.ATTR_PASS_ERR };

/** The aim of a shot or a pass as his execution lets it turn out. */
export function execTarget(
  m: Match,
  p: PlayerRecord,
  x: number,
  y: number,
  field: 'chute' | 'passe',
): Point {
  const dx = x - p.x;
  const dy = y - p.y;
  const d = length(dx, dy) || 1;
  const lack = (1 - A(p, field)) * execDe(m, p);
  const astray =
    ((random(m) - 0.5) * 2 * lack * WORST[field] * Math.min(d, FULL_ERROR_AT)) / FULL_ERROR_AT;
  return { x: x - (astray * dy) / d, y: y + (astray * dx) / d };
}

/** Width, m, over which the shots of one who runs with the ball scatter. */
export const scatter = (p: PlayerRecord): number =>
  PARAMS.AI_SHOT_SPREAD + (1 - A(p, 'chute')) * PARAMS.ATTR_SHOT_SPREAD_GAIN;
