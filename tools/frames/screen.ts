import { APP_PAGE, DRAW_CALLS, launchBrowser, replaceProgram } from '../testing/browser.ts';
import { serve } from '../testing/site.ts';
import type { Frame } from './film.page.ts';
import type { Played } from './game.page.ts';

export interface ScreenTake extends Played {
  /** Seconds, from the event on. */
  from: number;
  to: number;
  count: number;
  width: number;
  height: number;
  /** A phone's screen. */
  touch: boolean;
}

/** For a page's start: the arena moves on, but is painted only for a picture. */
const PAINT_WHEN_ASKED = `
  for (const call of ${JSON.stringify(DRAW_CALLS)}) {
    const draw = WebGL2RenderingContext.prototype[call];
    WebGL2RenderingContext.prototype[call] = function (...what) {
      if (globalThis.painting) draw.apply(this, what);
    };
  }`;

/** Milliseconds of a frame of the game. */
const FRAME = 16;
/** Seconds of play before the first picture: a replay shows them. */
const RUN_UP = 5;

/** The whole screen around an event as a player sees it: ceremonies and replays take their time. */
export async function filmScreen(take: ScreenTake): Promise<Frame[]> {
  const { width, height, touch, from, to, count, ...wanted } = take;
  const { site, close } = await serve();
  const browser = await launchBrowser();
  try {
    const viewport = { width, height };
    const context = await browser.newContext({ viewport, hasTouch: touch, isMobile: touch });
    const page = await context.newPage();
    page.setDefaultTimeout(0);
    page.on('pageerror', (error) => console.error(error));
    await page.addInitScript(PAINT_WHEN_ASKED);
    await replaceProgram(page, new URL('game.page.ts', import.meta.url));
    await page.clock.install();
    await page.goto(site + APP_PAGE);
    await page.waitForSelector('#shell[data-screen="menu"]', { state: 'attached' });
    const at = await page.evaluate(([what, before]) => reel.wind(what, before), [
      wanted,
      RUN_UP - Math.min(0, from),
    ] as const);
    // From here on time passes frame by frame.
    await page.clock.pauseAt(await page.evaluate(() => Date.now() + 500));
    let time = Number.NEGATIVE_INFINITY;
    while (time < from - FRAME / 1000) {
      await page.clock.runFor(FRAME);
      time = (await page.evaluate(() => reel.elapsed())) - at;
    }
    const frames: Frame[] = [];
    const interval = (to - from) / Math.max(1, count - 1);
    while (frames.length < count) {
      const due = from + frames.length * interval;
      const steps = Math.max(1, Math.round((1000 * (due - time)) / FRAME));
      if (steps > 1) await page.clock.runFor((steps - 1) * FRAME);
      await page.evaluate('globalThis.painting = true');
      await page.clock.runFor(FRAME);
      const image = await page.screenshot({ animations: 'disabled' });
      await page.evaluate('globalThis.painting = false');
      time += (steps * FRAME) / 1000;
      frames.push({ time, image: `data:image/png;base64,${image.toString('base64')}` });
    }
    return frames;
  } finally {
    await browser.close();
    await close();
  }
}
