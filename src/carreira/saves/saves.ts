import { isStale, store, takeUp } from '#common';
import { withoutPrototypes } from '../base/index.ts';
import { teamName } from '../core/readings.ts';
import type { CareerState } from '../state/index.ts';
import { mend } from './mend.ts';
import { repair } from './repair.ts';
import { isCareer } from './savedCareer.ts';
import { readIndex, type SaveSlot, unlisted } from './slotIndex.ts';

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

/** What a text holds, brought up to date; none when no career can go on from it. */
function open(text: string | null): CareerState | null {
  try {
    const career = mend(JSON.parse(text ?? 'null'));
    return career && repair(withoutPrototypes(career));
  } catch {
    return null;
  }
}

const entryOf = (career: CareerState, id: string): SaveSlot => {
  const { user, season, date, saveName: name = teamName(career, user) } = career;
  return { id, user, season, date, name, updated: Date.now() };
};

/** The index, and at its end the slots that a damaged one has lost. */
function readSlots(): SaveSlot[] {
  const index = readIndex(store.get(INDEX));
  const listed = index.map(({ id }) => slotOf(id));
  const lost = store.keys().filter((key) => key.startsWith(slotOf('')) && !listed.includes(key));
  return [
    ...index,
    ...lost.map((key) => {
      const id = key.slice(slotOf('').length);
      const career = open(store.get(key));
      return career ? entryOf(career, id) : unlisted(id);
    }),
  ];
}

/**
 * Puts a career into its slot, a new one at first, which is then the one in use. False when it doesn't
 * outlive this visit; what can't be written or opened again leaves everything as it was.
 */
export function save(career: CareerState): boolean {
  const { saveId: id = newId() } = career;
  const text = JSON.stringify({ ...career, saveId: id });
  if (!isCareer(career) && !open(text)) return false;
  const others = readSlots().filter((slot) => slot.id !== id);
  const entries: [key: string, text: string][] = [
    [slotOf(id), text],
    [INDEX, JSON.stringify([entryOf(career, id), ...others])],
    [ACTIVE, id],
  ];
  const before = entries.map(([key]) => [key, store.get(key)] as const);
  const lasts = entries.map(([key, content]) => store.set(key, content));
  if (entries.every(([key, content]) => store.get(key) === content)) {
    career.saveId = id;
    takeUp(slotOf(id));
    return lasts.every(Boolean);
  }
  // From the end: what made room for the others goes first.
  for (const [key, content] of before.toReversed()) put(key, content);
  return false;
}

/** All of a career but what the user has read of it. Only keys stand between bare quotation marks. */
const played = (text: string): string => text.replace(/,"(read|newsSeen)":\w+/g, '');

/** Whether another tab has deleted a career or gone on with it, and not only read in it: saving it would undo that. */
export function isOvertaken({ saveId }: CareerState): boolean {
  if (saveId === undefined) return false;
  const slot = slotOf(saveId);
  // Without an index the whole store was emptied, and this may be all that is left of the career.
  const isDeleted = store.get(slot) === null && store.get(INDEX) !== null;
  return isDeleted || isStale(slot, played);
}

/** The career of a slot, or of the one in use. */
export function load(id?: string): CareerState | null {
  const chosen = id ?? store.get(ACTIVE) ?? readSlots()[0]?.id;
  if (chosen === undefined) {
    const old = open(store.get(KEY));
    if (old) save(old);
    return old;
  }
  const career = open(takeUp(slotOf(chosen)));
  if (career) career.saveId = chosen;
  return career;
}

/** The careers on the device, the one saved last first. */
export function saveSlots(): SaveSlot[] {
  if (readSlots().length === 0 && store.get(KEY) !== null) load();
  return readSlots().filter(({ id }) => store.get(slotOf(id)) !== null);
}

export function deleteSave(id: string): boolean {
  const index = readSlots();
  const left = index.filter((slot) => slot.id !== id);
  if (left.length === index.length) return false;
  store.set(INDEX, JSON.stringify(left));
  store.remove(slotOf(id));
  store.remove(KEY);
  if (store.get(ACTIVE) === id) put(ACTIVE, left[0]?.id ?? null);
  return true;
}

/** Saves a career once more, in a slot that is then the one in use; none when there is no room for it. */
export function copySave(id: string): CareerState | null {
  const copy = load(id);
  if (!copy) return null;
  delete copy.saveId;
  copy.saveName = `${entryOf(copy, id).name} · cópia`;
  save(copy);
  return copy.saveId === undefined ? null : copy;
}

/** Deletes the career in use. */
export function clear(): void {
  const active = store.get(ACTIVE);
  if (active === null) store.remove(KEY);
  else deleteSave(active);
}
