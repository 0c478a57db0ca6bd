import { store } from '#common';
import { withoutPrototypes } from '../base/index.ts';
import { teamName } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { repair } from './repair.ts';
import { isCareer } from './savedCareer.ts';
import { readIndex, type SaveSlot } from './slotIndex.ts';

/** Careers lie in slots beside an index and the id of the one in use; alone, it held one career once. */
export const KEY = 'torvane.career.v2';
const INDEX = `${KEY}.slots`;
const ACTIVE = `${KEY}.active`;
const slotOf = (id: string): string => `${KEY}.slot.${id}`;

const newId = (): string => `s${Date.now().toString(36)}${Math.random().toString(36).slice(2, 8)}`;

const put = (key: string, text: string | null): void => {
  if (text === null) store.remove(key);
  else store.set(key, text);
};

/** Writes all of these texts, or leaves everything as it was. */
function writeAll(entries: readonly [key: string, text: string][]): boolean {
  const old = entries.map(([key]) => [key, store.get(key)] as const);
  for (const [i, [key, text]] of entries.entries()) {
    store.set(key, text);
    if (store.get(key) === text) continue;
    for (const [written, before] of old.slice(0, i + 1)) put(written, before);
    return false;
  }
  return true;
}

/** Puts a career into its slot, a new one at first; answers whether it is there. */
export function save(career: CareerState): boolean {
  const { saveId: id = newId(), user, season, date } = career;
  const entry: SaveSlot = {
    id,
    user,
    season,
    date,
    name: career.saveName ?? teamName(career, user),
    updated: Date.now(),
  };
  const others = readIndex(store.get(INDEX)).filter((slot) => slot.id !== id);
  const saved = writeAll([
    [slotOf(id), JSON.stringify({ ...career, saveId: id })],
    [INDEX, JSON.stringify([entry, ...others])],
    [ACTIVE, id],
  ]);
  if (saved) career.saveId = id;
  return saved;
}

/** What a text holds, brought up to date; none when no career can go on from it. */
function open(text: string | null): CareerState | null {
  try {
    const content: unknown = JSON.parse(text ?? 'null');
    return isCareer(content) ? repair(withoutPrototypes(content)) : null;
  } catch {
    return null;
  }
}

/** The career of a slot, or of the one in use. */
export function load(id?: string): CareerState | null {
  const index = readIndex(store.get(INDEX));
  const chosen = id ?? store.get(ACTIVE) ?? index[0]?.id;
  if (chosen === undefined) {
    const old = open(store.get(KEY));
    if (old) save(old);
    return old;
  }
  const career = open(store.get(slotOf(chosen)));
  if (!career) return null;
  career.saveId = chosen;
  store.set(ACTIVE, chosen);
  return career;
}

/** The careers on the device, the one saved last first. */
export function saveSlots(): SaveSlot[] {
  if (readIndex(store.get(INDEX)).length === 0 && store.get(KEY) !== null) load();
  return readIndex(store.get(INDEX)).filter(({ id }) => store.get(slotOf(id)) !== null);
}

export function deleteSave(id: string): boolean {
  const index = readIndex(store.get(INDEX));
  const left = index.filter((slot) => slot.id !== id);
  if (left.length === index.length) return false;
  store.set(INDEX, JSON.stringify(left));
  store.remove(slotOf(id));
  store.remove(KEY);
  if (store.get(ACTIVE) === id) put(ACTIVE, left[0]?.id ?? null);
  return true;
}

/** Saves a career once more, in a slot that is then the one in use. */
export function copySave(id: string): CareerState | null {
  const copy = load(id);
  if (!copy) return null;
  delete copy.saveId;
  copy.saveName = `${copy.saveName ?? teamName(copy, copy.user)} · cópia`;
  return save(copy) ? copy : null;
}

/** Deletes the career in use. */
export function clear(): void {
  const active = store.get(ACTIVE);
  if (active === null) store.remove(KEY);
  else deleteSave(active);
}
