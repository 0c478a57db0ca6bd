import type { Browser, Page } from 'playwright-core';
import { test } from 'vitest';
import { launchBrowser, serve } from './browser.ts';
import { findChromium } from './chromium.ts';

export { APP_PAGE } from './browser.ts';

interface Fixtures {
  /** Address of the served game, with a closing "/". */
  site: string;
  browser: Browser;
  /** A fresh page, 844 × 390, that has opened nothing yet. */
  page: Page;
}

const withPage = test.extend<Fixtures>({
  site: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the fixtures off the pattern.
    async ({}, use) => {
      const { site, close } = await serve();
      await use(site);
      await close();
    },
    { scope: 'file' },
  ],
  browser: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the fixtures off the pattern.
    async ({}, use) => {
      const browser = await launchBrowser();
      await use(browser);
      await browser.close();
    },
    { scope: 'file' },
  ],
  page: async ({ browser }, use) => {
    const context = await browser.newContext({ viewport: { width: 844, height: 390 } });
    await use(await context.newPage());
    await context.close();
  },
});

const runnable = findChromium() !== undefined || process.env.CI === 'true';

/** A test in a real browser; the server and the browser are shared by the tests of a file. */
export const pageTest = runnable ? withPage : withPage.skip;
