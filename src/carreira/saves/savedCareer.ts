import * as v from 'valibot';
import { campaign, storedEdition } from '#competition';
import { yearOf } from '../base/index.ts';
import type { CareerState } from '../state/index.ts';
import { athlete, club, clubRecord, freeAgent } from './shapes/athletes.ts';
import { count, day, mapOf, numbers, text } from './shapes/basics.ts';
import { ambience, matchPlan, training } from './shapes/club.ts';
import { draft, tryout } from './shapes/draft.ts';
import { announcement, ledgerEntry, message, story } from './shapes/journals.ts';
import { market } from './shapes/market.ts';
import { archived, awards, lastMatch } from './shapes/past.ts';

/** What careers of earlier versions may lack; `repair` adds it. */
const added = {
  ath: v.optional(mapOf(athlete)),
  chem: v.optional(mapOf(numbers)),
  free: v.optional(v.array(freeAgent)),
  trn: v.optional(training),
  market: v.optional(market),
  draft: v.optional(draft),
  tryout: v.nullish(tryout),
  amb: v.optional(ambience),
  archive: v.optional(v.array(archived)),
  awards: v.optional(v.array(awards)),
  show: v.optional(v.array(announcement)),
};

/** All that rules and screens rely on. */
export const savedCareer = v.object({
  ...campaign.entries,
  ...added,
  v: v.literal(2),
  coach: v.object({ name: text }),
  world: v.object({ teams: v.pipe(v.array(club), v.length(10)) }),
  compStart: day,
  date: day,
  rested: v.nullish(day),
  comp: storedEdition,
  clubs: mapOf(clubRecord),
  presidents: mapOf(v.nullable(text)),
  inbox: v.array(message),
  news: v.array(story),
  ledger: v.array(ledgerEntry),
  seq: count,
  newsSeen: v.optional(count),
  processed: mapOf(v.union([v.literal(true), text])),
  preDone: v.optional(mapOf(v.literal(true))),
  created: v.nullish(text),
  lastMatch: v.nullish(lastMatch),
  lastEdition: v.nullish(campaign.entries.history.item),
  saveId: v.optional(text),
  saveName: v.optional(text),
  matchPlan: v.nullish(matchPlan),
});

/** Its clubs, its edition and its calendar are those of one season. */
function holdsTogether({
  world,
  clubs,
  user,
  season,
  comp,
  date,
  compStart,
}: CareerState): boolean {
  const known = world.teams.map(({ abbr }) => abbr);
  const years = [yearOf(season) - 1, yearOf(season)];
  return (
    known.every((abbr) => Object.hasOwn(clubs, abbr)) &&
    comp.teams.every((abbr) => known.includes(abbr)) &&
    comp.teams.includes(user) &&
    comp.user === user &&
    comp.season === season &&
    [date, compStart].every((day) => years.includes(Number(day.slice(0, 4))))
  );
}

/** Whether a career can be played on. */
export const isCareer = (content: unknown): content is CareerState =>
  v.is(savedCareer, content) && holdsTogether(content as CareerState);
