import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { APP_PAGE, pageTest, replaceProgram } from '#testing';
import type { CeremonyMoment, WatchedView } from '../moment.ts';
import { STAGE } from './tolvarBroadcast.page.ts';

/** Puts television over an empty stage. */
async function open(page: Page, site: string): Promise<void> {
  await replaceProgram(page, new URL('tolvarBroadcast.page.ts', import.meta.url));
  await page.goto(site + APP_PAGE);
  await page.waitForFunction('globalThis.overlay');
}

/** Shows frames, and answers how much that changed on the page. */
const show = (page: Page, view: object, moment: object | null = null, frames = 1) =>
  page.evaluate(
    async ([shown, presented, count]) => {
      changes.length = 0;
      for (let i = 0; i < count; i++) {
        overlay.update(shown as WatchedView, presented as CeremonyMoment | null);
      }
      await Promise.resolve();
      return changes.length;
    },
    [view, moment, frames] as const,
  );

const texts = async (page: Page, selector: string) =>
  (await page.locator(selector).allInnerTexts()).map((text) => text.replace('\n', ' '));

pageTest('the page changes with the match, and shows names as they are', async ({ page, site }) => {
  await open(page, site);
  const sanction = (player: string, kind: string) => ({ team: 0, player, kind, until: 90 });
  const view = {
    clock: 30,
    phase: 'double',
    players: [
      { id: 'a', name: '<b>Zé</b>', number: 7 },
      { id: 'b', name: 'Ana', number: 8 },
    ],
    sanctions: [sanction('a', 'yellow')],
  };
  expect(await show(page, view)).toBeGreaterThan(0);
  expect(await show(page, view, null, 120)).toBe(0);
  expect(await texts(page, '.tlb-chips > li')).toEqual(['7 <B>ZÉ</B> 01:00']);

  const chip = await page.locator('.tlb-chips > li').elementHandle();
  await show(page, { ...view, sanctions: [...view.sanctions, sanction('b', 'red')] });
  expect(await texts(page, '.tlb-chips > li')).toEqual(['8 ANA 01:00', '7 <B>ZÉ</B> 01:00']);
  expect(await chip!.evaluate((element) => element.matches('li:last-child'))).toBe(true);

  const jumps = await page.evaluate(() => {
    dispatchEvent(new Event('arena-goal-pulse'));
    return document.querySelector('.score-numbers')!.getAnimations().length;
  });
  expect(jumps).toBe(1);

  await page.evaluate(() => {
    overlay.dispose();
    overlay.dispose();
  });
  const left = await page.evaluate(() => document.body.innerHTML.replace(/ (class|style)=""/g, ''));
  expect(left.replace(/\s/g, '')).toBe(STAGE.replace(/\s/g, ''));
});

pageTest('the ball’s release is counted down and called out', async ({ page, site }) => {
  await open(page, site);
  // Time stands still between the looks, however long they take.
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  const says = async (view: object, moment: object | null = null) => {
    await show(page, view, moment);
    return texts(page, '.tlb-countdown');
  };
  const moment = (kind: string) => ({ kind, id: 1, time: 1, duration: 4, hold: true });
  expect(await says({ stage: 'countdown', timer: 3 })).toEqual(['3']);
  expect(await says({ stage: 'countdown', timer: 1.99 }, moment('replay'))).toEqual(['2']);
  expect(await says({ stage: 'countdown', timer: 1 }, moment('opening'))).toEqual([]);
  expect(await says({ stage: 'drop' })).toEqual(['VALENDO']);
  expect(await says({ stage: 'drop' }, moment('matchball'))).toEqual([]);
  expect(await says({ stage: 'drop' })).toEqual(['VALENDO']);
  await page.clock.runFor(750);
  expect(await says({ stage: 'drop' })).toEqual([]);
});
