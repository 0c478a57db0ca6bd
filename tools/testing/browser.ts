import { fileURLToPath } from 'node:url';
import { type Browser, chromium, type Page } from 'playwright-core';
import { createServer } from 'vite';
import { findChromium } from './chromium.ts';

export const APP_PAGE = 'scratchpad/velbo-nimbra-mvp/index.html';
/** Holds nothing, and lies beside the app page: the game's addresses start from there. */
export const BARE_PAGE = APP_PAGE.replace('index.html', 'asset-status.json');

/** Serves the game from its sources at a free port; `site` ends with "/". */
export async function serve(): Promise<{ site: string; close: () => Promise<void> }> {
  const server = await createServer({
    configFile: fileURLToPath(new URL('../../vite.config.ts', import.meta.url)),
    server: { port: 0, hmr: false, watch: null },
    logLevel: 'error',
  });
  await server.listen();
  return { site: server.resolvedUrls?.local[0] ?? '', close: () => server.close() };
}

/** A browser that draws 3D without a graphics card. */
export const launchBrowser = (): Promise<Browser> =>
  chromium.launch({
    executablePath: findChromium() ?? 'chromium',
    args: ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
  });

/** Has `work` done in a page of its own that sets up `program` instead of the game's modules. */
export async function inPage<Result>(
  program: string,
  work: (page: Page, open: () => Promise<unknown>) => Promise<Result>,
): Promise<Result> {
  const { site, close } = await serve();
  const browser = await launchBrowser();
  try {
    const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
    await page.route('**/src/app/program.ts*', (route) =>
      route.fulfill({ contentType: 'text/javascript', body: program }),
    );
    return await work(page, () => page.goto(site + APP_PAGE));
  } finally {
    await browser.close();
    await close();
  }
}
