import { type Browser, chromium, type Page } from 'playwright-core';
import { findChromium } from './programs.ts';
import { serve } from './site.ts';

export const APP_PAGE = 'scratchpad/velbo-nimbra-mvp/index.html';
/** Holds nothing, and lies beside the app page: the game's addresses start from there. */
export const BARE_PAGE = APP_PAGE.replace('index.html', 'asset-status.json');

/** Milliseconds that a page may take for one thing; a busy machine needs many. */
export const PATIENCE = 120_000;

const FLAGS = [
  ...['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
  // What is no 3D is painted faster without going through a graphics card that isn't there.
  '--disable-gpu-compositing',
  // The address bar, which nobody sees, would load two pages of its own beside each of a test.
  '--disable-features=WebUIOmniboxPopup,WebUIOmniboxAimPopup',
];

/** A browser that draws 3D without a graphics card. */
export const launchBrowser = (): Promise<Browser> =>
  chromium.launch({ executablePath: findChromium() ?? 'chromium', args: FLAGS });

/** For a page's start: has calls to the graphics card come to nothing, while the game still counts them. */
const inVain = (...calls: string[]) => `
  for (const call of ${JSON.stringify(calls)}) WebGL2RenderingContext.prototype[call] = () => {};`;

export const DRAW_CALLS = [
  ...['drawElements', 'drawArrays'],
  ...['drawElementsInstanced', 'drawArraysInstanced'],
];
export const DRAW_NOTHING = inVain(...DRAW_CALLS);
/** Not even textures reach the graphics card. */
export const SHOW_NOTHING = DRAW_NOTHING + inVain('texImage2D', 'texSubImage2D', 'generateMipmap');

/** How pages ask for a `*.page.ts`. */
export const pathOf = ({ href }: URL): string =>
  href.replace(new URL('../..', import.meta.url).href, './');

/** Has a page set up the `PROGRAM` of a `*.page.ts` instead of the game's. */
export const replaceProgram = (page: Page, module: URL): Promise<unknown> =>
  page.addInitScript((program) => Object.assign(globalThis, { program }), pathOf(module));

/** Has `work` done in a page of its own that sets up a `*.page.ts` instead of the game. */
export async function inPage<Result>(
  program: URL,
  work: (page: Page, open: () => Promise<unknown>) => Promise<Result>,
): Promise<Result> {
  const { site, close } = await serve();
  const browser = await launchBrowser();
  try {
    const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
    await replaceProgram(page, program);
    return await work(page, () => page.goto(site + APP_PAGE));
  } finally {
    await browser.close();
    await close();
  }
}
