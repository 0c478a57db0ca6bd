import { expect } from 'vitest';
import { pageTest } from '#testing';
import { openCareer } from '../shell/career/career.fixture.ts';

pageTest('a double click lets the days pass once', async ({ page, site }) => {
  await openCareer(page, site);
  await page.getByRole('button', { name: /^Avançar/ }).dblclick({ delay: 100 });
  // The next day has a match, to which a second click would go on.
  await page.getByRole('button', { name: /^Jogar Jogar/ }).waitFor();
  expect(await page.locator('.car-screen.central').count()).toBe(1);
});
