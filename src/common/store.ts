import { withCopies } from './copies.ts';

/** Texts by key: the device's, or where it has no store for us, the program's own until it ends. */
export interface TextStore {
  /** Whether the device has a store for us at all: browsers forbid theirs together with cookies. */
  isOpen(): boolean;
  get(key: string): string | null;
  /** Answers whether the value outlives this visit. On a full device the old one stays. */
  set(key: string, value: string): boolean;
  remove(key: string): void;
  keys(): string[];
}

/** A store that is missing, forbidden or full costs permanence and never throws. */
export function textStore(device: () => Storage | undefined): TextStore {
  const memory = new Map<string, string>();
  const open = (): Storage | undefined => {
    try {
      return device();
    } catch {
      return undefined;
    }
  };
  return {
    isOpen: () => open() !== undefined,
    get(key) {
      const storage = open();
      if (!storage) return memory.get(key) ?? null;
      try {
        return storage.getItem(key);
      } catch {
        return null;
      }
    },
    set(key, value) {
      const storage = open();
      if (!storage) {
        memory.set(key, value);
        return false;
      }
      try {
        storage.setItem(key, value);
        return true;
      } catch {
        return false;
      }
    },
    keys: () => Object.keys(open() ?? Object.fromEntries(memory)),
    remove(key) {
      memory.delete(key);
      try {
        open()?.removeItem(key);
      } catch {
        // What a device doesn't let go stays.
      }
    },
  };
}

/** The program's one store. */
export const store = withCopies(textStore(() => globalThis.localStorage));
