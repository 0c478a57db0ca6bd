import { store } from './store.ts';

/** What this tab goes on from: texts of the store as it last read or wrote them. */
const taken = new Map<string, string | null>();

/** Reads a text that this tab goes on from, or has just written. */
export function takeUp(key: string): string | null {
  const text = store.get(key);
  taken.set(key, text);
  return text;
}

/** Whether another tab has gone on with a text, as far as that matters: writing it would undo that. */
export function isStale(key: string, whatMatters = (text: string) => text): boolean {
  const text = store.get(key);
  const own = taken.get(key) ?? null;
  if (text === null || text === own) return false;
  return own === null || whatMatters(text) !== whatMatters(own);
}
