import { fileURLToPath } from 'node:url';
import { type Browser, chromium, type Page } from 'playwright-core';
import { createServer } from 'vite';
import { test } from 'vitest';
import { findChromium } from './chromium.ts';

export const APP_PAGE = 'scratchpad/velbo-nimbra-mvp/index.html';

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
      const server = await createServer({
        configFile: fileURLToPath(new URL('../../vite.config.ts', import.meta.url)),
        server: { port: 0, hmr: false, watch: null },
        logLevel: 'error',
      });
      await server.listen();
      await use(server.resolvedUrls?.local[0] ?? '');
      await server.close();
    },
    { scope: 'file' },
  ],
  browser: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the fixtures off the pattern.
    async ({}, use) => {
      const browser = await chromium.launch({
        executablePath: findChromium() ?? 'chromium',
        args: ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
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

const runnable = findChromium() !== undefined || process.env.CI === 'true';

/** A test in a real browser; the server and the browser are shared by the tests of a file. */
export const pageTest = runnable ? withPage : withPage.skip;
