/** Substitutions, fitness, injuries, rotation, mentality. Seconds are real unless they say otherwise. */
export const squad = {
  /** Own and rival possession that counts as stable. */
  SUB_POSS_STABLE: 1.2,
  SUB_OPP_STABLE: 0.35,
  /** A ball nearer the own goal keeps the keeper on, m. */
  SUB_SAFE_DIST: 22,
  /** How long a rival possession is remembered. */
  THREAT_MEMORY: 2.5,
  /** Distance of a substitution zone from the halfway line, m. */
  SUB_ZONE_X: 3,
  /** A keeper nearer his line than this is simply back in goal, m. */
  SUB_ABORT_DIST: 14,
  /** Speeds: off the pitch, walking off, hurrying. */
  SUB_WALK: 1.6,
  SUB_JOG: 4.4,
  SUB_RUN: 6.2,
  /** First substitution, regulation seconds. */
  SUB_MIN_CLOCK: 300,
  SUB_WAIT_MAX: 20,

  /** Running speed: readiness, wear, floor. */
  PREP_RITMO_PRONT: 0.05,
  PREP_RITMO_DESG: 0.1,
  PREP_RITMO_MIN: 0.88,
  /** Execution error: wear widens it, readiness narrows it. */
  PREP_EXEC_DESG: 0.16,
  PREP_EXEC_PRONT: 0.07,
  /** Recovery of efforts: condition, fatigue. */
  PREP_RECUP_COND: 0.12,
  PREP_RECUP_FAD: 0.15,
  /** A keeper's dive. */
  PREP_GK_ALCANCE: 0.05,
  /** Regulation seconds to full fatigue; what low condition adds; a keeper's share. */
  PREP_FADIGA_SEG: 2600,
  PREP_FADIGA_COND: 0.75,
  PREP_FADIGA_GOL: 0.35,

  /** Injuries: hazard per regulation second, and its factors. */
  LESAO: Object.freeze({
    TAXA: 1 / 88000,
    FADIGA: 1.9,
    CONDICAO: 1.1,
    GOLEIRO: 0.45,
    /** Share of the hazard that full physique removes. */
    FISICO: 0.22,
    RETORNO: 1.4,
  }),

  /** Default period in regulation minutes; largest skill deficit; time to answer a request. */
  ROTATION_MINUTES: 12,
  ROTATION_SKILL_GAP: 0.2,
  ROTATION_DECISAO: 4,

  /** Regulation seconds between changes; factors of the finishing range. */
  MENTALIDADE_COOLDOWN: 60,
  MENTALIDADE_OFENSIVA: 1.1,
  MENTALIDADE_DEFENSIVA: 0.9,
};
