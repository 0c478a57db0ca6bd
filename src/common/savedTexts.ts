import { type DBSchema, openDB } from 'idb';
import { databaseUser } from './database.ts';
import { store } from './store.ts';

/*
 * Texts in the store that the game goes on from. Another tab may go on with them, too. And browsers take
 * minutes to bring large ones to the disk: those that are killed have lost what was new. What goes into a
 * database is there at once, so copies lie in one.
 */

interface Copies extends DBSchema {
  textos: {
    key: string;
    value: {
      key: string;
      /** None once it was removed. */
      text: string | null;
      /** When it changed, in milliseconds. */
      time: number;
    };
  };
}

/** When one changed last, as far as the store knows. */
const CHANGED = 'torvane.changed';

/** The texts as this tab last read or changed them. */
const known = new Map<string, string | null>();

const use = databaseUser(() =>
  openDB<Copies>('torvane-saves', 1, {
    upgrade: (copies) => void copies.createObjectStore('textos', { keyPath: 'key' }),
  }),
);

export function read(key: string): string | null {
  const text = store.get(key);
  known.set(key, text);
  return text;
}

/** Whether another tab has gone on with a text, as far as that matters: writing it would undo that. */
export function isOvertaken(key: string, whatMatters = (text: string) => text): boolean {
  const text = store.get(key);
  const own = known.get(key);
  if (text === null || text === own) return false;
  return !own || whatMatters(text) !== whatMatters(own);
}

/** To be told of texts that have just been written or removed. */
export function note(...keys: string[]): void {
  const time = Date.now();
  store.set(CHANGED, String(time));
  const changes = keys.map((key) => ({ key, text: read(key), time }));
  void use(async (copies) => {
    const { store: texts, done } = copies.transaction('textos', 'readwrite');
    await Promise.all([...changes.map((change) => texts.put(change)), done]);
  }, undefined);
}

/** Gives the store back what it lost when the browser was killed. */
export async function recover(): Promise<void> {
  const copies = await use((database) => database.getAll('textos'), []);
  const changed = Number(store.get(CHANGED));
  const newer = copies.filter(({ time }) => time > changed);
  for (const { key, text } of newer) {
    if (text === null) store.remove(key);
    else store.set(key, text);
  }
}
