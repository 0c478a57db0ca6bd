import { expect } from 'vitest';
import { caller, pageTest } from '#testing';
import { HALL_FILES, MODEL_FILES } from '../assetContract.ts';
import type * as fixture from './nimbraRenderer.page.ts';

const inPage = caller<typeof fixture>(new URL('./nimbraRenderer.page.ts', import.meta.url));

pageTest('with any file missing or damaged the plain arena stands', async ({ page, site }) => {
  const { status, fixtures, lightmaps, model } = HALL_FILES;
  // The browser keeps an image that has come once.
  const files = ['lm-03.webp', status, fixtures, lightmaps, model, ...Object.values(MODEL_FILES)];
  const names = files.map((address) => address.split('/').at(-1)!);
  let broken = '';
  let loading = 0;
  page.on('request', () => loading++);
  page.on('requestfinished', () => loading--);
  page.on('requestfailed', () => loading--);
  await page.exposeFunction('breakFile', async (name: string) => {
    await expect.poll(() => loading).toBe(0);
    broken = name;
  });
  await page.route('**/scratchpad/**', (route) => {
    const place = names.indexOf(broken);
    if (place < 0 || !route.request().url().includes(broken)) return route.continue();
    return route.fulfill(place % 2 ? { status: 404 } : { body: '{"ready": true}' });
  });
  expect(await inPage(page, site, 'withoutFiles', names)).toEqual([
    ...names.map((name) => ({ name, failed: true, moved: false, plain: true, left: 0 })),
    { name: '', failed: false, moved: true, plain: false, left: 0 },
  ]);
});

pageTest(
  'the hall takes under 100 draw calls, and none while nothing moves',
  async ({ page, site }) => {
    const { calls, drawn } = await inPage(page, site, 'frames', 5);
    expect(calls).toBeGreaterThan(30);
    expect(calls).toBeLessThan(100);
    expect(drawn).toBe(1);
  },
);

pageTest('a match seen from above is there at once after a ceremony', async ({ page, site }) => {
  expect(await inPage(page, site, 'backFromCeremony')).toBe(0);
});

pageTest('500 matches leave nothing behind', async ({ page, site }) => {
  const { before, after } = await inPage(page, site, 'matches', 500);
  expect(after).toEqual(before);
});

pageTest('ten pairings leave nothing behind', async ({ page, site }) => {
  const clubs = ['QVM', 'OKR', 'TZM', 'RXA', 'WBN', 'KIV', 'R8N', 'PRAX', 'JOP', 'HYT'];
  const left = await inPage(page, site, 'pairings', clubs);
  expect(left).toEqual(clubs.map((_, i) => ({ ready: i % 2 === 0, geometrias: 0, texturas: 0 })));
});
