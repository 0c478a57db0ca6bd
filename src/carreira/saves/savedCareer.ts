import * as v from 'valibot';
import { POSITIONS } from '#clubs';
import { storedEdition } from '#competition';
import type { CareerState } from '../state/index.ts';

/*
 * What rules and screens rely on when they read a stored career: what a part is made of, wherever a wrong
 * value would stop them or spread through their sums. Parts that are missing as a whole, `repair` adds.
 */

const text = v.string();
const texts = v.array(text);
const number = v.number();
const day = v.pipe(text, v.isoDate());
const orNone = <Schema extends v.GenericSchema>(schema: Schema) => v.nullish(schema);
const mapOf = <Schema extends v.GenericSchema>(schema: Schema) => v.record(text, schema);
/** By far the most common part; checking each entry by a schema would double the time to open a career. */
const numbers = v.custom<Record<string, number>>(
  (map) =>
    typeof map === 'object' &&
    map !== null &&
    !Array.isArray(map) &&
    Object.values(map).every((value) => typeof value === 'number'),
);
const position = v.picklist(POSITIONS);

const player = v.looseObject({
  nome: text,
  numero: number,
  pontuacao: number,
  salary: number,
  contractSeasons: number,
  atributos: numbers,
});
const club = v.looseObject({
  abbr: text,
  name: text,
  presidents: v.array(v.looseObject({ name: text })),
  roster: v.object(Object.fromEntries(POSITIONS.map((pos) => [pos, v.array(player)]))),
});
const morale = v.array(v.looseObject({ v: number, until: v.nullable(day) }));
const clubRecord = v.looseObject({
  cash: number,
  patience: number,
  sponsor: v.looseObject({ value: number }),
  coach: text,
  mor: v.optional(morale),
  morale: v.optional(number),
  fans: v.optional(number),
  captain: orNone(text),
  talk: orNone(day),
});

const athlete = v.looseObject({
  club: v.nullable(text),
  pos: position,
  cond: number,
  pront: number,
  inj: v.nullable(v.looseObject({ from: day, until: day, days: number })),
  susp: number,
  yel: number,
  mor: morale,
  bond: number,
  injN: number,
  last: v.nullable(day),
  s: numbers,
  tot: numbers,
  notas: v.array(number),
  hist: v.array(v.looseObject({ season: number })),
  dev: v.array(v.looseObject({ season: number, delta: number })),
  traits: v.array(v.looseObject({ id: text, why: text })),
  talk: v.nullable(day),
});

const training = v.looseObject({ att: v.optional(mapOf(numbers)), nota: v.optional(numbers) });
const negotiation = v.looseObject({
  id: text,
  dir: v.picklist(['buy', 'sell']),
  nome: text,
  fee: number,
  last: text,
  expires: v.nullable(day),
  hist: v.array(v.looseObject({ date: day, who: text, text })),
});
const market = v.looseObject({
  seq: number,
  hour: v.nullable(number),
  negs: v.optional(v.array(negotiation)),
  pay: v.optional(v.array(v.looseObject({ from: text, to: text, value: number, due: day }))),
  bonus: v.optional(v.array(v.looseObject({ club: text, payTo: text, value: number }))),
});
const draft = v.looseObject({
  season: number,
  stage: v.picklist(['protect', 'mercato', 'live', 'thirteenth', 'done']),
  pool: mapOf(v.looseObject({ player, pos: position, from: v.nullable(text) })),
  order: texts,
  cur: number,
  picks: v.array(v.looseObject({ club: text, nome: v.nullable(text) })),
});

const tryoutTeam = v.looseObject({ abbr: text, names: mapOf(texts), first: texts });
const tryout = v.looseObject({
  season: number,
  teams: v.optional(v.array(tryoutTeam)),
  games: v.optional(v.array(v.looseObject({ id: text, home: text, away: text, date: day }))),
  stats: v.optional(mapOf(numbers)),
});
const ambience = v.looseObject({
  scout: v.nullable(day),
  press: v.nullable(v.looseObject({ season: number, order: texts })),
});
const edition = v.looseObject({ season: number, rows: mapOf(v.array(number)) });
const awards = v.looseObject({ season: number, list: v.array(v.looseObject({ nome: text })) });

const dated = { id: text, date: day, title: text };
const message = v.looseObject({
  ...dated,
  body: text,
  options: v.optional(v.array(v.looseObject({ id: text, label: text }))),
});
const story = v.looseObject({ ...dated, lead: text, clubs: texts, body: v.optional(texts) });

const career = v.looseObject({
  v: v.literal(2),
  seed: number,
  user: text,
  season: number,
  date: day,
  compStart: day,
  coach: v.looseObject({ name: text }),
  comp: storedEdition,
  world: v.looseObject({ teams: v.pipe(v.array(club), v.length(10)) }),
  clubs: mapOf(clubRecord),
  presidents: mapOf(v.nullable(text)),
  board: v.looseObject({ patience: number }),
  record: v.object({ games: number, wins: number }),
  dev: numbers,
  history: v.array(v.looseObject({ season: number, club: text, label: text })),
  trophies: v.array(v.looseObject({ season: number, club: text })),
  inbox: v.array(message),
  news: v.array(story),
  ledger: v.array(v.looseObject({ club: text, value: number })),
  processed: mapOf(v.unknown()),
  seq: number,
  ath: v.optional(mapOf(athlete)),
  chem: v.optional(mapOf(numbers)),
  free: v.optional(v.array(v.looseObject({ nome: text, pos: position, player }))),
  trn: v.optional(training),
  market: v.optional(market),
  draft: v.optional(draft),
  tryout: orNone(tryout),
  amb: v.optional(ambience),
  archive: v.optional(v.array(edition)),
  awards: v.optional(v.array(awards)),
  show: v.optional(v.array(v.looseObject({ id: text, kind: text }))),
});

/** Whether a text's content is a career that can be played on. */
export const isCareer = (content: unknown): content is CareerState =>
  v.is(career, content) &&
  content.world.teams.every(({ abbr }) => Object.hasOwn(content.clubs, abbr)) &&
  Object.hasOwn(content.clubs, content.user);
