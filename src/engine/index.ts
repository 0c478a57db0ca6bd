export { NimbraEngine } from './nimbraEngine.ts';
export type * from './readout/matchView.ts';
export type * from './readout/stats.ts';
export type { ReplayDescriptor } from './replay.ts';
export * as NimbraScenes from './scenes/index.ts';
export type { EngineSnapshot } from './snapshot.ts';
export { zoneHome } from './squad/homes.ts';
export {
  ATK_OK,
  DEF_OK,
  MARK_ROLES,
  STYLE_OK,
  ZONE_IDS,
} from './squad/tacticsWords.ts';
export type * from './state/index.ts';
export {
  ASSIST_MODES,
  DICE_FACES,
  emptyStats,
  FIELD,
  OUTCOME_STAGES,
  other,
  PARAMS,
  PHASE_BOUNDARIES,
  SECRET_CARD_TYPES,
  STEP,
} from './state/index.ts';
export { VelboEngine } from './velbo/velboEngine.ts';
