/** Free kicks, penalties and one-off kicks. Metres and seconds. */
export const setPieces = {
  /** Distance that opponents and the wall keep from the ball. */
  FK_DIST: 5.3,
  /** No wall beyond this distance or this angle (degrees) to the goal. */
  FK_WALL_MAX_DIST: 22,
  FK_WALL_MAX_ANG: 65,
  FK_WALL_GAP: 0.5,
  /** The end man stands this far inside the near post: past his shoulder a ball just fits. */
  FK_WALL_POST_IN: 0.9,
  /** A man of the wall: height, reach, jump, its duration and delay. */
  FK_WALL_H: 1.85,
  FK_WALL_BODY: 0.3,
  FK_WALL_JUMP: 0.35,
  FK_WALL_JUMP_T: 0.5,
  FK_WALL_REACT: 0.08,
  /** A wall man this near the shot's line screens the keeper for so long. */
  FK_SCREEN_R: 0.7,
  FK_SCREEN: 0.12,
  /** Everybody stands still after the whistle. */
  FK_STOP: 0.6,
  FK_WALK: 1.8,
  FK_JOG: 3.4,
  /** Shortest set-up with and without a wall, and the longest. */
  FK_MIN_SETUP: 2.4,
  FK_QUICK: 0.9,
  FK_SETUP_MAX: 7,
  /** The taker: step back, run, look; how long a person may wait. */
  FK_RUNUP: 1.4,
  FK_RUN: 3.6,
  FK_LOOK: 0.45,
  FK_HUMAN_WAIT: 8,
  /** The kick's record goes this long after it. */
  FK_RELEASE: 0.9,
  /** Distance of the short option. */
  FK_SHORT: 3,

  /** Start of the run-up: behind the ball and beside it. */
  PEN_RUNUP: 2.3,
  PEN_RUNUP_SIDE: 0.55,
  /** The taker's feet at the contact: behind the ball and beside it. */
  PEN_CONTACT: 0.45,
  PEN_CONTACT_SIDE: 0.2,
  PEN_RUN: 4.2,
  PEN_LOOK: 0.5,
  PEN_SETUP_MIN: 2.0,
  PEN_BALL_ROLL: 2.6,
  /** Farthest aim from the middle, and the speed of a person's. */
  PEN_AIM_MAX: 2.55,
  PEN_AIM_SPEED: 4.5,
  /** How far from there the computer's aim strays to the middle: worst and best taker. */
  ATTR_PEN_LO: 0.625,
  ATTR_PEN_HI: 0.275,

  /** Longest one-off kick, taken by the computer and by a person. */
  SETPIECE_IA_MAX: 6,
  SETPIECE_HUMANO_MAX: 30,
  /** The president's kick: before it, and the pause after a miss. */
  PRES_ENTRADA: 0.4,
  PRES_RESULTADO: 2.2,
};
