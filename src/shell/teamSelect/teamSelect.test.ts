import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { CARD_FACES } from '#broadcast';
import { pageTest } from '#testing';
import { takesPresses } from '../game.fixture.ts';
import { open, press } from './openSelection.fixture.ts';
import type { TeamSelection } from './request.ts';

const title = (page: Page) => page.locator('h1').last().innerText();
const told = (page: Page) => page.evaluate(() => selection.told);
const focused = (page: Page) =>
  page.evaluate(() => {
    const { activeElement } = document;
    return activeElement?.getAttribute('aria-label') ?? activeElement?.textContent?.trim();
  });
/** Formation of the plan that is stored for a club. */
const stored = (page: Page, abbr: string) =>
  page.evaluate((key) => {
    const text = localStorage.getItem(key);
    return text && JSON.parse(text).plan.formation;
  }, `velboNimbra.plan.${abbr}`);

pageTest('a card that is drawn outlasts a change of opponent', async ({ page, site }) => {
  await open(page, site, { choice: true });
  await press(page, 'TZM');
  const own = page.getByRole('button', { name: 'TZM, seu time' });
  // A mouse that rests there hides nobody who can be chosen.
  await page.mouse.move(0, 0);
  await own.hover({ force: true });
  // By the page's clock, on which the mouse has come to rest before.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 200)));
  expect(await page.getByRole('button', { name: 'Enfrentar KIVORA' }).isEnabled()).toBe(true);
  await own.click({ force: true });
  expect(await title(page)).toBe('Adversário');
  // A shirt that borrowed another's outline would vanish with it.
  const outlines = page.locator('clipPath');
  const ids = await outlines.evaluateAll((shapes) => shapes.map(({ id }) => id));
  expect(new Set(ids).size).toBe(22);
  await press(page, 'KIVORA');
  const hands = page.locator('.hand strong');
  expect(await hands.allInnerTexts()).toEqual(['A sortear', 'A sortear']);
  // The second tap of two was not meant for the match.
  await page.getByRole('button', { name: 'Sortear carta' }).dblclick();
  const [card, rivalCard] = await hands.allInnerTexts();
  expect(rivalCard).toBe('Guardada');

  await press(page, 'Trocar adversário');
  await press(page, 'HYT');
  expect(await hands.allInnerTexts()).toEqual([card, 'Guardada']);
  await press(page, 'Comandar');
  const [selected] = (await told(page)) as TeamSelection[];
  expect(selected).toMatchObject({ mode: 'coach', teams: ['TZM', 'HYT'] });
  expect(CARD_FACES[selected!.cards[0]].label).toBe(card);
  expect(selected!.plan!.formation).toBe('equilibrado');
  expect(await page.evaluate(() => selection.TeamSelect.isOpen())).toBe(false);
});

pageTest('keys alone lead through a selection', async ({ page, site }) => {
  await open(page, site);
  const keys = async (...names: string[]) => {
    for (const name of names) {
      await takesPresses(page);
      await page.keyboard.press(name);
    }
    return focused(page);
  };
  // Five in a row, ten in all, and the list goes round.
  expect(await focused(page)).toBe('R8N');
  expect(await keys('Alt+ArrowLeft')).toBe('R8N');
  expect(await keys('ArrowUp', 'ArrowLeft')).toBe('QVM, Quevam');
  expect(await keys('ArrowLeft', 'ArrowDown')).toBe('WBN, Wobrane');
  await page.setViewportSize({ width: 390, height: 844 });
  await page.addStyleTag({ content: '.club-grid { grid-template-columns: repeat(3, 1fr) }' });
  expect(await keys('ArrowDown')).toBe('PRAX');
  expect(await keys('ArrowDown')).toBe('QVM, Quevam');
  await page.setViewportSize({ width: 844, height: 390 });

  await page.getByRole('tab', { name: /^Elenco/ }).press('Enter');
  const row = page.locator('.squad .row').nth(2);
  await row.press('Enter');
  expect(await focused(page)).toBe('Voltar');
  await keys('ArrowDown', 'Escape');
  expect(await row.evaluate((element) => element === document.activeElement)).toBe(true);
  expect(await title(page)).toBe('Seu time');

  await page.locator('.club-card[tabindex="0"]').focus();
  expect(await keys('Enter')).toBe('KIVORA');
  expect(await keys(' ')).toBe('Sortear carta');
  expect(await keys('ArrowLeft', 'ArrowLeft')).toBe('Editar plano');
  expect(await keys('Enter', 'ArrowRight')).toBe('Atletas');
  expect(await keys('Escape', 'ArrowRight', 'ArrowRight')).toBe('Sortear carta');
  expect(await keys('Enter')).toBe('Jogar partida');
  await keys('Escape', 'Escape');
  expect(await title(page)).toBe('Seu time');
  await keys('Escape');
  expect(await told(page)).toEqual(['cancel']);
});

pageTest('edits of a plan stay, stored for its club unless isolated', async ({ page, site }) => {
  const edit = async (formation: string, way: string) => {
    await press(page, 'Editar plano');
    await press(page, formation);
    await press(page, way);
  };
  await open(page, site, { fixed: ['QVM', 'OKR'] });
  await edit('3-2-1', 'Voltar');
  expect(await focused(page)).toBe('Editar plano');
  expect(await page.locator('.plan-summary').innerText()).toContain('3-2-1 · Muralha');
  expect(await stored(page, 'QVM')).toBe('muralha');

  // An athlete of the stored plan has left the club since.
  const gone = await page.evaluate(() => {
    const teams = structuredClone(selection.clubs);
    const [leaver] = teams[0]!.roster.ATA.sort((x, y) => y.pontuacao - x.pontuacao).splice(0, 1);
    selection.openMatch({ teams, fixed: ['QVM', 'OKR'] });
    return leaver!.nome;
  });
  await press(page, 'Editar plano');
  const starters = await page.locator('[aria-label="Titulares"] strong').allInnerTexts();
  expect(starters).toHaveLength(7);
  expect(starters).not.toContain(gone);
  await press(page, 'Voltar');
  expect(await stored(page, 'QVM')).toBe('muralha');

  await page.evaluate(() => selection.openMatch({ fixed: ['QVM', 'OKR'], isolated: true }));
  expect(await page.locator('.plan-summary').innerText()).toContain('2-3-1');
  await edit('2-2-2', 'Pronto');
  await press(page, 'Sortear carta');
  await press(page, 'Jogar partida');
  expect(await told(page)).toMatchObject([{ plan: { formation: 'ofensivo' } }]);
  expect(await stored(page, 'QVM')).toBe('muralha');

  // Whoever wants only the plan gets it, or word that there is none.
  await page.evaluate(() => selection.told.splice(0));
  const editPlan = () =>
    page.evaluate(() =>
      selection.openMatch({
        fixed: ['QVM', 'OKR'],
        isolated: true,
        onPlanDone: ({ formation }) => selection.told.push(formation),
      }),
    );
  await editPlan();
  await press(page, '1-3-2');
  await press(page, 'Voltar');
  await editPlan();
  await press(page, '2-2-2');
  await press(page, 'Plano padrão');
  await press(page, 'Pronto');
  expect(await told(page)).toEqual(['cancel', 'ofensivo']);
  expect(await stored(page, 'QVM')).toBe('muralha');
});

pageTest(
  'one club is looked at before it is taken; names are only text',
  async ({ page, site }) => {
    await open(page, site);
    await page.evaluate(() => {
      const name = '<img src=x onerror=selection.told.push(1)>';
      const [club] = structuredClone(selection.clubs);
      club!.name = name;
      club!.presidents[0]!.name = name;
      club!.roster.GOL[0]!.nome = name;
      selection.TeamSelect.open({
        teams: [club!, ...selection.clubs.slice(1)],
        single: true,
        cta: 'Assumir o ',
        onConfirm: (chosen) => selection.told.push(chosen),
      });
    });
    expect(await page.locator('.summary .president').innerText()).toContain('<img');
    await page.getByRole('tab', { name: /^Elenco/ }).click();
    await page.locator('.squad .row').filter({ hasText: '<img' }).click();
    expect(await title(page)).toContain('<img');
    expect(await page.locator('.ficha .ap').innerText()).toBe('<S');
    expect(await page.locator('.attributes dt').allInnerTexts()).toEqual([
      'Reflexo',
      'Alcance',
      'Saída do gol',
      'Defender pênalti',
      'Defender shootout',
      'Passe',
      'Chute',
    ]);
    await press(page, 'Voltar');
    await press(page, 'KIVORA');
    expect(await told(page)).toEqual([]);
    await press(page, 'Assumir o KIVORA');
    expect(await told(page)).toEqual([{ teams: ['KIV'] }]);

    // Keys have looked at it on their way.
    await page.evaluate(() => {
      const { TeamSelect, clubs, told } = selection;
      TeamSelect.open({ teams: clubs, single: true, onConfirm: (chosen) => told.push(chosen) });
    });
    await page.keyboard.press('ArrowRight');
    await takesPresses(page);
    await page.keyboard.press('Enter');
    expect(await told(page)).toEqual([{ teams: ['KIV'] }, { teams: ['OKR'] }]);
  },
);

pageTest('a match is announced, for less time where nothing moves', async ({ page, site }) => {
  await open(page, site);
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  const announcement = page.getByRole('img', { name: 'Quevam contra Okaru' });
  const moves = () =>
    announcement.evaluate((section) =>
      [...section.querySelectorAll('*')].some(
        (part) => getComputedStyle(part).animationName !== 'none',
      ),
    );
  for (const [reducedMotion, duration] of [
    ['no-preference', 1500],
    ['reduce', 700],
  ] as const) {
    await page.emulateMedia({ reducedMotion });
    await page.evaluate(() => {
      const [home, away] = selection.clubs;
      selection.told.length = 0;
      selection.TeamSelect.intro([home!, away!]).then(() => selection.told.push('announced'));
    });
    await page.clock.runFor(duration - 10);
    expect(await told(page)).toEqual([]);
    await page.clock.runFor(20);
    expect(await told(page)).toEqual(['announced']);
    expect(await announcement.isVisible()).toBe(true);
    expect(await moves()).toBe(reducedMotion === 'no-preference');
    await page.evaluate(() => selection.TeamSelect.outro());
    await page.clock.runFor(420);
    expect(await announcement.isVisible()).toBe(false);
  }
});

pageTest('crests that the network refuses are letters until it is back', async ({ page, site }) => {
  let online = false;
  await page.route('**/logos/*', (route) => (online ? route.continue() : route.abort()));
  await open(page, site);
  const shown = (address: string) =>
    page.waitForFunction(
      (part) =>
        [...document.querySelectorAll<HTMLImageElement>('.club-card > .crest')].every(
          ({ src, complete, naturalWidth }) => src.includes(part) && complete && naturalWidth > 0,
        ),
      address,
    );
  await shown('data:image/svg');
  online = true;
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await shown('/logos/');
});
