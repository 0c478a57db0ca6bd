import { expect } from 'vitest';
import { pageTest } from '#testing';
import { openCareer } from '../shell/career/career.fixture.ts';

pageTest('whoever presses twice lets the days pass once', async ({ page, site }) => {
  await openCareer(page, site);
  await page.waitForSelector('#car:not([hidden])');
  const second = await page.evaluate(async () => {
    const view = find('CarreiraUI')!.state()!;
    const { date } = view.c;
    const advance = document.querySelector<HTMLElement>('[data-go]')!;
    // The second press comes in the very moment that shows the next day, which has a match.
    await new Promise<void>((resolve) => {
      const look = () => view.c.date !== date && resolve();
      new MutationObserver(look).observe(advance, {
        childList: true,
        subtree: true,
        characterData: true,
      });
      advance.click();
    });
    const key = new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true });
    advance.dispatchEvent(key);
    advance.dispatchEvent(new MouseEvent('click', { detail: 2, bubbles: true }));
    return { refused: key.defaultPrevented, screen: view.screen, waiting: view.waiting };
  });
  expect(second).toEqual({ refused: true, screen: 'central', waiting: false });
});
