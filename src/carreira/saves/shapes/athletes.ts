import * as v from 'valibot';
import type { TeamRow } from '#clubs';
import type { AthleteCareer, CareerTotals, ClubRecord, FreeAgent } from '../../state/index.ts';
import {
  count,
  day,
  dayOrNone,
  number,
  numbers,
  perPosition,
  position,
  shapeOf,
  text,
} from './basics.ts';

/** An athlete as a club's roster has him. */
export const player = shapeOf<FreeAgent['player']>()(
  v.object({
    nome: v.pipe(text, v.nonEmpty()),
    numero: count,
    jogos: count,
    pontuacao: number,
    salary: number,
    contractSeasons: count,
    category: v.picklist(['WILDCARD', 'DRAFT']),
    releaseClause: number,
    atributos: numbers,
    permanentWildcard: v.optional(v.boolean()),
    gols: v.optional(count),
    assistencias: v.optional(count),
    defesas: v.optional(count),
    cs: v.optional(count),
    fotoClube: v.optional(text),
    isThirteenth: v.optional(v.boolean()),
    gerado: v.optional(v.literal(true)),
  }),
);

export const club = shapeOf<Pick<TeamRow, 'abbr' | 'name' | 'presidents' | 'roster'>>()(
  v.object({
    abbr: text,
    name: text,
    presidents: v.array(
      v.object({
        name: text,
        goals: count,
        attempts: count,
        games: count,
        pontuacao: v.nullable(number),
      }),
    ),
    roster: perPosition(v.array(player)),
  }),
);

const morale = v.array(v.object({ v: number, until: dayOrNone, why: text }));

export const clubRecord = shapeOf<Omit<ClubRecord, 'mor' | 'morale' | 'fans'>>()(
  v.object({
    cash: number,
    sponsor: v.object({ season: count, value: number }),
    patience: number,
    coach: text,
    coachSince: count,
    captain: v.nullable(text),
    talk: v.nullish(day),
    last: v.optional(day),
    // Older careers have a morale without its entries, or no fans.
    mor: v.optional(morale),
    morale: v.optional(number),
    fans: v.optional(number),
  }),
);

const totals = numbers as unknown as v.GenericSchema<unknown, CareerTotals>;

export const athlete = shapeOf<AthleteCareer>()(
  v.object({
    club: v.nullable(text),
    pos: position,
    cond: number,
    pront: number,
    inj: v.nullable(
      v.object({
        grade: v.picklist(['leve', 'moderada', 'grave']),
        from: day,
        until: day,
        days: count,
        told: v.boolean(),
      }),
    ),
    susp: count,
    yel: count,
    mor: morale,
    bond: number,
    injN: count,
    last: dayOrNone,
    s: totals,
    tot: totals,
    notas: v.array(number),
    hist: v.array(
      v.object({ season: count, j: count, g: count, a: count, avg: v.nullable(number) }),
    ),
    dev: v.array(v.object({ season: count, delta: number })),
    traits: v.array(v.object({ id: text, season: count, why: text })),
    talk: dayOrNone,
    sem: v.optional(count),
    tr: v.optional(day),
    fim: v.optional(count),
    th13: v.optional(v.object({ season: count, reg: count, po: count })),
    perfil: v.optional(
      v.object({
        idade: count,
        pot: number,
        prof: number,
        amb: number,
        temp: v.picklist(['explosivo', 'calmo']),
        gerado: v.literal(true),
        desde: count,
      }),
    ),
  }),
);

export const freeAgent = shapeOf<FreeAgent>()(
  v.object({
    nome: text,
    pos: position,
    from: v.nullable(text),
    season: count,
    player,
  }),
);
