import { fileURLToPath } from 'node:url';
import { type Browser, chromium } from 'playwright-core';
import { createServer } from 'vite';
import { findChromium } from './chromium.ts';

export const APP_PAGE = 'scratchpad/velbo-nimbra-mvp/index.html';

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
