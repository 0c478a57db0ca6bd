/** Tackles, pokes, blocks and fouls. Metres, seconds, radians. */
export const duels = {
  /** Reach of a slide, and the speed from which a defender slides. */
  SLIDE_REACH: 0.98,
  SLIDE_SPEED: 4.5,
  SLIDE_TIME: 0.95,
  /** Largest angle between two runs for a shoulder charge, and its shove in m/s. */
  SHOULDER_ANGLE: 0.6,
  SHOULDER_PUSH: 1.6,
  TACKLE_TOUCH_COOL: 0.35,
  /** A poke needs the ball this far from its carrier and this near the poker. */
  POKE_GAP: 0.55,
  POKE_REACH: 0.62,

  /** Farthest defender from the shot's line who reads it, and nearest to the ball. */
  BLOCK_READ: 2.4,
  BLOCK_MIN_ALONG: 0.8,
  BLOCK_REACT: 0.12,
  /** Farther from the line he slides. */
  BLOCK_SLIDE_FROM: 1.3,
  BLOCK_RECOVER: 0.35,
  BLOCK_SLIDE_DOWN: 0.8,
  BLOCK_ACC: 25,
  BLOCK_LUNGE_V: 3.5,
  BLOCK_SLIDE_V: 5.0,
  /** Reach of a leg and of a slide. */
  BLOCK_LEG: 1.15,
  BLOCK_SLIDE: 1.6,
  /** A faster shot is blocked, not received. */
  BLOCK_SPEED: 19,

  /** Chance of a foul when the tackle lost or won the ball, and what adds to it. */
  FOUL_LOST: 0.11,
  FOUL_WON: 0.03,
  FOUL_COMMITTED: 0.16,
  FOUL_BEHIND: 0.14,
  FOUL_SKILL: 0.2,
  FOUL_RECKLESS_SPEED: 6.6,
  FOUL_YELLOW_SHARE: 0.25,
  FOUL_RED_SHARE: 0.08,
};
