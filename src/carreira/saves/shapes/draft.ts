import * as v from 'valibot';
import type { DraftState, PlayedTryout, TryoutState } from '../../state/index.ts';
import { player } from './athletes.ts';
import {
  count,
  day,
  dayOrNone,
  mapOf,
  number,
  perPosition,
  position,
  score,
  shapeOf,
  text,
  texts,
} from './basics.ts';

const side = v.picklist([0, 1]);

const pick = shapeOf<DraftState['picks'][number]>()(
  v.union([
    v.object({ n: count, round: count, club: text, nome: v.null(), pass: v.literal(true) }),
    v.object({
      n: v.nullable(count),
      round: v.nullable(count),
      club: text,
      nome: text,
      pos: position,
      from: v.nullable(text),
      gen: v.boolean(),
      auto: v.boolean(),
      rank: count,
      score: number,
      pass: v.optional(v.undefined()),
    }),
  ]),
);

const anyDraft = shapeOf<DraftState>()(
  v.object({
    season: count,
    stage: v.picklist(['protect', 'mercato', 'live', 'thirteenth', 'done']),
    pool: mapOf(
      v.object({ player, pos: position, from: v.nullable(text), gen: v.optional(v.literal(true)) }),
    ),
    order: texts,
    cur: count,
    picks: v.array(pick),
    offer: v.nullable(v.object({ club: text, mine: count, theirs: count, money: number })),
    offered: v.boolean(),
    trades: v.array(
      v.object({ date: day, from: text, to: text, give: count, get: count, price: number }),
    ),
  }),
);

/** Everybody in the pool is found by his name. */
const hasNames = ({ pool }: DraftState): boolean =>
  Object.entries(pool).every(([nome, { player }]) => player.nome === nome);
export const draft = v.pipe(anyDraft, v.check(hasNames));

const stats = v.object({
  j: number,
  g: number,
  a: number,
  def: number,
  gs: number,
  ns: number,
  nn: number,
});

const playedTryout = shapeOf<PlayedTryout>()(
  v.object({
    season: count,
    skipped: v.optional(v.undefined()),
    teams: v.array(v.object({ abbr: text, names: perPosition(texts), first: texts })),
    games: v.array(
      v.object({
        id: text,
        home: text,
        away: text,
        day: side,
        date: day,
        result: v.nullable(
          v.object({
            score,
            winner: side,
            shootout: v.nullable(score),
            scorers: v.array(v.object({ name: text, team: text })),
            mvp: v.nullable(v.object({ nome: text, team: text, nota: number })),
          }),
        ),
        watched: v.boolean(),
      }),
    ),
    stats: mapOf(stats),
    stop: dayOrNone,
  }),
);

const hasItsTeams = ({ teams, games }: PlayedTryout): boolean => {
  const letters = teams.map(({ abbr }) => abbr);
  return games.every(({ home, away }) => letters.includes(home) && letters.includes(away));
};

export const tryout = shapeOf<TryoutState>()(
  v.union([
    v.object({ season: count, skipped: v.literal(true) }),
    v.pipe(playedTryout, v.check(hasItsTeams)),
  ]),
);
