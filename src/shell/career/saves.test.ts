import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { pageTest } from '#testing';
import { at, tap } from '../game.fixture.ts';
import { openCareer } from './career.fixture.ts';

/** Leaves less than a kilobyte of the device. */
const fillDevice = (page: Page) =>
  page.evaluate(() => {
    for (let size = 2 ** 22, n = 0; size >= 512; n++) {
      try {
        localStorage.setItem(`filler${n}`, 'x'.repeat(size));
      } catch {
        size /= 2;
      }
    }
  });

const onDevice = (page: Page) => page.evaluate(() => JSON.stringify({ ...localStorage }));
const played = (page: Page) =>
  page.evaluate(() => {
    const { saveId, ...career } = find('CarreiraUI')!.state()!.c;
    return JSON.stringify(career);
  });

/** Waits until all that has changed is in the database: its transactions take their turns. */
const copied = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<void>((done) => {
        const opening = indexedDB.open('torvane-textos');
        opening.onsuccess = () => {
          const look = opening.result.transaction('textos').objectStore('textos').count();
          look.onsuccess = () => done();
        };
      }),
  );

async function toMenu(page: Page): Promise<void> {
  while ((await page.locator('#shell[data-screen="menu"]:not([hidden])').count()) === 0) {
    await page.keyboard.press('Escape');
  }
}

pageTest('what is played on a full device is there once it has room', async ({ page, site }) => {
  await openCareer(page, site);
  await toMenu(page);
  await tap(page, 'Saves', 'Copiar', 'Voltar');
  await fillDevice(page);

  const refusal = page.getByText('Espaço do aparelho cheio');
  await tap(page, /^Carreira/, /^Avançar/);
  await refusal.waitFor();
  await tap(page, /^Jogar/, 'Simular');
  await page.locator('.car-screen.partida').waitFor();
  await tap(page, /^Avançar/);
  await page.locator('.car-screen.central').waitFor();
  const career = await played(page);

  await toMenu(page);
  await tap(page, 'Saves');
  const before = await onDevice(page);
  await tap(page, 'Copiar');
  await at(page, 'confirm');
  await tap(page, 'Voltar');
  expect(await onDevice(page)).toBe(before);

  // The older one of the two.
  await page.getByRole('button', { name: 'Excluir' }).last().click();
  await tap(page, 'Excluir');
  await page.getByText('Tudo salvo').waitFor();
  await page.reload();
  await at(page, 'menu');
  await tap(page, /^Carreira/);
  expect(await played(page)).toBe(career);
});

pageTest('a browser that is killed has everything at its next start', async ({ page, site }) => {
  await openCareer(page, site);
  await toMenu(page);
  await tap(page, 'Saves');
  // The second press makes no copy of the copy.
  await page.getByRole('button', { name: 'Copiar' }).dblclick();
  // What it has brought to the disk by then.
  const onDisk = await page.evaluate(() => ({ ...localStorage }));
  await page.getByRole('button', { name: 'Excluir' }).last().click();
  await tap(page, 'Excluir', 'Carregar', /^Avançar/, /^Jogar/, 'Simular');
  await page.locator('.car-screen.partida').waitFor();
  const career = await played(page);
  await copied(page);

  await page.evaluate((texts) => {
    localStorage.clear();
    Object.assign(localStorage, texts);
  }, onDisk);
  await page.reload();
  await at(page, 'menu');
  await tap(page, 'Saves');
  expect(await page.locator('.saves strong').allTextContents()).toEqual(['Kivora · cópia']);
  await tap(page, 'Carregar');
  expect(await played(page)).toBe(career);
});
