/** The goalkeeper. Metres, seconds, radians; keys in _LO and _HI: factor at the worst and the best. */
export const keeper = {
  /** Running speed, and its factor. */
  GK: 5.4,
  ATTR_GK_SPEED_LO: 0.86,
  ATTR_GK_SPEED_HI: 1.14,
  /** Limits of side steps, backpedalling and diagonal retreat. */
  GK_SHUFFLE: 3.8,
  GK_BACKPEDAL: 3.0,
  GK_DIAG_RETREAT: 3.5,
  /** Acceleration: on his feet, on the ground, in a dive. */
  GK_ACC: 9,
  GK_DOWN_ACC: 40,
  GK_DIVE_ACC: 45,
  /** Share of his acceleration with which he brakes into his spot. */
  GK_ARRIVE: 0.8,
  /** Ball behind him: angle, speed, turn rate of the pivot. */
  GK_PIVOT_ANG: 1.75,
  GK_PIVOT_V: 0.7,
  GK_PIVOT_TURN: 14,
  /** Turn rates in play and facing a shot, and the dead band. */
  GK_TURN: 7,
  GK_TURN_SHOT: 22,
  GK_TURN_DEAD: 0.07,

  /** Distances off his line. */
  GK_HOME_DEPTH: 0.6,
  GK_DEPTH_MIN: 0.6,
  GK_DEPTH_MAX: 1.6,
  GK_DEPTH_FAR: 4.5,
  /** A lob's speed, and his way back before it. */
  GK_LOB: 16,
  GK_BACK: 4.5,
  /** Closing the angle: ball distances that call him out, largest advance, gap to the ball. */
  GK_OUT_RANGE: 13,
  GK_OUT_RANGE_1V1: 16,
  GK_OUT_MAX: 4.2,
  ATTR_GK_OUT_LO: 0.55,
  ATTR_GK_OUT_HI: 1.25,
  GK_OUT_KEEP: 0.35,
  /** Standing ready: ball distance, tolerances, ball at the carrier's foot. */
  GK_SET_RANGE: 18,
  GK_SET_TOL: 0.35,
  GK_SET_WINDUP_TOL: 0.45,
  GK_SET_FOOT: 0.55,

  /** One-on-one: range, lane widths, meeting point, its retreat, standoff, shooting zone. */
  GK_1V1_RANGE: 26,
  GK_1V1_WIDE: 7,
  GK_1V1_COVER: 3,
  GK_1V1_MAX: 11,
  GK_1V1_MEET: 14,
  GK_1V1_CONV: 0.55,
  GK_1V1_STANDOFF: 2.2,
  GK_1V1_SHOOT: 16,

  /** Loose balls: farthest, near zone, time margins (near, in the area, outside), hysteresis. */
  GK_SWEEP_FAR: 15,
  GK_SWEEP_DEPTH: 7,
  GK_SWEEP_MARGIN: 0.15,
  GK_SWEEP_IN_MARGIN: 0.25,
  GK_SWEEP_OUT_MARGIN: 0.4,
  GK_SWEEP_HYST: 0.2,
  /** Crosses: lowest height, deepest point. */
  GK_CROSS_Z: 0.4,
  GK_CROSS_DEPTH: 6.5,
  /** A clean lead over the first attacker, which no rule reads: he comes without one too, to punch. */
  GK_CROSS_MARGIN: 0.12,

  /** Reaction to a shot: weight of the attribute, seconds per m/s of running, factor when set. */
  ATTR_REACT_GAIN: 1.0,
  GK_MOVE_REACT: 0.03,
  GK_SET_REACT: 0.8,
  /** Reading a shot: margin outside the posts, hysteresis, spare time for side steps. */
  GK_WIDE_MARGIN: 0.35,
  GK_READ_HYST: 0.15,
  GK_STEP_MARGIN: 0.02,

  /** Dive: flight speed, take-off, arm, shortest and longest time to the peak, reflex. */
  GK_DIVE_V: 4.6,
  ATTR_GK_DIVE_LO: 0.78,
  ATTR_GK_DIVE_HI: 1.22,
  GK_DIVE_TO: 0.08,
  GK_HAND_T: 0.07,
  GK_DIVE_MIN: 0.24,
  GK_DIVE_MAX_T: 0.46,
  GK_REFLEX_T: 0.12,
  /** Reach that attackers expect a dive to gain, m/s. */
  GK_DIVE: 9.5,
  /** After it: slide, time on the ground, of which getting up. */
  GK_LAND: 0.22,
  GK_DOWN: 0.95,
  GK_GETUP: 0.6,
  /** Heights that part low, middle and high dives. */
  GK_LOW_Z: 0.45,
  GK_HIGH_Z: 1.35,
  /** Distance of the ball from the diving body's line that makes contact. */
  GK_GLOVE: 0.34,
  /** Save with the standing body: radius and duration. */
  GK_BLOCK_R: 0.62,
  GK_BLOCK_T: 0.45,

  /** Reach: height, hands, its factor, standing arms, body alone. */
  GK_TOUCH_Z: 2.35,
  GK_REACH: 1.15,
  ATTR_GK_REACH_LO: 0.72,
  ATTR_GK_REACH_HI: 1.28,
  GK_STAND_R: 0.85,
  GK_CORPO: 0.55,
  /** A fast shot is met only in the plane of his body. */
  GK_PLANE: 0.35,
  /** A faster shot is saved, not received. */
  SAVE_SPEED: 8,
  /** Catch: fastest shot, distance of the hand from its line, highest ball. */
  GK_CATCH_SPEED: 24,
  GK_CATCH_R: 0.6,
  GK_CATCH_Z: 1.9,
  /** An opponent this near a high ball makes him punch it. */
  GK_PUNCH_CONTEST: 1.3,
  GK_PUNCH_SPEED: 11,

  /** With the ball: height in his hands, gathering, holding, clearance speed, shooting range. */
  GK_HANDS_Z: 1.0,
  GK_GATHER: 0.35,
  ATTR_GK_HOLD: 0.4,
  GK_CLEAR: 15,
  ATTR_GK_SHOOT_RANGE: 26,

  /** Against a taker who runs at him: speed, and where he stands between goal (0) and ball (1). */
  GK_SHOOTOUT: 5.6,
  GK_SO_SHARE: 0.47,
  /** He goes for a ball that is this near: least and most. */
  GK_RUSH_MIN: 2,
  GK_RUSH_MAX: 7,
  /** Then he aims ahead of it, seconds per metre, and dives with the shot: slowest reaction. */
  GK_RUSH_LEAD: 0.055,
  GK_RUSH_REACT: 0.08,
  /** Penalty: distance from the line, side step, its period and speed. */
  GK_PEN_DEPTH: 0.15,
  GK_PEN_SWAY: 0.15,
  GK_PEN_STEP_T: 1.3,
  GK_PEN_STEP_V: 1.0,
};
