import { fileURLToPath } from 'node:url';
import type { Page } from 'playwright-core';
import { vi } from 'vitest';
import type { find as findModule } from '#common';
import type { MatchSession } from '#match';
import { APP_PAGE } from '#testing';

declare global {
  /** The page's modules, for tests in the page. */
  var find: typeof findModule;
  /** The match on screen, or the still one behind the menus. */
  var session: MatchSession;
}

// The first page of a file waits for the server to compile the whole game.
vi.setConfig({ testTimeout: 90_000 });

/** Where the page finds a source file. */
const served = (path: string) => `/@fs${fileURLToPath(new URL(path, import.meta.url))}`;

/** The whole game, but its arena draws nothing. */
const PROGRAM = `
  import { find, publish } from '${served('../common/index.ts')}';
  import { PROGRAM as whole } from '${served('../app/program.ts')}?whole';
  publish('NimbraRenderer', class {
    ready = globalThis.noArena ? Promise.reject(new Error('Sem 3D.')) : Promise.resolve();
    inputToWorld = (x, y) => ({ x, y });
    render() {}
    setMode() {}
    setQuality() {}
    resetMatchPresentation() {}
    loadBlender = async () => false;
    dispose() {}
  });
  publish('VelboDebug', {
    on: true,
    draw: (_view, _renderer, session) => Object.assign(globalThis, { session }),
  });
  globalThis.find = find;
  find('Pelmora').skip();
  export const PROGRAM = whole.filter(({ name }) => name !== 'VelboDebug');
`;

/** Opens the game without its splash, and waits for the menu or another screen. */
export async function openGame(page: Page, site: string, screen = 'menu'): Promise<void> {
  await page.route('**/src/app/program.ts', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: PROGRAM }),
  );
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.goto(site + APP_PAGE);
  await at(page, screen);
}

/** Waits for a screen of the shell, or for the match when it is "". */
export const at = (page: Page, screen: string) =>
  page.waitForSelector(`#shell[data-screen="${screen}"]`, { state: 'attached' });

/** Taps buttons one after the other, each named as the user reads it. */
export async function tap(page: Page, ...names: (string | RegExp)[]): Promise<void> {
  for (const name of names) {
    await page.getByRole('button', { name }).locator('visible=true').first().click();
  }
}
