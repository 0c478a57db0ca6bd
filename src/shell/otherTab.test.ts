import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { pageTest } from '#testing';
import { openCareer } from './career/career.fixture.ts';
import { at, openGame, tap } from './game.fixture.ts';

async function openBeside(page: Page, site: string): Promise<Page> {
  const other = await page.context().newPage();
  await openGame(other, site);
  return other;
}

/** Waits until a tab gives way, and has it go on from what was played last. */
async function goOn(page: Page): Promise<void> {
  await page.getByText('Aberto em outra aba').waitFor();
  const questions: string[] = [];
  page.on('dialog', (dialog) => {
    questions.push(dialog.type());
    void dialog.accept();
  });
  await tap(page, 'Continuar aqui');
  await at(page, 'menu');
  expect(questions).toEqual([]);
}

pageTest('no tab undoes what another has played in the League', async ({ page, site }) => {
  await openGame(page, site);
  await tap(page, 'Liga', /^QVM/, 'Jogar com o QVM');
  const other = await openBeside(page, site);
  await tap(page, 'Simular', 'Continuar');
  await tap(other, /^Liga.*Rodada 2 de 9/, 'Jogar', 'Sortear carta');
  await tap(page, 'Simular', 'Continuar');
  // Neither a match to come nor one that goes on can count any more.
  await tap(other, 'Jogar partida');
  await goOn(other);
  await tap(other, /^Liga/, 'Jogar', 'Sortear carta', 'Jogar partida', 'Pausar partida');
  await tap(page, 'Simular');
  await other.getByText('A partida daqui não conta mais').waitFor();
  await goOn(other);
  expect(await other.textContent('nav')).toContain('Rodada 4 de 9');
});

pageTest('a career is read in two tabs, and played or deleted in one', async ({ page, site }) => {
  await openCareer(page, site);
  const other = await openBeside(page, site);
  await tap(page, /^Avançar/, 'Comandar', 'Sortear carta', /partida$/, 'Pausar partida');
  await tap(other, /^Carreira/);
  await other.locator('[data-nav="caixa"]').click();
  await other.locator('[data-msg]').first().click();

  await tap(page, 'Simular o restante', 'Simular');
  await page.waitForSelector('#car:not([hidden])');
  await goOn(other);
  await tap(other, 'Saves', 'Excluir', 'Excluir');
  await goOn(page);
  expect(await page.textContent('nav')).toContain('Escolha um clube');
});
