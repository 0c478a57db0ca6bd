import 'fake-indexeddb/auto';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fillWith } from './fill.ts';
import { openPhotos, photoStore } from './photoStore.ts';

beforeEach(() => void vi.stubGlobal('indexedDB', new IDBFactory()));
afterEach(() => vi.useRealTimers());

const photo = (id: string) => ({ id, data: `data:${id}` });

test('a device keeps the sixty newest photos, and so does the program', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const photos = photoStore();
  for (let match = 0; match < 21; match++) {
    // The clock is set back before the last.
    vi.setSystemTime(match < 20 ? 1000 * match : 0);
    const batch = [0, 1, 2].map((i) => photo(`ph-${match}-${i}`));
    expect(await photos.putAll(batch)).toBe(3);
  }
  for (const reader of [photos, photoStore()]) {
    const read = await Promise.all(['ph-0-2', 'ph-1-0', 'ph-20-2'].map(reader.get));
    expect(read).toEqual([null, 'data:ph-1-0', 'data:ph-20-2']);
  }
});

test('photos without id or data are none, and what has been looked up is not looked up again', async () => {
  const open = vi.fn(openPhotos);
  const { putAll, get } = photoStore(open);
  expect([await putAll([]), await putAll([photo(''), { id: 'a', data: '' }])]).toEqual([0, 0]);
  expect(open).not.toHaveBeenCalled();
  const read = vi.spyOn(IDBObjectStore.prototype, 'get');
  expect([await get('a'), await get('a')]).toEqual([null, null]);
  expect(read).toHaveBeenCalledOnce();
  await Promise.all([get('b'), putAll([photo('b')])]);
  expect(await get('b')).toBe('data:b');
});

test('a device that refuses shows new photos all the same, and is asked again', async () => {
  const open = vi.fn(openPhotos).mockRejectedValueOnce(new Error('refused'));
  const { putAll, get } = photoStore(open);
  expect(await putAll([photo('a')])).toBe(0);
  expect(await get('a')).toBe('data:a');
  expect(await putAll([photo('b')])).toBe(1);
  expect(await photoStore().get('b')).toBe('data:b');
});

test('a frame shows its photo only while it is there, and never that of another story', async () => {
  const marks = new Set<string>();
  const classList = {
    add: (mark: string) => marks.add(mark),
    remove: (mark: string) => marks.delete(mark),
  };
  const image = {
    dataset: { foto: 'a' },
    isConnected: true,
    src: '',
    parentElement: { classList },
  };
  const screen = { querySelectorAll: () => [image] } as unknown as ParentNode;
  const get = vi.fn(async (id: string) => (id === 'lost' ? null : id));
  const draw = async (foto: string) => {
    image.dataset.foto = foto;
    fillWith(get, screen);
    await Promise.resolve();
    await Promise.resolve();
    return marks.has('ok') && image.src;
  };
  expect([await draw('a'), await draw('a'), await draw('lost'), await draw('b')]).toEqual([
    'a',
    'a',
    false,
    'b',
  ]);
  expect(get).toHaveBeenCalledTimes(3);
  image.isConnected = false;
  expect(await draw('c')).toBe(false);
  fillWith(get, null);
});
