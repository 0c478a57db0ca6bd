/*
 * Best taken whole, since its members have short names:
 * import * as Competition from '#competition';
 */
export { boardGoal, careerAfterMatch, dismissalOffers, placeVerdict } from './career/board.ts';
export {
  type BoardGoal,
  type Campaign,
  type CareerV1State,
  campaign,
  type DevelopmentLine,
  type HistoryEntry,
} from './career/campaign.ts';
export {
  type CareerOptions,
  careerAcceptOffer,
  careerCloseEdition,
  newCareer,
} from './career/career.ts';
export { applyDevelopment, develop, developSeason } from './career/development.ts';
export { type CupOptions, cupTables, newCup } from './cup.ts';
export { advance, type Batch, currentBatch, userFixture } from './edition.ts';
export {
  allFixtures,
  findFixture,
  involves,
  isPlayed,
  isPlayoff,
  loserOf,
  opponentIn,
  winnerOf,
} from './fixtures.ts';
export { FALLBACK, FORMATIONS, type FormationId, formationOf } from './formations.ts';
export { type GoalKind, goalNote, UNCREDITED } from './goals.ts';
export { leagueFinalOrder, leagueTable, newLeague } from './league.ts';
export {
  FEWEST_GOALS,
  type Lineup,
  type LineupEntry,
  lineup,
  type PlannedLineup,
  strength,
  type TeamStrength,
  teamRating,
} from './lineup.ts';
export type * from './matchResult.ts';
export type { EditionOptions } from './newEdition.ts';
export { type QuickMatchOptions, quickMatch } from './quickMatch.ts';
export { placement, placementLabel, playsOn, type ScorerTotal, scorers } from './ranking.ts';
export { type PlayerRating, type RatingTable, ratings } from './ratings.ts';
export type {
  CupEdition,
  Edition,
  Fixture,
  FixtureResult,
  LeagueEdition,
  PlayoffStage,
} from './records.ts';
export { type BatchOptions, isFromArena, record, simulateBatch } from './results.ts';
export { RULES } from './rules.ts';
export { roundRobin } from './schedule.ts';
export { type StandingRow, type TableOptions, table } from './standings.ts';
export { clear, isOvertaken, isStored, load, save, storedEdition } from './store.ts';
