import * as v from 'valibot';
import { type Decision, sceneOf } from '../../days/inbox/decisions.ts';
import { DEFS } from '../../days/inbox/scenes.ts';
import type { AnnouncementItem, InboxMessage, LedgerEntry, NewsItem } from '../../state/index.ts';
import { count, day, keyOf, mapOf, number, shapeOf, text, texts } from './basics.ts';

/** A letter and a number of the career's counter. */
const id = v.pipe(text, v.regex(/^[a-z]+\d+$/));

/** What the user still has to answer is asked anew when he does. */
function canBeAnswered(message: InboxMessage): boolean {
  if (message.kind !== 'decision' || message.answer || message.expired) return true;
  try {
    return message.options !== undefined && sceneOf(message as Decision).options.length > 0;
  } catch {
    return false;
  }
}

const anyMessage = shapeOf<InboxMessage>()(
  v.object({
    id,
    date: day,
    read: v.boolean(),
    from: v.picklist(['diretoria', 'imprensa', 'vestiario', 'medico', 'liga', 'mercado', 'scout']),
    kind: v.picklist(['decision', 'note', 'neg', 'scout']),
    important: v.boolean(),
    title: text,
    body: text,
    blocking: v.optional(v.boolean()),
    eyebrow: v.optional(text),
    def: v.optional(keyOf(DEFS)),
    data: v.optional(mapOf(v.nullable(v.union([text, number, v.boolean()])))),
    options: v.optional(v.array(v.object({ id: text, label: text }))),
    answer: v.nullish(v.object({ id: text, label: text, effect: text })),
    expired: v.optional(v.boolean()),
    neg: v.optional(text),
    alvo: v.optional(text),
  }),
);
export const message = v.pipe(anyMessage, v.check(canBeAnswered));

const photo = shapeOf<NonNullable<NewsItem['ph']>>()(
  v.variant('k', [
    v.object({ k: v.literal('frame'), id: text }),
    v.object({ k: v.literal('face'), abbr: text, club: v.nullable(text), nome: text }),
    v.object({ k: v.picklist(['pres', 'coach']), abbr: text, nome: text }),
    v.object({ k: v.literal('crest'), abbr: text }),
    v.object({ k: v.literal('versus'), a: text, b: text }),
  ]),
);

export const story = shapeOf<NewsItem>()(
  v.object({
    id,
    date: day,
    kind: text,
    title: text,
    lead: text,
    clubs: texts,
    body: v.optional(texts),
    ph: v.optional(photo),
    cap: v.optional(text),
    sec: v.optional(v.literal('bastidores')),
    big: v.optional(v.boolean()),
  }),
);

export const ledgerEntry = shapeOf<LedgerEntry>()(
  v.object({
    date: day,
    season: count,
    club: text,
    kind: v.picklist([
      'patrocinio',
      'salarios',
      'premiacao',
      'venda',
      'compra',
      'rescisao',
      'luvas',
    ]),
    value: number,
    note: text,
  }),
);

export const announcement = shapeOf<AnnouncementItem>()(
  v.variant('kind', [
    v.object({
      id,
      date: day,
      kind: v.literal('titulo'),
      comp: v.picklist(['league', 'cup']),
      season: count,
    }),
    v.object({ id, date: day, kind: v.literal('temporada'), season: count }),
    v.object({
      id,
      date: day,
      kind: v.literal('transfer'),
      chega: v.boolean(),
      auto: v.optional(v.boolean()),
      nome: text,
      from: v.nullable(text),
      to: text,
      fee: number,
      salary: number,
      seasons: count,
      swap: v.nullable(text),
    }),
  ]),
);
