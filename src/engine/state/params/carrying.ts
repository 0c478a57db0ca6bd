/** First touch, carry and dribble. Metres, seconds, radians; keys in _V count per m/s of speed. */
export const carrying = {
  /** Distance of the ball in front of its carrier at a restart. */
  CARRY: 0.95,

  /** Share of the ball's speed that a first touch absorbs, and its spread by technique. */
  TOUCH_ABSORB: 0.86,
  TOUCH_ABSORB_SKILL: 0.2,
  /** Absorption lost per m/s of a hard ball, and per metre of height. */
  TOUCH_FORCE: 0.012,
  TOUCH_HIGH: 0.06,
  /** Pause after a first touch before the next one. */
  TOUCH_SETTLE: 0.27,
  /** Largest error of direction of the worst first touch. */
  TOUCH_ERR: 0.5,
  /** Time in which the first touch brings the ball to its point. */
  TOUCH_HORIZON: 0.34,
  /** A higher ball is in the air: no carry touch. */
  TOUCH_AIR: 0.25,

  /** Reach of the foot; "manual" is the athlete whom the person moves. */
  TOUCH_REACH: 0.75,
  TOUCH_REACH_MANUAL: 1.0,
  /** How far behind him the person's athlete still touches the ball. */
  TOUCH_BACK_MANUAL: 0.6,
  /** Time between touches, by speed, and with an opponent close. */
  TOUCH_EVERY: 0.34,
  TOUCH_EVERY_V: 0.05,
  TOUCH_EVERY_MAX: 0.74,
  TOUCH_TIGHT: 0.32,
  /** How far ahead of the foot a touch puts the ball. */
  TOUCH_LEAD: 0.26,
  TOUCH_LEAD_V: 0.035,
  TOUCH_LEAD_MAX: 0.58,
  /** Largest turn of one touch. */
  TOUCH_TURN: 0.9,
  TOUCH_TURN_MANUAL: 2.4,

  /** How far a measured touch lets the ball run, and what brakes it beyond. */
  CARRY_HOLD: 1.2,
  CARRY_HOLD_V: 0.05,
  CARRY_BRAKE: 8,
  /** A carried ball dies this far from a line. */
  CARRY_LINE: 0.3,
  /** The person's athlete goes back for a ball left farther behind. */
  CARRY_CHASE_MANUAL: 1.1,
  /** Beyond this gap the carrier has lost the ball. */
  HEAVY_TOUCH: 2.4,
  HEAVY_TOUCH_V: 0.08,

  /** Cosine above which a rival counts as in front. */
  DRIBBLE_FRONT: 0.5,
  /** A sharper turn is a cut. */
  DRIBBLE_CUT: 0.75,
  /** A rival in front nearer than this draws a stepover (below DRIBBLE_SLOW), a feint. */
  DRIBBLE_STEPOVER: 2.2,
  DRIBBLE_SLOW: 3.5,
  DRIBBLE_NEAR: 3.0,
  /** Chance of a bad touch: scale, what skill is taken from, marking distance, factor when free. */
  DRIBBLE_ERR: 0.2,
  DRIBBLE_ERR_SKILL: 1.25,
  DRIBBLE_ERR_NEAR: 2.5,
  DRIBBLE_ERR_FREE: 0,
  /** A bad touch: how long it waits, its largest turn, added speed, ball lock, carrier's pause. */
  DRIBBLE_ERR_WINDOW: 0.7,
  DRIBBLE_ERR_ANG: 0.35,
  DRIBBLE_ERR_KICK: 4.5,
  DRIBBLE_ERR_LOCK: 0.3,
  DRIBBLE_ERR_COOL: 0.45,
};
