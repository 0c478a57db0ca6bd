import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { pageTest } from '#testing';
import { at, openGame, tap } from './game.fixture.ts';

/** Waits until a tab gives way, and has it go on from what was played last. */
async function goOn(page: Page): Promise<void> {
  await page.getByText('Aberto em outra aba').waitFor();
  await tap(page, 'Continuar aqui');
  await at(page, 'menu');
}

pageTest('no tab undoes what another has played', async ({ page, site }) => {
  await openGame(page, site);
  await tap(page, 'Liga', /^QVM/, 'Jogar com o QVM');
  const other = await page.context().newPage();
  await openGame(other, site);
  await tap(other, 'Liga', 'Jogar', 'Sortear carta', 'Jogar partida', 'Pausar partida');

  // Its match can't count any more.
  await tap(page, 'Simular', 'Continuar');
  await goOn(other);
  await tap(page, 'Simular', 'Continuar');
  await tap(other, /^Liga.*Rodada 3 de 9/, 'Simular', 'Continuar');
  await tap(page, 'Simular');
  await goOn(page);
  expect(await page.textContent('nav')).toContain('Rodada 4 de 9');
});
