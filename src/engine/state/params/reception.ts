/** Who goes for the ball, and how a pass finds its receiver. Metres and seconds. */
export const reception = {
  /** Highest ball base for foot and chest, head, and chest control. */
  TOUCH_Z: 1.0,
  HEAD_Z: 2.3,
  CHEST_Z: 1.55,
  /** An outfield athlete's reach. */
  REACH: 0.9,

  /** A claim is held at least this long against a faster mate. */
  CLAIM_COMMIT: 0.5,
  /** How much faster a mate must be to take over: seconds, and share of his time. */
  CLAIM_MARGIN_T: 0.25,
  CLAIM_MARGIN_F: 0.2,
  /** A mate this close in time and place takes over at once. */
  CLAIM_LOCK_T: 0.35,
  CLAIM_LOCK_R: 1.3,
  /** How far ahead the ball's path is read. */
  INTERCEPT_HORIZON: 3,

  /** A mate nearer than this to the aim is the pass's receiver. */
  PASS_TO_R: 7,
  PASS_HORIZON: 4,
  /** Period in which the meeting point is read anew. */
  PASS_RP_EVERY: 0.1,
  PASS_GIVEUP: 6,

  /** Distance within which an athlete heads the ball, and jumps for it. */
  HEAD_REACH: 0.6,
  HEAD_DUEL: 1.1,
  /** Distances from a goal line: a header goes at goal, a header clears. */
  HEAD_SHOT: 11,
  HEAD_CLEAR: 14,
};
