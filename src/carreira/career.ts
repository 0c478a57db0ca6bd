/* Everything that a career can be asked or told. Taken whole, this is what screens know as Carreira. */
export * as AM from './ambience/index.ts';
export { setCaptain, teamTalk } from './ambience/index.ts';
export * as A from './athletes/index.ts';
export { arenaCareer, moraleLabel, payroll } from './athletes/index.ts';
export { addDays, diffDays, fmtDate, fmtShort, weekday } from './base/index.ts';
export {
  batchDate,
  fixtureDate,
  matchDays,
  needsPreseason,
  nextUserMatch,
  renewalDate,
} from './core/calendar.ts';
export { CONFIG } from './core/config.ts';
export { show, shown } from './core/journals.ts';
export { rankRatings } from './core/matchRatings.ts';
export {
  type ClubStanding,
  coachOf,
  form,
  reputation,
  seasonMoney,
  standing,
  teamName,
} from './core/readings.ts';
export { advance } from './days/advance.ts';
export { advanceDay } from './days/advanceDay.ts';
export { acceptOffer } from './days/board/jobOffers.ts';
export {
  draft13,
  draftAnswer,
  draftPick,
  draftProtect,
  draftStep,
  draftTrade,
  promoteDraft,
} from './days/bridges/draft.ts';
export { releaseInWindow, sell } from './days/bridges/market.ts';
export { tryoutArena, tryoutPlay, tryoutWatchData } from './days/bridges/tryout.ts';
export { dataOf, matchData } from './days/clubsToday.ts';
export { answer } from './days/inbox/answer.ts';
export { openDecisions, pendingDecisions } from './days/inbox/decisions.ts';
export { minutesCheck } from './days/inbox/minutes.ts';
export { DEFS } from './days/inbox/scenes.ts';
export { type NextStop, nextStop } from './days/nextStop.ts';
export {
  PRETALK,
  preTalk,
  preTalkDone,
  preTalkPreview,
  preTalkStar,
  type Reaction,
} from './days/round/preTalk.ts';
export { simulateOpenBatch } from './days/round/simulateOpenBatch.ts';
export { afterUserMatch } from './days/round/userMatch.ts';
export { seasonAwards } from './days/season/awards.ts';
export * as D from './draft/index.ts';
export * as HI from './history/index.ts';
export { history } from './history/overview.ts';
export * as M from './market/index.ts';
export * as N from './news/index.ts';
export { type CreateOptions, create, migrate } from './saves/creation.ts';
export { isCareer } from './saves/savedCareer.ts';
export {
  clear,
  copySave,
  deleteSave,
  isOvertaken,
  KEY,
  load,
  save,
  saveSlots,
} from './saves/saves.ts';
export type { SaveSlot } from './saves/slotIndex.ts';
export * as T from './training/index.ts';
export * as TR from './tryout/index.ts';
