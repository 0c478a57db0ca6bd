import { isCareer } from './saves/savedCareer.ts';
import type { CareerState } from './state/index.ts';

const MARKUP = `"'><img src=x onerror=throw(0)>`;

/** What the rules know by these words. */
const WORDS = ['Liga', 'Tolvar Cup'];
const isText = (text: string): boolean =>
  (/^\p{Lu}\p{Ll}/u.test(text) || text.includes(' ')) && !WORDS.includes(text);
const mark = (text: string): string => (isText(text) ? text + MARKUP : text);

function markTexts(content: unknown): unknown {
  if (typeof content === 'string') return mark(content);
  if (Array.isArray(content)) return content.map(markTexts);
  if (typeof content !== 'object' || content === null) return content;
  return Object.fromEntries(
    Object.entries(content).map(([key, value]) => [mark(key), markTexts(value)]),
  );
}

/** Replaces a number where it stands. */
type Put = (change: (value: number) => unknown) => void;

/** The numbers of a document; those of the same field in all records of a list stand together. */
function numbersOf(content: object, path = '', fields = new Map<string, Put[]>()) {
  const record = content as Record<string, unknown>;
  for (const [key, value] of Object.entries(record)) {
    const field = `${path}.${/^[a-z]+$/i.test(key) ? key : '*'}`;
    if (typeof value === 'object' && value) numbersOf(value, field, fields);
    if (typeof value !== 'number') continue;
    const all = fields.get(field) ?? [];
    fields.set(field, all);
    all.push((change) => {
      record[key] = change(value);
    });
  }
  return fields;
}

/** The career with markup in every text, and in place of every number that a save may have so. */
export function spoil(career: CareerState): CareerState {
  const spoilt = markTexts(career) as CareerState;
  for (const numbers of numbersOf(spoilt).values()) {
    for (const put of numbers) put((value) => value + MARKUP);
    if (isCareer(spoilt)) continue;
    for (const put of numbers) put((value) => value);
  }
  return spoilt;
}
