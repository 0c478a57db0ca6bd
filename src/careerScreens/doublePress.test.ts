import { expect } from 'vitest';
import { pageTest } from '#testing';
import { openCareer } from '../shell/career/career.fixture.ts';
import { takesPresses, tap } from '../shell/game.fixture.ts';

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
    const refused = ['Enter', ' '].filter((key) => {
      const press = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true });
      return !advance.dispatchEvent(press);
    });
    advance.dispatchEvent(new MouseEvent('click', { detail: 2, bubbles: true }));
    return { refused, screen: view.screen, waiting: view.waiting };
  });
  expect(second).toEqual({ refused: ['Enter', ' '], screen: 'central', waiting: false });
});

pageTest(
  'the second press that leads back to a career does nothing there, but its lists scroll',
  async ({ page, site }) => {
    await openCareer(page, site);
    await tap(page, 'Táticas');
    const done = page.getByRole('button', { name: 'Pronto' });
    await done.click({ trial: true });
    const beneath = await done.evaluate((button: HTMLElement) => {
      button.click();
      const { x, y } = document.querySelector('.car-screen button')!.getBoundingClientRect();
      return document.elementFromPoint(x + 9, y + 9)!.closest('button, .car-screen')?.className;
    });
    expect(beneath).toMatch(/^car-screen/);
  },
);

pageTest(
  'on a phone, the second press on a day leaves its training alone',
  async ({ page, site }) => {
    await page.setViewportSize({ width: 640, height: 360 });
    await openCareer(page, site);
    await page.waitForSelector('#car:not([hidden])');
    await page.evaluate(() => {
      const screens = find('CarreiraUI')!;
      screens.open(screens.state()!.c, 'treino');
    });
    /** Whether the second press on one control could reach another. */
    const reaches = async (mark: string, other: string) => {
      const control = page.locator(mark).first();
      await control.click({ trial: true });
      return control.evaluate((button: HTMLElement, beneath) => {
        button.click();
        return getComputedStyle(document.querySelector(beneath)!).pointerEvents !== 'none';
      }, other);
    };
    expect(await reaches('.slot', '[data-tauto]')).toBe(false);
    expect(await reaches('[data-back]', '[data-back]')).toBe(false);
  },
);

pageTest('a key that is held presses once, until it is let go', async ({ page, site }) => {
  await openCareer(page, site);
  const advance = page.locator('[data-go]');
  await advance.focus();
  await takesPresses(page);
  await page.keyboard.down('Enter');
  // Now a match awaits the user, and the key repeats itself.
  await advance.getByText('Jogar').first().waitFor();
  await takesPresses(page);
  await page.keyboard.down('Enter');
  expect(await page.locator('.car-screen.central').count()).toBe(1);
});
