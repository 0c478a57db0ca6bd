import { expect } from 'vitest';
import { pageTest } from '#testing';
import { openCareer } from '../shell/career/career.fixture.ts';
import { at } from '../shell/game.fixture.ts';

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
  'the second press that leads back to a career does nothing there',
  async ({ page, site }) => {
    await openCareer(page, site);
    await page.waitForSelector('#car:not([hidden])');
    await page.keyboard.press('Escape');
    await at(page, 'menu');
    const row = page.getByRole('button', { name: /^Carreira/ }).locator('visible=true');
    const beneath = await row.first().evaluate((button: HTMLElement) => {
      button.click();
      return getComputedStyle(document.querySelector('[data-go]')!).pointerEvents;
    });
    expect(beneath).toBe('none');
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
    const day = page.locator('.slot').first();
    await day.click({ trial: true });
    const beneath = await day.evaluate((button: HTMLElement) => {
      button.click();
      return getComputedStyle(document.querySelector('[data-tauto]')!).pointerEvents;
    });
    expect(beneath).toBe('none');
  },
);
