import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { type LeagueEdition, leagueTable } from '#competition';
import { pageTest } from '#testing';
import { at, openGame, tap } from '../game.fixture.ts';

/** Has every club and its best known athletes bear names that would run if they were markup. */
async function plantMarkup(page: Page): Promise<void> {
  const bait = (name: string) => `<img src=x onerror=alert(1)>${name}`;
  await page.route('**/teams.json', async (route) => {
    const response = await route.fetch();
    const register = await response.json();
    for (const club of register.teams) {
      club.name = bait(club.name);
      for (const athlete of Object.values(club.roster).flat() as { nome: string }[]) {
        athlete.nome = bait(athlete.nome);
      }
    }
    await route.fulfill({ response, json: register });
  });
}

const tab = (page: Page, name: string) => page.getByRole('tab', { name }).click();

/** Rows of the table as the user reads them: club, games, wins, losses and points. */
const tableOnScreen = (page: Page) =>
  page.locator('.hub .stack .standings tbody tr').evaluateAll((rows) =>
    rows.map((row) => {
      const cells = [...row.querySelectorAll('td')].map((cell) => cell.textContent?.trim());
      return [cells[1], cells[3], cells[4], cells[5], cells.at(-1)].join(' ');
    }),
  );

async function tableFromSave(page: Page): Promise<string[]> {
  const save = await page.evaluate(() => localStorage.getItem('torvane.league.v1'));
  const league: LeagueEdition = JSON.parse(save!);
  return leagueTable(league).map(({ abbr, j, v, d, pts }) =>
    [abbr === 'KIV' ? 'KIVORA' : abbr, j, v, d, pts].join(' '),
  );
}

pageTest('a whole season by taps, and on to the next', async ({ page, site }) => {
  const alerts: string[] = [];
  page.on('dialog', (dialog) => {
    alerts.push(dialog.message());
    void dialog.dismiss();
  });
  await plantMarkup(page);
  await openGame(page, site);
  await tap(page, 'Liga', /^QVM/, 'Jogar com o QVM');

  // A double tap doesn't draw the card, too.
  await page.getByRole('button', { name: 'Jogar' }).dblclick();
  await tap(page, 'Sortear carta', 'Jogar partida', 'Pausar partida');
  await tap(page, 'Simular o restante');
  // A fast device shows for a moment only that it plays on; Back doesn't end that.
  const answers = await page
    .getByRole('button', { name: 'Simular', exact: true })
    .evaluate((button: HTMLElement) => {
      button.click();
      return [document.getElementById('shell')!.dataset.screen, VelboBack()];
    });
  expect(answers).toEqual(['sim', true]);
  await at(page, 'result');
  expect(await page.locator('aside .fixture').count()).toBe(4);
  await tap(page, 'Continuar');

  for (let round = 2; round <= 9; round++) {
    if (round === 5) {
      await openGame(page, site);
      await tap(page, 'Liga');
    }
    await tab(page, 'Jogo');
    await tap(page, 'Simular', 'Continuar');
    await tab(page, 'Tabela');
    const rows = await tableOnScreen(page);
    expect(rows).toEqual(await tableFromSave(page));
    expect(rows[0]).toContain(` ${round} `);
  }
  await tab(page, 'Artilharia');
  expect(await page.locator('.ranking').textContent()).toContain('<img src=x');
  const [place, goals] = await page
    .locator('.ranking > .row:first-child > .figure')
    .evaluateAll((figures) => figures.map((figure) => figure.getBoundingClientRect().top));
  expect(goals, 'place and goals share a line').toBeCloseTo(place!, -1);

  await tab(page, 'Jogo');
  for (const _stage of ['Quartas de final', 'Semifinais', 'Final']) {
    await tap(page, /^Simular/, 'Continuar');
  }
  await at(page, 'edition');
  expect(await page.locator('.verdict').textContent()).toContain('<img src=x');
  await tap(page, 'Nova temporada');
  await at(page, 'hub');
  expect(await page.textContent('h1')).toBe('Liga · Temporada 2');
  expect(alerts).toEqual([]);
});
