import * as v from 'valibot';
import { GOAL_KINDS } from './goals.ts';

/*
 * The records that saves hold. Clubs are named by their abbreviations.
 */

const side = v.picklist([0, 1]);
const count = v.pipe(v.number(), v.safeInteger(), v.minValue(0));
const pair = v.tuple([count, count]);
/** Unsigned 32 bits. */
export const seed = v.pipe(count, v.maxValue(0xffff_ffff));
/** From 1. */
export const season = v.pipe(count, v.minValue(1), v.maxValue(999));
export const names = v.array(v.string());

const fixtureResult = v.object({
  /** Of the home and the away club, like all pairs here. */
  score: pair,
  winner: side,
  /** Kicks scored, when a shootout decided. */
  shootout: v.nullable(pair),
  source: v.picklist(['sim', 'arena']),
  scorers: v.array(
    v.object({
      team: v.string(),
      name: v.string(),
      points: count,
      how: v.picklist(GOAL_KINDS),
    }),
  ),
  /** Who took the field. */
  lineups: v.nullable(v.tuple([names, names])),
});

export type FixtureResult = v.InferOutput<typeof fixtureResult>;

const playoffStage = v.picklist(['qf', 'sf', 'final']);
export type PlayoffStage = v.InferOutput<typeof playoffStage>;

const fixture = v.object({
  id: v.string(),
  home: v.string(),
  away: v.string(),
  result: v.nullable(fixtureResult),
  /** From 1; only games of rounds have one. */
  round: v.optional(v.number()),
  stage: v.optional(playoffStage),
  group: v.optional(v.picklist(['A', 'B'])),
  /** Between the clubs that rest in a Cup round: counts in no table. */
  challenger: v.optional(v.boolean()),
});
export type Fixture = v.InferOutput<typeof fixture>;

const games = v.array(fixture);

const anyEdition = {
  v: v.literal(1),
  /** Draws the schedule and every simulated match. */
  seed,
  season,
  user: v.nullable(v.string()),
  /** In the register's order. */
  teams: names,
  rounds: v.array(games),
  /** Empty until their stage opens. */
  playoffs: v.object({ qf: games, sf: games, final: games }),
  champion: v.nullable(v.string()),
  runnerUp: v.nullable(v.string()),
  /** A career has entered it in its history. */
  closed: v.optional(v.boolean()),
};

export const leagueEdition = v.object({
  ...anyEdition,
  kind: v.literal('league'),
  name: v.literal('Liga'),
  stage: v.picklist(['regular', 'qf', 'sf', 'final', 'finished']),
  /** The playoff clubs in table order, once the rounds are over. */
  seeds: v.optional(names),
  /** All clubs, once the League is finished. */
  finalOrder: v.nullable(names),
});
export type LeagueEdition = v.InferOutput<typeof leagueEdition>;

const cupEdition = v.object({
  ...anyEdition,
  kind: v.literal('cup'),
  name: v.literal('Tolvar Cup'),
  stage: v.picklist(['groups', 'qf', 'sf', 'final', 'finished']),
  groups: v.object({ A: names, B: names }),
  /** The group that won more Challenger games, once the rounds are over. */
  advantage: v.optional(v.picklist(['A', 'B'])),
  /** The playoff clubs in table order: four of the advantaged group, three of the other. */
  seeds: v.optional(v.object({ V: names, D: names })),
});
export type CupEdition = v.InferOutput<typeof cupEdition>;

export const edition = v.variant('kind', [leagueEdition, cupEdition]);
export type Edition = LeagueEdition | CupEdition;
