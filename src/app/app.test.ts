import { expect } from 'vitest';
import { pageTest } from '#testing';

pageTest('the entry page leads to the game and leaves no history entry', async ({ page, site }) => {
  await page.goto(site);
  await page.waitForURL(/velbo-nimbra-mvp/);
  expect(await page.title()).toBe('Torvane');
  expect(await page.evaluate(() => history.length)).toBe(2);
});
