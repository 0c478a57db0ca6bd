import { APP_PAGE, DRAW_CALLS, launchBrowser, replaceProgram } from '../testing/browser.ts';
import { serve } from '../testing/site.ts';
import type { Frame } from './film.page.ts';
import type { Wanted } from './game.page.ts';

export interface Shoot extends Wanted {
  from: number;
  to: number;
  count: number;
  width: number;
  height: number;
  touch: boolean;
}

/** For a page's start: the arena is painted only for a picture. */
const PAINT_WHEN_ASKED = `
  for (const call of ${JSON.stringify(DRAW_CALLS)}) {
    const draw = WebGL2RenderingContext.prototype[call];
    WebGL2RenderingContext.prototype[call] = function (...what) {
      if (globalThis.painting) draw.apply(this, what);
    };
  }`;

const FRAME = 16;

/** The whole screen around an event, in the page's own time: ceremonies and replays take theirs. */
export async function filmScreen(shoot: Shoot): Promise<Frame[]> {
  const { site, close } = await serve();
  const browser = await launchBrowser();
  try {
    const { width, height, touch: hasTouch, from, to, count, ...wanted } = shoot;
    const context = await browser.newContext({
      viewport: { width, height },
      hasTouch,
      isMobile: hasTouch,
    });
    const page = await context.newPage();
    page.setDefaultTimeout(0);
    page.on('pageerror', (error) => console.error(error));
    page.on('console', (m) => {
      if (m.type() === 'error') console.error(m.text());
    });
    await page.addInitScript(PAINT_WHEN_ASKED);
    await replaceProgram(page, new URL('game.page.ts', import.meta.url));
    await page.clock.install();
    await page.goto(site + APP_PAGE);
    await page.waitForSelector('#shell[data-screen="menu"]', { state: 'attached' });
    const event = await page.evaluate(([what, before]) => reel.wind(what, before), [
      wanted,
      Math.max(6, -from + 1),
    ] as const);
    console.log(JSON.stringify(event));
    await page.clock.pauseAt(await page.evaluate(() => Date.now() + 500));
    // Ceremonies may still hold the match up.
    let time = Number.NEGATIVE_INFINITY;
    while (time < from - FRAME / 1000) {
      await page.clock.runFor(FRAME);
      time = (await page.evaluate(() => reel.elapsed())) - event.at;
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
