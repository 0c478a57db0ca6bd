import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { APP_PAGE, pageTest } from '#testing';

const PROGRAM = '**/src/app/program.ts*';

/** Gives the game a program of its own, whose modules write down their names when set up. */
const program = (page: Page, entries: string): Promise<unknown> =>
  page.route(PROGRAM, (route) =>
    route.fulfill({
      contentType: 'text/javascript',
      body: `window.seen = [];
        const entry = (name, essential, broken) => ({ name, essential, setUp() {
          const bar = document.querySelector('.progress').style.getPropertyValue('--share');
          seen.push(name + ' ' + Number(bar).toFixed(2));
          if (broken) throw new Error(name);
        } });
        export const PROGRAM = [${entries}];`,
    }),
  );

async function openWith(page: Page, site: string, entries: string): Promise<void> {
  await program(page, entries);
  await page.goto(site + APP_PAGE);
}

const seen = (page: Page) => page.evaluate(() => (window as unknown as { seen: string[] }).seen);
const loaded = (page: Page) => page.waitForSelector('.progress[aria-valuenow="30"]');

pageTest('a module that fails is left out; the others follow in order', async ({ page, site }) => {
  await openWith(page, site, `entry('A'), entry('B', false, true), entry('C')`);
  await loaded(page);
  expect(await seen(page)).toEqual(['A 0.09', 'B 0.16', 'C 0.23']);
});

pageTest('without an essential module the arena does not open', async ({ page, site }) => {
  await openWith(page, site, `entry('VelboApp', true, true), entry('B')`);
  await page.waitForSelector('text=A arena não abriu');
  expect(await seen(page)).toHaveLength(2);
});

pageTest('a program that does not arrive can be tried again', async ({ page, site }) => {
  await page.route(PROGRAM, (route) => route.abort());
  await page.goto(site + APP_PAGE);
  await page.waitForSelector('text=Este aparelho não conseguiu iniciar o 3D.');
  await program(page, `entry('A')`);
  await page.getByRole('button', { name: 'Tentar de novo' }).click();
  await loaded(page);
});
