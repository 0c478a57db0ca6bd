import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { APP_PAGE, pageTest, replaceProgram } from '#testing';
import type {} from './loader.page.ts';

/** Opens the game with a program of these modules. */
async function open(page: Page, site: string, ...program: typeof entries): Promise<void> {
  await replaceProgram(page, new URL('loader.page.ts', import.meta.url));
  await page.addInitScript((modules) => Object.assign(globalThis, { entries: modules }), program);
  await page.goto(site + APP_PAGE);
}

const loaded = (page: Page) => page.waitForSelector('.progress[aria-valuenow="30"]');

pageTest('a module that fails is left out; the others follow in order', async ({ page, site }) => {
  await open(page, site, { name: 'A' }, { name: 'B', broken: true }, { name: 'C' });
  await loaded(page);
  expect(await page.evaluate(() => seen)).toEqual(['A 0.09', 'B 0.16', 'C 0.23']);
});

pageTest('without an essential module the arena does not open', async ({ page, site }) => {
  await open(page, site, { name: 'VelboApp', essential: true, broken: true }, { name: 'B' });
  await page.waitForSelector('text=A arena não abriu');
  expect(await page.evaluate(() => seen)).toHaveLength(2);
});

pageTest.for(['**/assets/index*', '**/program*'])(
  'when %s does not arrive, it can be tried again',
  async (file, { page, site }) => {
    await page.route(file, (route) => route.abort());
    await open(page, site, { name: 'A' });
    await page.waitForSelector('text=O jogo não chegou inteiro.');
    await page.unroute(file);
    await page.getByRole('button', { name: 'Tentar de novo' }).click();
    await loaded(page);
  },
);
