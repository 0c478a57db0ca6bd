import 'fake-indexeddb/auto';
import { beforeEach, expect, test, vi } from 'vitest';
import { withCopies } from './copies.ts';
import { textStore } from './store.ts';

beforeEach(() => void vi.stubGlobal('indexedDB', new IDBFactory()));

/** A browser that starts with these texts, and works on them. */
async function start(texts: Map<string, string>, ...open: [Parameters<typeof withCopies>[1]?]) {
  const device = {
    getItem: (key: string) => texts.get(key) ?? null,
    setItem: (key: string, text: string) => void texts.set(key, text),
    removeItem: (key: string) => void texts.delete(key),
  };
  const store = withCopies(
    textStore(() => device as Storage),
    ...open,
  );
  await store.recover();
  return store;
}

test('a browser that is killed goes on from the last change, not from what it had on the disk', async () => {
  const texts = new Map([['plan', 'old']]);
  const first = await start(texts);
  first.set('league', 'round 1');
  first.set('career', 'day 1');
  // Whoever reads the copies has waited for those before.
  await start(new Map());
  const onDisk = new Map(texts);
  first.set('league', 'round 2');
  first.remove('career');
  await start(new Map());
  first.set('copy', 'day 2');

  // It is killed again before it has anything on the disk.
  for (const _time of [1, 2]) {
    const left = new Map(onDisk);
    await start(left);
    expect(left).toEqual(texts);
  }
});

test('what has no copy of its own is never replaced by an older one', async () => {
  const texts = new Map<string, string>();
  const store = await start(texts);
  store.set('career', 'day 1');
  await start(new Map());
  // As games did that made no copies.
  texts.set('career', 'day 2');
  await start(texts);
  expect(texts.get('career')).toBe('day 2');
});

test('without a database, or one that answers too late, the store is as the device has it', async () => {
  const store = await start(new Map());
  store.set('career', 'day 1');
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const texts = new Map([['career', 'day 0']]);
  const starting = start(texts, () => new Promise(() => {}));
  await vi.runAllTimersAsync();
  (await starting).set('career', 'day 2');
  vi.useRealTimers();
  vi.stubGlobal('indexedDB', undefined);
  await start(texts);
  expect(texts).toEqual(new Map([['career', 'day 2']]));
});
