import { expect } from 'vitest';
import { pageTest } from '#testing';
import { openGame, tap } from './game.fixture.ts';

pageTest('a tablet that comes with a pen has buttons to play', async ({ page, site }) => {
  await page.setViewportSize({ width: 1024, height: 768 });
  // Its pointer is fine, but doesn't hover.
  await page.addInitScript(() => {
    Object.defineProperty(navigator, 'maxTouchPoints', { value: 5 });
    const ask = matchMedia;
    globalThis.matchMedia = (query) => ask(query.replace('any-hover: hover', 'any-hover: none'));
  });
  await openGame(page, site);
  await tap(page, 'Amistoso', /^OKR/, /^TZM/, 'Sortear carta', /^Jogar/);
  await page.getByRole('button', { name: 'Mover para cima' }).waitFor();
  expect(await page.locator('#controls-hud').isVisible()).toBe(false);
});
