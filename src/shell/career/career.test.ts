import { expect } from 'vitest';
import { findClub } from '#clubs';
import { TacticsPlan } from '#match';
import { pageTest } from '#testing';
import { makeCareer } from '../../carreira/career.fixture.ts';
import { at, freezeMatch, openGame, tap } from '../game.fixture.ts';
import { openCareer } from './career.fixture.ts';

pageTest('a career begins, is copied and deleted', async ({ page, site }) => {
  await openGame(page, site);
  await tap(page, /^Carreira/, /^Assumir o/);
  await page.waitForSelector('#car:not([hidden])');
  await page.keyboard.press('Escape');
  await at(page, 'menu');
  expect(await page.textContent('nav')).toContain('R8N · temporada 1 · Liga');

  await tap(page, 'Saves', 'Copiar');
  const saves = page.locator('.saves strong');
  expect(await saves.allTextContents()).toEqual(['R8N · cópia', 'R8N']);
  await tap(page, 'Excluir', 'Excluir', 'Excluir', 'Excluir');
  expect(await page.textContent('.saves')).toContain('Nenhuma carreira salva');
  await tap(page, 'Voltar');
  expect(await page.textContent('nav')).toContain('Escolha um clube');
});

pageTest('a career on a full device goes on until the game is closed', async ({ page, site }) => {
  await page.addInitScript(() => {
    Storage.prototype.setItem = () => {
      throw new DOMException('', 'QuotaExceededError');
    };
  });
  await openGame(page, site);
  await tap(page, /^Carreira/, /^Assumir o/);
  await page.getByText('Espaço do aparelho cheio').first().waitFor();
  await page.keyboard.press('Escape');
  await at(page, 'menu');
  await tap(page, /^Carreira R8N/);
  await page.waitForSelector('#car:not([hidden])');

  const questions: string[] = [];
  page.on('dialog', (dialog) => {
    questions.push(dialog.type());
    void dialog.accept();
  });
  await page.reload();
  expect(questions).toEqual(['beforeunload']);
});

pageTest('a match commanded in the arena comes back into the career', async ({ page, site }) => {
  const career = makeCareer();
  // A keeper who has come from elsewhere.
  const [own, other] = ['KIV', 'OKR'].map((abbr) => findClub(career.world, abbr)!.roster);
  const keeper = { ...other!.GOL.shift()!, fotoClube: 'OKR' };
  own!.GOL = [keeper];
  career.ath[keeper.nome]!.club = 'KIV';
  const plan = TacticsPlan.defaultPlan(findClub(career.world, 'KIV')!);
  career.matchPlan = plan;
  const [star] = plan.lineup.ATA;
  career.ath[star!]!.susp = 1;
  await openCareer(page, site, career);
  await tap(page, 'Táticas');
  const missing = page.getByRole('region', { name: 'Titulares' }).getByText('indisponível');
  expect(await missing.locator('..').innerText()).toContain(star);
  await tap(page, 'Pronto', 'Táticas', /^2-2-2/);
  expect(await missing.count()).toBe(1);
  await page.keyboard.press('Escape');
  await tap(page, /^Avançar/, 'Comandar', 'Voltar', 'Comandar', 'Sortear carta', /partida$/);
  await freezeMatch(page);
  await tap(page, 'Técnico');
  const panel = page.locator('#coach-panel');
  await panel.getByRole('tab', { name: 'Números' }).click();
  // His old photo, and the new shirt over it.
  await panel.locator('tr', { hasText: keeper.nome }).locator('img').nth(1).waitFor();

  await page.keyboard.press('p');
  await tap(page, 'Simular o restante', 'Simular');
  await page.waitForSelector('#car:not([hidden])');
  await page.reload();
  await at(page, 'menu');
  await tap(page, /^Carreira/);
  const { record, lastMatch, matchPlan } = await page.evaluate(
    () => find('CarreiraUI')!.state()!.c,
  );
  expect(record.games).toBe(1);
  expect(lastMatch?.mc.src).toBe('arena');
  // Somebody stood in for a starter who will be back.
  expect(matchPlan).toEqual(plan);
});

pageTest(
  'a match counts the moment that it is decided, and Back closes the scene that only shows it',
  async ({ page, site }) => {
    await openCareer(page, site);
    await tap(page, /^Avançar/);
    const decide = async () => {
      await tap(page, 'Comandar', 'Sortear carta', /partida$/);
      await page.waitForSelector('body.is-playing');
      await page.waitForFunction(() => session && !session.paused && !session.finished);
      await page.evaluate(() => {
        // Nobody is there to choose.
        session.engine.userTeam = null;
        session.runToEnd();
      });
      await page.waitForFunction(() => find('VelboApp')!.ended());
    };
    await decide();
    await page.reload();
    await at(page, 'menu');
    await tap(page, /^Carreira/);
    const games = () => page.evaluate(() => find('CarreiraUI')!.state()!.c.record.games);
    expect(await games()).toBe(1);

    await tap(page, /^Avançar/);
    await decide();
    expect(await games()).toBe(2);
    const shown = await page.evaluate(() => [VelboBack(), find('CarreiraUI')!.state()!.screen]);
    expect(shown).toEqual([true, 'partida']);
  },
);
