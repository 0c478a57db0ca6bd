/** Passes and shots. Metres and seconds; speeds in m/s. */
export const kicking = {
  PASS: 14,
  PASS_MAX: 19,
  RESTART_KICK: 12,
  /** Slowest shot, and what a full charge adds. */
  SHOT_MIN: 21,
  SHOT_RANGE: 12,

  /** A farther ball makes a kick wait, at most KICK_QUEUE, until he reaches it. */
  KICK_QUEUE_REACH: 0.85,
  KICK_QUEUE: 0.8,
  /** Speed over the ball's when he runs to it. */
  KICK_CHASE: 2.5,
  /** At the contact the ball must be this near; the contact may wait this long for it. */
  KICK_REACH: 0.95,
  KICK_STRETCH: 0.12,

  /** Error of a shot's height, and what a missing attribute adds. */
  SHOT_Z_ERR: 0.12,
  SHOT_Z_ERR_Q: 0.42,
  /** An opponent this near the line of a pass blocks it. */
  LANE_R: 1.0,
  /** Shortest lofted pass, and shortest long ball. */
  LOFT_MIN: 7,
  LONG_BALL: 24,

  /** Sideways error at 28 m of an athlete without the attribute. */
  ATTR_SHOT_ERR: 1.6,
  ATTR_PASS_ERR: 4.0,
  /** Factor of a range by the attribute: worst and best. */
  ATTR_SHOT_RANGE_LO: 0.78,
  ATTR_SHOT_RANGE_HI: 1.22,
  ATTR_PASS_REACH_LO: 0.66,
  ATTR_PASS_REACH_HI: 1.3,
};
