export { NimbraEngine } from './nimbraEngine.ts';
export type * from './readout/matchView.ts';
export type * from './readout/stats.ts';
export type { ReplayDescriptor } from './replay.ts';
export { SCENES, type SceneKey } from './scenes/definitions.ts';
export { type StagedScene, stageScene } from './scenes/stageScene.ts';
export type { EngineSnapshot } from './snapshot.ts';
export {
  ATTR_GOL,
  ATTR_LINHA,
  ATTR_MAX,
  ATTR_SCHEMA,
  attrsOf,
  hashAcaso,
  mediaAtributos,
  notaFromStats,
  roleScore,
} from './squad/attributes.ts';
export { zoneHome } from './squad/homes.ts';
export {
  ATK_OK,
  CARD_ANNOUNCE,
  CARD_TARGET_SIDE,
  DEF_OK,
  KEEPER_ATK,
  MARK_ROLES,
  SECRET_CARD_TYPES,
  STYLE_OK,
  ZONE_IDS,
} from './squad/tacticsWords.ts';
export type * from './state/index.ts';
export {
  DICE_FACES,
  emptyStats,
  FIELD,
  MATCHBALL_STAGES,
  PARAMS,
  PHASE_BOUNDARIES,
  SPECIALS_BLOCKED_STAGES,
  STEP,
} from './state/index.ts';
