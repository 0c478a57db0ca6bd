import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { pageTest } from '#testing';
import { at, openGame, takesPresses, tap } from './game.fixture.ts';

async function press(page: Page, ...keys: string[]): Promise<void> {
  for (const key of keys) await page.keyboard.press(key);
}

pageTest(
  'keys stay alive at the last round, after a tap and in a pause',
  async ({ page, site }) => {
    await openGame(page, site);
    await tap(page, 'Liga');
    // A ring is for keys only.
    expect(await page.locator(':focus-visible').count()).toBe(0);
    await tap(page, /^QVM/, 'Jogar com o QVM');

    const round = () => page.textContent('.round-choice h2');
    await takesPresses(page);
    await page.getByRole('tab', { name: 'Rodadas' }).press('Enter');
    await page.getByRole('button', { name: 'Próxima rodada' }).focus();
    await press(page, ...Array(8).fill('Enter'));
    expect(await round()).toBe('Rodada 9 de 9');
    await press(page, 'Enter', 'ArrowRight', 'Enter');
    expect(await round()).toBe('Rodada 9 de 9');
    await page.locator('.hub').click({ position: { x: 5, y: 200 } });
    await press(page, 'ArrowDown', 'Enter');
    await at(page, 'menu');

    await tap(page, 'Liga');
    await page.getByRole('tab', { name: 'Jogo' }).click();
    await tap(page, 'Jogar', 'Sortear carta', 'Jogar partida');
    await page.waitForSelector('body.is-playing');
    for (const screen of ['pause', '', 'pause']) {
      await press(page, 'p');
      await at(page, screen);
    }
  },
);
