import type { Browser, Page } from 'playwright-core';
import { inject, test } from 'vitest';
import { launchBrowser, PATIENCE, SHOW_NOTHING } from './browser.ts';
import { hasWebKit } from './programs.ts';

export { APP_PAGE, DRAW_CALLS, launchBrowser, replaceProgram } from './browser.ts';
export { caller } from './caller.ts';
export { inProcesses } from './processes.ts';
export { serveBuilt } from './site.ts';
export { launchWebKit } from './webkit.ts';

/** The whole game, but its arena draws nothing. */
export const STILL_GAME = new URL('still.page.ts', import.meta.url);

interface Fixtures {
  /** Address of the served game, with a closing "/". */
  site: string;
  browser: Browser;
  /** A fresh page, 844 × 390, that has opened nothing yet. */
  page: Page;
}

const withPage = test.extend<Fixtures>({
  site: inject('site'),
  browser: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the fixtures off the pattern.
    async ({}, use) => {
      const browser = await launchBrowser();
      browser.on('context', (context) => {
        context.setDefaultTimeout(PATIENCE);
        void context.addInitScript(SHOW_NOTHING);
      });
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

/** A test in a real browser, which the tests of a file share; its 3D stays undrawn. */
export const pageTest = inject('site') ? withPage : withPage.skip;

/** A test that opens a WebKit of its own. */
export const webKitTest = test.skipIf(!hasWebKit() && process.env.CI !== 'true');
