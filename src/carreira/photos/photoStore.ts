import { type DBSchema, type IDBPDatabase, openDB } from 'idb';
import { databaseUser } from '#common';

interface Photos extends DBSchema {
  fotos: {
    key: string;
    value: {
      id: string;
      /** JPEG as a data address. */
      data: string;
      /** When it was stored, in milliseconds. */
      t: number;
    };
  };
}
type Photo = Photos['fotos']['value'];

export const openPhotos = async (): Promise<IDBPDatabase<Photos>> =>
  openDB<Photos>('torvane-fotos', 1, {
    upgrade: (database) => void database.createObjectStore('fotos', { keyPath: 'id' }),
  });

/** Photos that a device keeps; the oldest make room. */
const KEEP = 60;

/**
 * The photos of the user's matches: saves have only their ids. A device that refuses to keep them shows
 * them until the program ends.
 */
export function photoStore(open = openPhotos) {
  const use = databaseUser(open);
  /** What has been stored or looked up lately; null when there is no such photo. */
  const known = new Map<string, string | null>();

  const remember = (id: string, data: string | null) => {
    known.delete(id);
    known.set(id, data);
    if (known.size > KEEP) known.delete(known.keys().next().value!);
  };

  /** Answers how many are now on the device. */
  async function putAll(photos: readonly Pick<Photo, 'id' | 'data'>[]): Promise<number> {
    const complete = photos.filter(({ id, data }) => id && data);
    if (complete.length === 0) return 0;
    for (const { id, data } of complete) remember(id, data);
    return use(async (photoBase) => {
      const { store, done } = photoBase.transaction('fotos', 'readwrite');
      const write = async () => {
        const ids = new Set(complete.map(({ id }) => id));
        const others = (await store.getAll()).filter(({ id }) => !ids.has(id));
        others.sort((a, b) => b.t - a.t);
        // Whoever sets his clock back keeps his new photos, too.
        const t = Math.max(Date.now(), (others[0]?.t ?? 0) + 1);
        await Promise.all(complete.map(({ id, data }) => store.put({ id, data, t })));
        const old = [...ids, ...others.map(({ id }) => id)].slice(KEEP);
        await Promise.all(old.map((id) => store.delete(id)));
        return old;
      };
      const [old] = await Promise.all([write(), done]);
      for (const id of old) known.delete(id);
      return complete.length;
    }, 0);
  }

  async function get(id: string): Promise<string | null> {
    if (!known.has(id)) {
      await use(async (photoBase) => {
        const photo = await photoBase.get('fotos', id);
        // It may have been stored meanwhile.
        if (!known.has(id)) remember(id, photo?.data ?? null);
      }, undefined);
    }
    return known.get(id) ?? null;
  }

  return { putAll, get };
}
