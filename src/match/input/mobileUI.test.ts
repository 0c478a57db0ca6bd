import { expect } from 'vitest';
import { APP_PAGE, pageTest, replaceProgram } from '#testing';

const LYING = { width: 844, height: 390 };
const UPRIGHT = { width: 390, height: 844 };

pageTest('a match that is played waits while the phone is upright', async ({ browser, site }) => {
  const context = await browser.newContext({ viewport: LYING, hasTouch: true, isMobile: true });
  const page = await context.newPage();
  await replaceProgram(page, new URL('mobileUI.page.ts', import.meta.url));
  await page.goto(site + APP_PAGE);
  await page.waitForSelector('.progress[aria-valuenow="30"]');

  /** Whether the match is paused and the hint shown. */
  const state = () => page.evaluate('[paused, !document.getElementById("rotate-hint").hidden]');
  async function after(action: string) {
    await page.evaluate(action);
    return state();
  }
  async function turned(size: typeof LYING) {
    await page.setViewportSize(size);
    const root = size === UPRIGHT ? 'html.portrait' : 'html:not(.portrait)';
    await page.waitForSelector(root, { state: 'attached' });
    return state();
  }

  const body = 'document.body';
  await page.evaluate(`${body}.className = 'is-playing'; ${body}.dataset.mode = 'play'`);
  expect(await turned(UPRIGHT)).toEqual([true, true]);
  expect(await turned(LYING)).toEqual([false, false]);

  // The person's own pause outlasts the turn.
  expect(await after('paused = true')).toEqual([true, false]);
  expect(await turned(UPRIGHT)).toEqual([true, true]);
  expect(await turned(LYING)).toEqual([true, false]);

  // Nothing moves under a menu; the match goes on when it closes.
  await after('paused = false');
  await turned(UPRIGHT);
  expect(await after(`${body}.classList.add('shell-open')`)).toEqual([true, false]);
  expect(await turned(LYING)).toEqual([true, false]);
  expect(await after(`${body}.classList.remove('shell-open')`)).toEqual([false, false]);

  await after(`${body}.dataset.mode = 'coach'`);
  expect(await turned(UPRIGHT)).toEqual([false, false]);
  await context.close();
});
