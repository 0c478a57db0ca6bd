import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { pageTest } from '#testing';
import { at, openGame, tap } from './game.fixture.ts';

/** What the user sees: a screen's name, the club selection's title, the help or the match. */
const place = (page: Page) =>
  page.evaluate(() => {
    if (document.querySelector('dialog[open]')) return 'help';
    const selection = document.querySelector('#team-select:not([hidden]) h1')?.textContent?.trim();
    if (selection) return selection;
    const paused = document.body.classList.contains('is-paused') ? 'paused ' : '';
    return paused + (document.getElementById('shell')?.dataset.screen || 'match');
  });

const WAYS: Readonly<Record<string, (page: Page) => Promise<unknown>>> = {
  device: (page) => page.evaluate(() => VelboBack()),
  Escape: (page) => page.keyboard.press('Escape'),
  window: (page) => page.evaluate(() => history.back()),
};

/** Taps that lead on from the place before, where they lead, and where Back goes from there. */
const WALK: readonly [taps: (string | RegExp)[], from: string, to: string][] = [
  [['Ajustes'], 'settings', 'menu'],
  [[], 'menu', 'menu'],
  [['Como jogar'], 'help', 'menu'],
  [['Amistoso', /^OKR/], 'Adversário', 'Seu time'],
  [[], 'Seu time', 'menu'],
  [['Liga'], 'Seu clube na Liga', 'menu'],
  [['Liga', /^OKR/, 'Jogar com o OKR'], 'hub', 'menu'],
  [['Liga', 'Simular'], 'result', 'hub'],
  [['Jogar'], 'Pré-jogo', 'hub'],
  [['Jogar', 'Sortear carta', 'Jogar partida'], 'match', 'paused pause'],
  [['Ajustes'], 'paused settings', 'paused pause'],
  [['Como jogar'], 'help', 'paused pause'],
  [['Simular o restante'], 'paused confirm', 'paused pause'],
  [[], 'paused pause', 'match'],
];

pageTest.for(Object.keys(WAYS))('%s: Back from every place', async (way, { page, site }) => {
  await openGame(page, site);
  for (const [taps, from, to] of WALK) {
    await tap(page, ...taps);
    await expect.poll(() => place(page)).toBe(from);
    await page.waitForFunction(
      (name) => name !== 'match' || document.body.classList.contains('is-playing'),
      from,
    );
    const answer = await WAYS[way]!(page);
    if (way === 'device') expect(answer).toBe(from !== 'menu');
    await expect.poll(() => place(page), { message: `from ${from}` }).toBe(to);
  }
});

pageTest("the window's Back leads to no other page", async ({ page, site }) => {
  await openGame(page, site);
  /** Presses it so often before the page answers any, and waits until that has returned to its entry. */
  const press = (times: number) =>
    page.evaluate(
      (entries) =>
        new Promise<void>((done) => {
          addEventListener('popstate', () => history.state?.spare === 0 && done());
          history.go(-entries);
        }),
      times,
    );
  await tap(page, 'Ajustes');
  await press(3);
  await at(page, 'menu');

  await page.goto('about:blank');
  await page.goBack();
  await at(page, 'menu');
  await press(1);
  await at(page, 'menu');
});
