import * as v from 'valibot';
import type { CareerDate } from '../state/index.ts';

/** What is known of a career in a slot without opening it. */
export interface SaveSlot {
  id: string;
  /** The user's club, and what the career is called. */
  user: string;
  name: string;
  season: number;
  date: CareerDate;
  /** When it was saved, in milliseconds. */
  updated: number;
}

const slot = v.object({
  id: v.string(),
  // A damaged entry can still be read, and its slot deleted.
  user: v.fallback(v.string(), ''),
  name: v.fallback(v.string(), ''),
  season: v.fallback(v.number(), 0),
  date: v.fallback(v.string(), ''),
  updated: v.fallback(v.number(), 0),
});

/** What is known of a slot that no index lists. */
export const unlisted = (id: string): SaveSlot => v.parse(slot, { id });

/** The slots that an index lists; what is no list or no slot is none. */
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
