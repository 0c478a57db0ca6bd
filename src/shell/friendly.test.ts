import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { store } from '#common';
import { pageTest } from '#testing';
import { lastFriendly } from './friendly.ts';
import { at, openGame, tap } from './game.fixture.ts';

test.each([
  ['["OKR","TZM"]', ['OKR', 'TZM']],
  ['["OKR","OKR"]', ['R8N', 'KIV']],
  ['["OKR","TZM","KIV"]', ['R8N', 'KIV']],
  ['{"0":"OKR","1":"TZM"}', ['R8N', 'KIV']],
  ['OKR', ['R8N', 'KIV']],
])('the stored pair %s means %j', (text, pair) => {
  store.set('velboNimbra.teams', text);
  expect(lastFriendly()).toEqual(pair);
});

const PREPARE = ['Amistoso', /^OKR/, /^TZM/, 'Sortear carta'];

/** Plays the match on screen to its end at once, which only a competition's pause offers. */
const finishMatch = (page: Page) =>
  page.evaluate(async () => void (await find('VelboApp')!.finishFast()));

/** What the scorers listed for each club add up to. */
const pointsListed = (page: Page) =>
  page.locator('.result .side').evaluateAll((sides) =>
    sides.map((side) => {
      const points = [...side.querySelectorAll('li')].map(
        (line) => line.querySelector('strong')?.textContent ?? 1,
      );
      return points.reduce<number>((sum, more) => sum + Number(more), 0);
    }),
  );

const isPlaying = (page: Page) => page.waitForSelector('body.is-playing');

pageTest('a friendly, another one like it, and the menu', async ({ page, site }) => {
  await openGame(page, site);
  await tap(page, ...PREPARE, 'Comandar');
  await isPlaying(page);
  await finishMatch(page);
  await at(page, 'result');
  expect(await page.locator('.result .side h2').allTextContents()).toEqual(['OKR', 'TZM']);
  const score = (await page.textContent('.result h1'))!.match(/(\d+) × (\d+)/)!;
  expect(await pointsListed(page)).toEqual(score.slice(1).map(Number));

  await tap(page, 'Jogar de novo');
  await at(page, '');
  expect(await page.getAttribute('body', 'data-mode')).toBe('coach');
  await finishMatch(page);
  await at(page, 'result');
  await tap(page, 'Menu');
  await at(page, 'menu');
  expect(await page.textContent('nav')).toContain('OKR × TZM');
  expect(await page.evaluate(() => find('VelboApp')!.inMatch())).toBe(false);
});

pageTest('an arena that does not open leads back to the menu', async ({ page, site }) => {
  await openGame(page, site);
  await page.evaluate('noArena = true');
  await tap(page, ...PREPARE, /^Jogar/);
  await at(page, 'confirm');
  expect(await page.textContent('[role=alertdialog]')).toContain('Sem 3D.');
  await tap(page, 'Voltar');
  await at(page, 'menu');

  await page.evaluate('noArena = false');
  await tap(page, ...PREPARE, /^Jogar/);
  await isPlaying(page);
});
