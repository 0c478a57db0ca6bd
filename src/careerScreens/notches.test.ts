import { expect } from 'vitest';
import { Carreira } from '#carreira';
import { pageTest } from '#testing';
import { makeCareer } from '../carreira/career.fixture.ts';
import { openCareer } from '../shell/career/career.fixture.ts';
import { cutTexts } from '../shell/cutTexts.fixture.ts';
import { SCREENS } from './screens/index.ts';
import type { ScreenKey } from './view.ts';

const WINDOWS = [
  { width: 932, height: 430, notch: 59, narrow: false },
  { width: 812, height: 375, notch: 50, narrow: true },
  { width: 768, height: 1024, notch: 0, narrow: true },
  { width: 1024, height: 768, notch: 0, narrow: false },
];

pageTest('names stay whole between notches and on a tablet', async ({ page, site }) => {
  const career = makeCareer();
  // So that there is a match to prepare.
  career.date = Carreira.nextUserMatch(career)!.date;
  await openCareer(page, site, career);
  await page.waitForSelector('#car:not([hidden])');
  for (const { notch, narrow, ...size } of WINDOWS) {
    await page.setViewportSize(size);
    await page.addStyleTag({
      content: `:root { --safe-area-inset-left: ${notch}px; --safe-area-inset-right: ${notch}px }`,
    });
    // The native shell tells of notches after the window has its size.
    const layout = narrow ? '.car-narrow' : ':root:not(.car-narrow)';
    await page.waitForSelector(layout, { state: 'attached' });
    for (const screen of Object.keys(SCREENS) as ScreenKey[]) {
      await page.evaluate((shown) => {
        const { state, render } = find('CarreiraUI')!;
        state()!.screen = shown;
        render();
      }, screen);
      expect(await cutTexts(page), `${screen}, ${size.width} wide`).toEqual([]);
    }
  }
});

pageTest('letters that the native shell makes larger find their room', async ({ page, site }) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await openCareer(page, site);
  await page.waitForSelector('#car:not([hidden])');
  await page.evaluate(() => document.documentElement.style.setProperty('--font-scale', '1.25'));
  await page.waitForSelector('.car-narrow', { state: 'attached' });
});
