import { expect } from 'vitest';
import { pageTest } from '#testing';
import { openCareer } from '../shell/career/career.fixture.ts';
import { cutTexts } from '../shell/cutTexts.fixture.ts';
import { SCREENS } from './screens/index.ts';
import type { ScreenKey } from './view.ts';

pageTest('between the notches of a small phone names stay whole', async ({ page, site }) => {
  await page.setViewportSize({ width: 812, height: 375 });
  await openCareer(page, site);
  await page.waitForSelector('#car:not([hidden])');
  await page.addStyleTag({
    content: ':root { --safe-area-inset-left: 50px; --safe-area-inset-right: 50px }',
  });
  for (const screen of Object.keys(SCREENS) as ScreenKey[]) {
    await page.evaluate((shown) => {
      const { state, render } = find('CarreiraUI')!;
      state()!.screen = shown;
      render();
    }, screen);
    expect(await cutTexts(page), screen).toEqual([]);
  }
});
