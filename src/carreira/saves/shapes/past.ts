import * as v from 'valibot';
import { UNCREDITED } from '#competition';
import { AWARDS } from '../../history/index.ts';
import type { EditionArchive, LastMatch, SeasonAwards } from '../../state/index.ts';
import { count, day, keyOf, mapOf, number, position, score, shapeOf, text } from './basics.ts';

const comp = v.picklist(['league', 'cup']);

export const archived = shapeOf<EditionArchive>()(
  v.object({
    season: count,
    comp,
    champion: text,
    runnerUp: text,
    top: v.nullable(v.object({ name: text, team: text, goals: count })),
    rows: mapOf(v.tuple([count, count, count, count, count, count])),
  }),
);

export const awards = shapeOf<SeasonAwards>()(
  v.object({
    season: count,
    list: v.array(
      v.object({
        id: keyOf(AWARDS),
        nome: text,
        club: text,
        pos: position,
        txt: text,
      }),
    ),
    selecao: v.array(v.tuple([position, text, text, number])),
    min: count,
  }),
);

const rating = v.tuple([text, position, text, v.nullable(number), count, count]);
const stats = v.object({
  posse: v.nullable(number),
  chutes: count,
  alvo: count,
  xg: number,
  passes: count,
  certos: count,
  desarmes: count,
  defesas: count,
  faltas: count,
  amarelos: count,
  vermelhos: count,
});

export const lastMatch = shapeOf<LastMatch>()(
  v.object({
    fixture: text,
    label: text,
    opp: text,
    won: v.boolean(),
    score: text,
    date: day,
    mc: v.object({
      fixture: text,
      label: text,
      date: day,
      home: text,
      away: text,
      score,
      shootout: v.nullable(score),
      winner: text,
      src: v.picklist(['arena', 'sim']),
      goals: v.array(
        v.object({
          team: text,
          name: text,
          pts: count,
          min: v.nullable(count),
          assist: v.nullable(text),
          how: v.nullable(text),
        }),
      ),
      stats: v.nullable(v.tuple([stats, stats])),
      ratings: v.array(rating),
      mvp: v.nullable(rating),
      timeline: v.array(
        v.object({
          k: v.picklist(['goal', 'card', 'injury', 'secret-card']),
          team: text,
          min: count,
          who: text,
          card: v.nullable(text),
          pts: v.nullable(count),
          assist: v.nullable(text),
          how: v.nullable(v.picklist(UNCREDITED)),
        }),
      ),
      others: v.array(v.tuple([text, text, count, count, v.nullable(score)])),
    }),
  }),
);
