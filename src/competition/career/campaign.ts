import * as v from 'valibot';
import { edition, names, season, seed } from '../records.ts';

const boardGoal = v.object({
  season: v.number(),
  kind: v.string(),
  text: v.string(),
  /** The worst League place that meets it. */
  max: v.number(),
});
export type BoardGoal = v.InferOutput<typeof boardGoal>;

const developmentLine = v.object({
  name: v.string(),
  pos: v.picklist(['GOL', 'ZAG', 'MEI', 'ATA']),
  /** In this season, and in all. */
  delta: v.number(),
  total: v.number(),
});
export type DevelopmentLine = v.InferOutput<typeof developmentLine>;

const competition = v.picklist(['Liga', 'Tolvar Cup']);

const historyEntry = v.object({
  season: v.number(),
  comp: competition,
  /** The user's club of that time. */
  club: v.string(),
  place: v.number(),
  label: v.string(),
  champion: v.nullable(v.string()),
  /** The board's goal for a League and whether the place met it. */
  goal: v.optional(v.nullable(v.string())),
  met: v.optional(v.nullable(v.boolean())),
  /** Of the user's athletes, when this edition ended the season. */
  development: v.optional(v.array(developmentLine)),
});
export type HistoryEntry = v.InferOutput<typeof historyEntry>;

/** By athlete key. */
const byAthlete = v.record(v.string(), v.number());

export const campaign = v.object({
  id: v.string(),
  seed,
  /** The club that the user coaches. */
  user: v.string(),
  season,
  phase: v.picklist(['league', 'cup', 'fired']),
  comp: edition,
  /** Patience from 0 to 100. */
  board: v.object({ patience: v.number(), goal: v.nullable(boardGoal) }),
  /** Closed editions, oldest first. */
  history: v.array(historyEntry),
  trophies: v.array(v.object({ season: v.number(), comp: competition, club: v.string() })),
  /** The coach's own, over all his clubs. */
  record: v.object({ games: v.number(), wins: v.number() }),
  /** What every athlete has gained or lost since the register, in points of 0 to 20. */
  dev: byAthlete,
  /** Dismissed and without a club yet. */
  fired: v.boolean(),
  /** `order` is that of the regular phase. */
  lastLeague: v.nullable(v.object({ champion: v.string(), runnerUp: v.string(), order: names })),
  /** Clubs that want the dismissed coach. */
  offers: v.optional(names),
  /** Goals of the running season's closed editions. */
  seasonGoals: v.optional(byAthlete),
  moves: v.optional(v.array(v.object({ season: v.number(), from: v.string(), to: v.string() }))),
});
/** What the rules of a career read and change, whatever else its document holds. */
export type Campaign = v.InferOutput<typeof campaign>;

/** A career of the first generation. */
export const careerV1 = v.object({
  ...campaign.entries,
  v: v.literal(1),
  kind: v.literal('career'),
  coach: v.string(),
});
export type CareerV1State = v.InferOutput<typeof careerV1>;
