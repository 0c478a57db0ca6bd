import { type DBSchema, type IDBPDatabase, openDB } from 'idb';
import { databaseUser } from './database.ts';
import type { TextStore } from './store.ts';
import { wait } from './wait.ts';

interface Copies extends DBSchema {
  textos: {
    key: string;
    value: {
      key: string;
      /** None once it was removed. */
      text: string | null;
      /** Number of the change that made it so. */
      change: number;
    };
    indexes: { change: number };
  };
}

const openCopies = async (): Promise<IDBPDatabase<Copies>> =>
  openDB<Copies>('torvane-textos', 1, {
    upgrade(database) {
      database.createObjectStore('textos', { keyPath: 'key' }).createIndex('change', 'change');
    },
  });

/** How many changes the texts have seen. It lies among them, and falls back with them. */
const CHANGES = 'torvane.changes';
/** Milliseconds that a start waits for the copies. */
const PATIENCE = 2000;

/** A text store that a killed browser can't throw back. */
export interface CopiedStore extends TextStore {
  /** Brings back what was lost; to be waited for before anything is read. */
  recover(): Promise<void>;
}

/**
 * Browsers take minutes to bring large texts to the disk, and one that is killed knows them all as they
 * were then. What goes into a database is there at once: each text that changes is copied into one.
 */
export function withCopies(texts: TextStore, open = openCopies): CopiedStore {
  const use = databaseUser(open);
  /** What changes in this moment, as it was before. */
  const before = new Map<string, string | null>();
  const changes = () => Number(texts.get(CHANGES)) || 0;

  function copyChanged(): void {
    const keys = [...before.keys()].filter((key) => texts.get(key) !== before.get(key));
    before.clear();
    if (keys.length === 0) return;
    void use(async (database) => {
      const change = changes() + 1;
      // Uncounted, a copy would pass for newer than its text for ever.
      if (!texts.set(CHANGES, String(change))) return;
      const { store, done } = database.transaction('textos', 'readwrite');
      const copies = keys.map((key) => ({ key, text: texts.get(key), change }));
      await Promise.all([...copies.map((copy) => store.put(copy)), done]);
    }, undefined);
  }

  /** All that changes in one moment is copied together. */
  function willChange(key: string): void {
    if (before.size === 0) queueMicrotask(copyChanged);
    if (!before.has(key)) before.set(key, texts.get(key));
  }

  return {
    get: texts.get,
    keys: texts.keys,
    isOpen: texts.isOpen,
    set(key, text) {
      willChange(key);
      return texts.set(key, text);
    },
    remove(key) {
      willChange(key);
      texts.remove(key);
    },
    async recover() {
      const copies = use(
        (database) =>
          database.getAllFromIndex('textos', 'change', IDBKeyRange.lowerBound(changes(), true)),
        [],
      );
      const found = await Promise.race([copies, wait(PATIENCE).then(() => [])]);
      // Another tab may have changed them meanwhile.
      const lost = found.filter(({ change }) => change > changes());
      // What was removed makes room for the others.
      lost.sort((a, b) => (a.text?.length ?? 0) - (b.text?.length ?? 0));
      for (const { key, text } of lost) {
        if (text === null) texts.remove(key);
        else texts.set(key, text);
      }
      if (lost.length > 0) {
        texts.set(CHANGES, String(Math.max(...lost.map(({ change }) => change))));
      }
    },
  };
}
