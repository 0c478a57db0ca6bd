/** Texts by key, kept on the device where it lets us and in memory where it does not. */
export interface TextStore {
  get(key: string): string | null;
  /** Answers whether the value outlives this visit; it can be read back either way. */
  set(key: string, value: string): boolean;
  remove(key: string): void;
}

/**
 * A missing, full or throwing device store costs permanence only: what could not be written there
 * is kept in memory and read from there first.
 */
export function textStore(device: () => Storage | undefined): TextStore {
  const unsaved = new Map<string, string | null>();
  const attempt = <T>(action: (storage: Storage) => T): { value: T } | null => {
    try {
      const storage = device();
      return storage ? { value: action(storage) } : null;
    } catch {
      return null;
    }
  };
  return {
    get(key) {
      const kept = unsaved.get(key);
      return kept !== undefined
        ? kept
        : (attempt((storage) => storage.getItem(key))?.value ?? null);
    },
    set(key, value) {
      const written = attempt((storage) => storage.setItem(key, value)) !== null;
      if (written) unsaved.delete(key);
      else unsaved.set(key, value);
      return written;
    },
    remove(key) {
      if (attempt((storage) => storage.removeItem(key))) unsaved.delete(key);
      else unsaved.set(key, null);
    },
  };
}

/** The program's one store. */
export const store = textStore(() => globalThis.localStorage);
