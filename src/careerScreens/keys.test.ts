import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { Carreira } from '#carreira';
import { pageTest } from '#testing';
import { makeCareer, people, register } from '../carreira/career.fixture.ts';
import { openCareer } from '../shell/career/career.fixture.ts';
import { at, takesPresses } from '../shell/game.fixture.ts';

/** More than any screen on the way has controls. */
const MOST = 60;

/** Goes from control to control until one is called so, and presses it. */
async function press(page: Page, ...names: RegExp[]): Promise<void> {
  for (const name of names) {
    const control = page.getByRole('button', { name }).locator('visible=true').first();
    await control.waitFor();
    const isFocused = () => control.evaluate((button) => button === document.activeElement);
    for (let tabs = 0; tabs < MOST && !(await isFocused()); tabs++)
      await page.keyboard.press('Tab');
    expect(await isFocused(), `${name} is in reach`).toBe(true);
    await takesPresses(page);
    await page.keyboard.press('Enter');
  }
}

pageTest('keys alone lead from the menu to a match and back', async ({ page, site }) => {
  const career = makeCareer();
  const { inbox } = Carreira.create(register, people, { seed: 7, user: 'KIV' });
  const question = inbox.find(({ from }) => from === 'diretoria')!;
  career.inbox = [question];
  await openCareer(page, site, career);
  await page.keyboard.press('Escape');
  await at(page, 'menu');
  await press(page, /^Carreira/);
  const pressFocused = async (mark: string) => {
    await page.waitForSelector(`${mark}:focus`);
    await takesPresses(page);
    await page.keyboard.press('Enter');
  };
  const advance = () => pressFocused('[data-go]');
  // They go on to the question that holds the days, and back.
  await advance();
  await pressFocused('[data-opt]');
  // Whoever keeps pressing lets the days pass, and never lands on a neighbour.
  await advance();
  await page.locator('[data-go]:focus').getByText('Jogar').first().waitFor();
  await advance();
  await press(page, /Sobe com quem/);
  // What comes next takes over from what is gone.
  await pressFocused('[data-play="play"]');
  await press(page, /^Sortear carta/, /partida$/);
  await page.waitForSelector('body.is-playing');
  await page.keyboard.press('Escape');
  await press(page, /^Simular o restante/, /^Simular$/);
  await page.waitForSelector('.car-screen.partida');
  await press(page, /^Classificação/, /^Voltar/);
  // Back leads to where they were.
  await page.locator('[data-nav="tabela"]:focus').waitFor();
  // What is read is gone from the hub, and yet a press too many lets no days pass.
  await page.evaluate((message) => {
    const { inbox } = find('CarreiraUI')!.state()!.c;
    inbox.unshift({ ...message, id: 'm900', kind: 'note', title: 'Recado' });
  }, question);
  await press(page, /^Central/, /^Recado/);
  await page.locator('.caixa :focus').waitFor();
  await page.keyboard.press('Escape');
  await page.locator('.central :focus').waitFor();
  for (const screen of ['partida', 'central']) {
    await page.keyboard.press('Escape');
    await page.waitForSelector(`.car-screen.${screen}`);
  }
  await page.keyboard.press('Escape');
  await at(page, 'menu');
});

pageTest('keys stay where a control was that is gone once used', async ({ page, site }) => {
  await openCareer(page, site);
  // Back leads to the same control, though a row before it has held some back.
  await page.locator('.central [data-more]').waitFor();
  await press(page, /^Todas$/);
  await page.locator('.noticias :focus').waitFor();
  await page.keyboard.press('Escape');
  await page.locator('.central :focus', { hasText: /^Todas$/ }).waitFor();
  // A week is planned place by place.
  await press(page, /^Treino/);
  const place = page.locator('.week [data-tslot]').nth(2);
  await takesPresses(page);
  await place.press('Enter');
  await press(page, /^Semana$/);
  expect(await place.evaluate((button) => button === document.activeElement)).toBe(true);
  // A second press takes back nothing that the first one did.
  await takesPresses(page);
  await place.press('Enter');
  await press(page, /^Físico/, /^Descanso/);
  await page.keyboard.press('Enter');
  await press(page, /^Semana$/);
  expect(await place.innerText()).toBe('Descanso');
  // After a talk an athlete is left alone for some days.
  await press(page, /^Elenco/, /^1 /, /^Conversar/, /^A Elogiar/);
  await page.locator('.perfil :focus').waitFor();
  await press(page, /^Mercado/, /^Negociações/, /^Buscar atletas/);
  await page.locator('.mercado :focus').waitFor();
});
