/** How computer-run athletes read the goal and decide with the ball. Metres, seconds, degrees. */
export const deciding = {
  /** Samples across the goal mouth, and the margin inside each post. */
  CLEAR_SAMPLES: 25,
  CLEAR_EDGE: 0.35,
  /** Shot speed, keeper's reach and reaction that the reading assumes. */
  CLEAR_SHOT_V: 25,
  CLEAR_GK_BASE: 0.9,
  CLEAR_GK_REACAO: 0.12,
  /** Radius in which an opponent blocks a line, and the margin behind the shooter. */
  CLEAR_R_DEF: 0.85,
  CLEAR_BEHIND: 0.35,
  /** A clear opening: width, apparent angle, share of the mouth. */
  CLEAR_MIN: 2.6,
  CLEAR_ANG_MIN: 30,
  CLEAR_FRAC_MIN: 0.6,
  CLEAR_RANGE: 10,
  /** How much better a mate's chance must be, and what the pivot's instruction makes of it. */
  CLEAR_ASSIST: 1.4,
  ASSIST_PIVO: 0.85,
  /** Margin by which a keeper counts as passed. */
  CLEAR_PASSOU: 0.4,
  CLEAR_FORCE_RANGE: 6,
  /** How long a clear chance holds off a pass under pressure. */
  CLEAR_HOLD: 0.75,

  /** Danger zone: depth, half-width, side step, how much better a mate's chance must be. */
  ZONE_RANGE: 13,
  ZONE_WIDTH: 9,
  ZONE_CUT: 2,
  ZONE_PASS_EDGE: 1.3,
  /** Half-width of the lane that makes a one-on-one. */
  LANE_OPEN: 2.2,
  /** Lane ahead to carry into: length and half-width. */
  PROGRESS_LEN: 6,
  PROGRESS_LANE: 2.5,
  /** One-on-one: dribble a keeper this near; shoot from here on, if the goal fills this angle, °. */
  OVO_ROUND: 2.5,
  OVO_RANGE: 11,
  OVO_ANG: 12,

  AI_PRESSURE: 4.9,
  AI_SHOT_SURE: 6,
  AI_SHOT_CARRY: 0.95,
  AI_SHOT_SPREAD: 1.5,
  /** Spread of the aim that a missing attribute adds. */
  ATTR_SHOT_SPREAD_GAIN: 4.0,
  AI_PASS_CARRY: 0.55,
  AI_PASS_PRESSURE: 7.5,

  /** Pressure on a shot: closing speed, blocking distance, free share demanded, added spread. */
  PRESSAO_FECHANDO: 0.5,
  PRESSAO_BLOQUEIO: 1.6,
  PRESSAO_FRAC: 0.35,
  PRESSAO_DISPERSAO: 1.4,

  /** The shooting gates, nearest first: range, angle, free share, facing, time on the ball. */
  LINHA_PROF: 2.5,
  LINHA_LARG: 2.7,
  BOA_ALCANCE: 12.5,
  BOA_ANG: 21,
  BOA_FRAC: 0.42,
  BOA_FRENTE: 0.15,
  BOA_CARRY: 0.12,
  /** Other than 0, a rival in the line closes the gate. */
  BOA_VETO_BLOQUEIO: 0,
  MEDIA_ALCANCE: 12,
  MEDIA_ALCANCE_CHUTE: 3,
  MEDIA_ANG: 17,
  MEDIA_FRAC: 0.72,
  MEDIA_FRAC_PRESSAO: 0.72,
  MEDIA_FRENTE: 0.28,
  MEDIA_CARRY: 0.5,
  PERTO_FRAC: 0.2,
  PERTO_PRESSAO: 0.5,
  /** A reading this good keeps the ball instead of a pass under pressure. */
  INSISTE_PROF: 12,
  INSISTE_FRENTE: 0.5,
  INSISTE_FRAC: 0.45,

  /** Within this distance the goal can lie open; its range, half-width and keeper's distance. */
  ATAQUE_META: 10,
  OPEN_GOAL_RANGE: 12,
  OPEN_GOAL_WIDTH: 5,
  OPEN_GOAL_GK_COVER: 6,

  /** Factors of attacking and of closed formations. */
  TATICA_OFENSIVA: 1.15,
  TATICA_FECHADA: 0.85,
  /** Distance of the covering man from the ball. */
  COVER_DIST: 2.6,

  /** The shootout's duel: shooting range, commitment, way round, shot past him, open side, skill. */
  DUEL_EARLY: 13,
  DUEL_COMMIT: 4.6,
  DUEL_ROUND: 3.4,
  DUEL_OPEN: 2.2,
  DUEL_SKILL: 0.55,
};
