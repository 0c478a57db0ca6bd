import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { APP_PAGE, pageTest } from '#testing';

/** Opens the game with its clock standing still. */
async function open(page: Page, site: string): Promise<void> {
  await page.clock.install({ time: 0 });
  // Later than the clock can have run on its own by now.
  await page.clock.pauseAt(60_000);
  await page.goto(site + APP_PAGE, { waitUntil: 'domcontentloaded' });
}

const splash = (page: Page, state: string) => page.locator(`#zt-intro${state}`).count();

pageTest.for([
  ['no-preference', 2900],
  ['reduce', 1500],
] as const)(
  'with motion %s the splash leaves after %i ms',
  async ([reducedMotion, duration], { page, site }) => {
    await page.emulateMedia({ reducedMotion });
    await open(page, site);
    await page.waitForSelector('#zt-intro.go');
    await page.clock.runFor(duration);
    expect(await splash(page, '.out')).toBe(0);
    // Two frames passed before anybody had seen it.
    await page.clock.runFor(50);
    expect(await splash(page, '.out')).toBe(1);
    await page.clock.runFor(600);
    expect(await splash(page, '')).toBe(0);
  },
);

pageTest('a tap ends the splash, but not in its first 0.6 s', async ({ page, site }) => {
  await open(page, site);
  await page.waitForSelector('#zt-intro.go');
  await page.clock.runFor(500);
  await page.mouse.click(400, 200);
  expect(await splash(page, '.out')).toBe(0);
  await page.clock.runFor(200);
  await page.mouse.click(400, 200);
  expect(await splash(page, '.out')).toBe(1);
});

pageTest('a logo that never comes does not hold the splash up', async ({ page, site }) => {
  await page.route('**/brand/pelmora.webp', () => {});
  await open(page, site);
  await page.clock.runFor(1100);
  expect(await splash(page, '.go')).toBe(0);
  await page.clock.runFor(200);
  expect(await splash(page, '.go')).toBe(1);
});
