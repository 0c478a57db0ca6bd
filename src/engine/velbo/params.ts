import type { Generation } from '../state/index.ts';

/** What this generation has instead of today's constants. Any other constant is today's here too. */
export const REPLACED: Generation['params'] = {
  /** Penalties are struck from a stand, and the keeper waits at home. */
  PEN_RUNUP: 0,
  PEN_RUNUP_SIDE: 0,
  GK_PEN_DEPTH: 0.6,
  ATTR_PEN_LO: 1.25,
  ATTR_PEN_HI: 0.55,
  /** The president walks to the mark. */
  PRES_ENTRADA: 6,
  DICE_ROLL: 2.8,
};

/** What only the rules in this folder read. */
export const ADDED = {
  /** Seconds between two changes of keeper and outfielder. */
  GK_SWAP_COOLDOWN: 1.2,
  /** Seconds in which a dropped ball comes down. */
  DROP_TIME: 1.2,
  /** A ball is in the goal once its middle is so far behind the line. m */
  BALL_R: 0.28,
  /** Athletes nearer than this push each other away. m */
  SEPARATION: 1.7,
  /** How much farther an outfield athlete reaches for a shot. */
  BLOQUEIO_ALCANCE: 2.6,
  /** Weight of a carrier's dribbling and physique in a tackle, and of the tackler's edge. */
  ATTR_DUEL_DRIBLE: 0.58,
  ATTR_DUEL_FISICO: 0.42,
  ATTR_DUEL_GAIN: 0.9,
};
