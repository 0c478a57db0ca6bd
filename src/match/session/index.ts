/** Builds matches, deals their cards, and takes the decisions that nobody asks a person for. */
export { autoDecisions, selectionIds, stepReal } from './autoDecisions.ts';
export { type AthleteCondition, type ClubCondition, teamSpecFromRoster } from './rosterInput.ts';
export { drawRandom, SECRET_DECK } from './secretCards.ts';
export {
  buildConfig,
  create,
  DEFAULT_SEED,
  type MatchConfig,
  type MatchOptions,
  type SessionMode,
  TEAM_IDS,
  type VelboCareerInfo,
} from './sessionConfig.ts';
