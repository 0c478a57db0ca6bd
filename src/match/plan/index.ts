/** How a club plays: pure edits of its game plan, and the words that the screens offer. */
export { engineSpec } from './engineSpec.ts';
export { cpuFormation, FORMATIONS, type Formation, formation } from './formations.ts';
export type {
  GamePlan,
  Lineup,
  PhaseFormatPack,
  PlanDraft,
  PlanInstruction,
} from './gamePlan.ts';
export { normalize } from './normalize.ts';
export {
  activatePhaseFormats,
  phaseCount,
  phaseFormat,
  setPhaseKeeper,
  setPhasePlayer,
  setPhaseSlot,
  setPhaseZone,
} from './phaseFormats.ts';
export {
  defaultPlan,
  moveEscalation,
  setFormation,
  setInstr,
  setStyle,
  setZone,
  swapStarter,
} from './plan.ts';
export {
  buildLineup,
  byName,
  isMissing,
  outfield,
  rosterOf,
  type SquadPlayer,
  type Starter,
  starters,
} from './squad.ts';
export { load, read, save } from './store.ts';
export {
  ATK,
  DEF,
  DIALS,
  FORMAT_SIZES,
  MARK,
  MENT,
  type Option,
  type PlanStyle,
  POS_LABEL,
  PRESETS,
  STYLE_IDENTITY,
} from './tables.ts';
