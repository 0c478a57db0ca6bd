/** How outfield athletes run, arrive and keep out of each other's way. Metres and seconds. */
export const running = {
  /** Running speed at an average pace, and what pace adds or takes. */
  RUN: 6.06,
  RUN_SKILL: 2.3,
  /** Speed of a burst. */
  DASH: 9.2,

  /** Acceleration from rest, and its spread by pace and physique. */
  KIN_ACC: 8.2,
  KIN_ACC_SKILL: 1.6,
  /** Speed at which acceleration has faded to its floor. */
  KIN_VMAX: 10.2,
  KIN_DEC: 9.5,
  KIN_DEC_SKILL: 1.5,
  /** Lateral grip in a turn. */
  KIN_LAT: 10.5,
  KIN_LAT_SKILL: 2.0,
  /** Below this speed a turn gets no sharper. */
  KIN_PIVOT: 1.0,
  /** Factors of acceleration and grip during a burst. */
  KIN_DASH_ACC: 1.9,
  KIN_DASH_LAT: 1.5,
  /** Braking on arrival: in the play, and when holding a zone. */
  KIN_ARRIVE: 8.5,
  KIN_ARRIVE_SHAPE: 4.0,

  /** Look-ahead and half-width of the corridor an athlete keeps free. */
  AVOID_AHEAD: 1.6,
  AVOID_SIDE: 0.75,
  /** Smallest distance between two bodies, and in a contest for the ball. */
  BODY_SPACE: 0.6,
  BODY_CONTACT: 0.45,
};
