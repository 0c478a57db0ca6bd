/* The draft of every season: `D` to the screens. */
export { isOverLimit as blocked13 } from '../athletes/matchDay.ts';
export { seasonGrowth } from './growth.ts';
export { makeOrder } from './order.ts';
export {
  type CurrentPick,
  complete,
  current,
  type DraftEnd,
  type DraftEvent,
  type PickEvent,
  pick,
  start,
  step,
} from './picks.ts';
export { potLabel, traitLabel } from './profile.ts';
export { promote, wantsWildcard } from './promotion.ts';
export { protect, suggest } from './protection.ts';
export { type RankedAthlete, ranking, tryoutBonus } from './ranking.ts';
export { RULES } from './rules.ts';
export { draftsOf, legal, missing, slotsOf } from './squads.ts';
export {
  block,
  type CurrentStage,
  type DraftBlock,
  draftDate,
  init,
  protectDate,
  skipSeason,
  stageNow,
} from './stages.ts';
export {
  type Candidate13,
  candidates13,
  releaseThirteenth,
  type Thirteenth,
  thirteenth,
} from './thirteenth.ts';
export { answerOffer, cpuOffer, type PickQuote, pickValue, tradeQuote, tradeUp } from './trades.ts';
