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

/* How far kicks miss what they are aimed at. Each takes one draw, but for a shot's height. */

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

const lackOf = (p: PlayerRecord): number => 1 - A(p, 'chute');

/**
 * Widths, m, over which shots scatter along the goal line, by who takes them. Somebody who runs with
 * the ball is also disturbed by a rival's `pressure`, 0 to 1.
 */
const WIDTHS = {
  runner: (p: PlayerRecord, pressure: number) =>
    PARAMS.AI_SHOT_SPREAD +
    lackOf(p) * PARAMS.ATTR_SHOT_SPREAD_GAIN +
    PARAMS.PRESSAO_DISPERSAO * pressure,
  /** He shoots before he thinks. */
  prompt: (p: PlayerRecord) => 0.45 + lackOf(p) * 0.9,
  header: () => 1.2,
  /** He tries it from his own goal. */
  keeper: (p: PlayerRecord) => PARAMS.AI_SHOT_SPREAD + lackOf(p) * 2.2,
};

/** How far a shot goes past its aim along the goal line, m. */
export const sideError = (
  m: Match,
  p: PlayerRecord,
  who: keyof typeof WIDTHS,
  pressure = 0,
): number => (random(m) - 0.5) * WIDTHS[who](p, pressure);

/** How far it goes over its aim or under it, m; `noise`, 0 to 1, is the kick's own. */
export function heightError(p: PlayerRecord, noise: number, inTheAir: boolean): number {
  const spread = PARAMS.SHOT_Z_ERR + PARAMS.SHOT_Z_ERR_Q * lackOf(p);
  return (noise - 0.5) * 2 * spread * (inTheAir ? 1.8 : 1);
}
