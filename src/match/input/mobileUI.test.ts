import { fileURLToPath } from 'node:url';
import { expect } from 'vitest';
import { APP_PAGE, pageTest } from '#testing';

const served = (path: string) => `/@fs${fileURLToPath(new URL(path, import.meta.url))}`;

/** Only the phone's layout is set up: what opens after it would cover the page. */
const PROGRAM = `import { setUpMobileUI } from '${served('./mobileUI.ts')}';
  export const PROGRAM = [{ name: 'MobileUI', setUp: setUpMobileUI }];`;

/** Puts a match on the page that remembers only whether it is paused. */
const FAKE_MATCH = `import('${served('../../common/index.ts')}').then(({ publish }) => {
  document.body.insertAdjacentHTML('beforeend', '<p id="rotate-hint" hidden></p>');
  window.paused = false;
  publish('VelboApp', {
    inMatch: () => true,
    ended: () => false,
    isPaused: () => paused,
    pause: () => { paused = true; },
    resume: () => { paused = false; },
  });
})`;

const LYING = { width: 844, height: 390 };
const UPRIGHT = { width: 390, height: 844 };

pageTest('a match that is played waits while the phone is upright', async ({ browser, site }) => {
  const context = await browser.newContext({ viewport: LYING, hasTouch: true, isMobile: true });
  const page = await context.newPage();
  await page.route('**/src/app/program.ts*', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: PROGRAM }),
  );
  await page.goto(site + APP_PAGE);
  await page.waitForSelector('.progress[aria-valuenow="30"]');
  await page.evaluate(FAKE_MATCH);

  /** Whether the match is paused and the hint shown. */
  const state = () => page.evaluate('[paused, !document.getElementById("rotate-hint").hidden]');
  async function after(action: string) {
    await page.evaluate(action);
    return state();
  }
  async function turned(size: typeof LYING) {
    await page.setViewportSize(size);
    const root = size === UPRIGHT ? 'html.portrait' : 'html:not(.portrait)';
    await page.waitForSelector(root, { state: 'attached', timeout: 5000 });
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
