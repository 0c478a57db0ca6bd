import { expect } from 'vitest';
import { pageTest } from '#testing';
import { at, openGame, tap } from './game.fixture.ts';

pageTest('without its clubs the game can be tried again', async ({ page, site }) => {
  await page.route('**/teams.json', (route) => route.fulfill({ status: 404 }));
  await openGame(page, site, 'error');
  expect(await page.textContent('#shell')).toContain('Cadastro de times indisponível.');
  expect(await page.evaluate(() => VelboBack())).toBe(false);
  await page.unroute('**/teams.json');
  await tap(page, 'Tentar de novo');
  await at(page, 'menu');
});

pageTest('the arena behind the menu is that of the next game', async ({ page, site }) => {
  // Presidents and coaches are no reason to stay shut.
  await page.route('**/gestao.json', (route) => route.fulfill({ status: 404 }));
  const pairing = () => page.getAttribute('#arena-stage', 'aria-label');

  await page.addInitScript(() => {
    localStorage.setItem('velboNimbra.teams', '["OKR","OKR"]');
  });
  await openGame(page, site);
  expect(await pairing()).toBe('Partida entre R8N e Kivora');

  await tap(page, 'Liga', /^TZM/, 'Jogar com o TZM');
  const next = page.locator('.duel h2').last();
  const opponent = await next.textContent();
  await openGame(page, site);
  const names = await page.evaluate(
    (abbr) => ['TZM', abbr!].map((club) => find('VelboApp')!.teamRow(club)?.name),
    opponent === 'KIVORA' ? 'KIV' : opponent,
  );
  expect(await pairing()).toBe(`Partida entre ${names.join(' e ')}`);
});

pageTest.for([
  ['full', 'Espaço do aparelho cheio'],
  ['forbidden', 'O navegador bloqueia cookies'],
] as const)(
  'a store that is %s costs a League its save, not its course',
  async ([state, reason], { page, site }) => {
    await openGame(page, site);
    await page.evaluate((full) => {
      const refuse = () => {
        throw new DOMException('refused', full ? 'QuotaExceededError' : 'SecurityError');
      };
      if (full) Storage.prototype.setItem = refuse;
      else Object.defineProperty(globalThis, 'localStorage', { get: refuse });
      history.pushState = refuse;
    }, state === 'full');
    await tap(page, 'Liga', /^TZM/, 'Jogar com o TZM');
    const notice = page.getByRole('status').filter({ hasText: 'Não deu para salvar' });
    expect(await notice.textContent()).toContain(reason);
    await tap(page, 'Simular', 'Continuar', 'Menu');
    expect(await page.textContent('nav')).toContain('TZM · Rodada 2 de 9');
  },
);

pageTest('a menu that came while nobody saw the page takes taps', async ({ page, site }) => {
  await page.addInitScript(() => {
    // The clock of animations stands still meanwhile.
    Object.defineProperty(document.timeline, 'currentTime', { value: -1e9 });
  });
  await openGame(page, site);
  await tap(page, 'Ajustes');
  await at(page, 'settings');
});

pageTest('once the arena has stopped nothing is played unseen', async ({ page, site }) => {
  const inMatch = () => page.evaluate(() => find('VelboApp')!.inMatch());
  await openGame(page, site);
  await tap(page, 'Amistoso', /^OKR/, /^TZM/, 'Sortear carta', /^Jogar/);
  await page.waitForSelector('body.is-playing');
  await page.locator('canvas').dispatchEvent('webglcontextlost');
  await at(page, 'error');
  expect(await inMatch()).toBe(false);

  await tap(page, 'Recarregar');
  await at(page, 'menu');
  // A match is announced for a moment only.
  const stopped = page.waitForFunction(() => {
    if (!document.querySelector('#match-intro:not([hidden])')) return false;
    document.querySelector('canvas')!.dispatchEvent(new Event('webglcontextlost'));
    return true;
  });
  await tap(page, 'Amistoso', /^OKR/, /^TZM/, 'Sortear carta', /^Jogar/);
  await stopped;
  await page.waitForSelector('#match-intro', { state: 'hidden' });
  expect(await inMatch()).toBe(false);
});
