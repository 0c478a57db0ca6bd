import * as v from 'valibot';
import { POSITIONS } from '#clubs';
import { storedEdition } from '#competition';
import type { CareerState } from '../state/index.ts';
import type { SaveSlot } from './saves.ts';

const texts = v.array(v.string());
const dated = v.looseObject({ id: v.string(), date: v.string(), title: v.string() });

const athlete = v.looseObject({
  nome: v.string(),
  numero: v.number(),
  pontuacao: v.number(),
  salary: v.number(),
  contractSeasons: v.number(),
  atributos: v.record(v.string(), v.number()),
});
const club = v.looseObject({
  abbr: v.string(),
  name: v.string(),
  presidents: v.array(v.looseObject({ name: v.string() })),
  roster: v.object(Object.fromEntries(POSITIONS.map((pos) => [pos, v.array(athlete)]))),
});

/** What every reader of a career relies on; the parts that are missing else, `repair` adds. */
const career = v.looseObject({
  v: v.literal(2),
  seed: v.number(),
  user: v.string(),
  season: v.number(),
  date: v.pipe(v.string(), v.isoDate()),
  compStart: v.pipe(v.string(), v.isoDate()),
  coach: v.looseObject({ name: v.string() }),
  comp: storedEdition,
  world: v.looseObject({ teams: v.pipe(v.array(club), v.length(10)) }),
  clubs: v.record(v.string(), v.looseObject({ cash: v.number(), patience: v.number() })),
  board: v.looseObject({ patience: v.number() }),
  record: v.object({ games: v.number(), wins: v.number() }),
  dev: v.record(v.string(), v.number()),
  history: v.array(v.looseObject({ season: v.number(), club: v.string(), label: v.string() })),
  trophies: v.array(v.looseObject({ season: v.number(), club: v.string() })),
  inbox: v.array(v.looseObject({ ...dated.entries, body: v.string() })),
  news: v.array(v.looseObject({ ...dated.entries, lead: v.string(), clubs: texts })),
  ledger: v.array(v.looseObject({ club: v.string(), value: v.number() })),
  processed: v.record(v.string(), v.unknown()),
  seq: v.number(),
});

/** Whether a text's content is a career that can be played on. */
export const isCareer = (content: unknown): content is CareerState =>
  v.is(career, content) &&
  content.world.teams.every(({ abbr }) => Object.hasOwn(content.clubs, abbr)) &&
  Object.hasOwn(content.clubs, content.user);

const slot = v.object({
  id: v.string(),
  // A damaged entry can still be read, and its slot deleted.
  user: v.fallback(v.string(), ''),
  name: v.fallback(v.string(), ''),
  season: v.fallback(v.number(), 0),
  date: v.fallback(v.string(), ''),
  updated: v.fallback(v.number(), 0),
});

export function readIndex(text: string | null): SaveSlot[] {
  try {
    const content: unknown = JSON.parse(text ?? '[]');
    if (!Array.isArray(content)) return [];
    return content.flatMap((entry) => {
      const read = v.safeParse(slot, entry);
      return read.success ? read.output : [];
    });
  } catch {
    return [];
  }
}
