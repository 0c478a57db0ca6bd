/** The athlete whom a person moves, his aim assist, and the difficulty. Metres, seconds, radians. */
export const human = {
  RUN_MANUAL_BONUS: 1.0,

  /** Chosen gestures: angle and time of a cut; a feint's pretence and whole; pause after either. */
  SKILL_CUT_ANGLE: 1.3,
  SKILL_CUT_TIME: 0.35,
  SKILL_FEINT_FAKE: 0.22,
  SKILL_FEINT_TIME: 0.8,
  SKILL_COOL: 1.1,
  /** A chosen slide: lunge and pause. */
  SLIDE_LUNGE: 0.32,
  SLIDE_COOL: 1.7,
  /** How long a called mate presses. */
  PRESS_CALL: 3,

  /** Pass without assist: length, cone (cosine), radius of the receiver. */
  PASS_MANUAL_LEN: 11,
  PASS_MANUAL_CONE: 0.87,
  PASS_MANUAL_TAKE: 7,
  /** Pass with full assist: cost of a blocked lane, weight of the stick, lead in seconds. */
  PASS_AUTO_LANE: 8,
  PASS_AUTO_INPUT: 3,
  PASS_AUTO_LEAD: 0.35,
  /** Shot: least forward component; distance from the post. */
  SHOT_MANUAL_MIN: 0.2,
  SHOT_SEMI_POST: 0.6,

  /** For the computer's club: factor of its attributes, and of its time to decide. */
  DIFFICULTY: Object.freeze({
    'muito-facil': { attr: 0.8, think: 1.5 },
    facil: { attr: 0.9, think: 1.25 },
    medio: { attr: 1, think: 1 },
    dificil: { attr: 1.08, think: 0.85 },
    'muito-dificil': { attr: 1.16, think: 0.7 },
  }),
};
