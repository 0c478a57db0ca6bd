import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import { pageTest } from '#testing';
import { takesPresses } from '../../game.fixture.ts';
import { open, press } from '../openSelection.fixture.ts';

/** Opens the editor of a club's plan at one of its tabs. */
async function openPlan(page: Page, site: string, tab: string): Promise<void> {
  await open(page, site, { fixed: ['R8N', 'OKR'] });
  await press(page, 'Editar plano');
  await page.getByRole('tab', { name: tab }).click();
}

/** Whether a control is on the screen from top to bottom, and nothing lies over it. */
const inSight = (control: Locator) =>
  control.evaluate((element) => {
    const { x, top, bottom } = element.getBoundingClientRect();
    return [top + 1, bottom - 1].every((y) =>
      element.contains(document.elementFromPoint(x + 20, y)),
    );
  });

pageTest('only a keeper replaces a keeper', async ({ page, site }) => {
  await openPlan(page, site, 'Escalação');
  const starters = page.getByRole('region', { name: 'Titulares' }).getByRole('button');
  const reserves = page.getByRole('region', { name: 'Reservas' }).getByRole('button');
  const barred = () =>
    reserves.evaluateAll((rows) => rows.map((row) => (row as HTMLButtonElement).disabled));
  // The lowest in sight; what says that he leaves takes some room, but not his.
  await page.mouse.click(100, 385);
  await takesPresses(page);
  expect(await inSight(page.locator('[aria-label="Titulares"] [aria-pressed="true"]'))).toBe(true);
  await starters.first().click();
  expect(new Set((await barred()).slice(1))).toEqual(new Set([true]));
  await starters.last().click();
  expect(await barred()).toEqual([true, ...Array(8).fill(false)]);

  const entrant = await reserves.last().locator('strong').innerText();
  await reserves.last().click();
  expect(await starters.last().locator('strong').innerText()).toBe(entrant);
  expect(await barred()).not.toContain(true);
});

pageTest('athletes are dragged over the board, or told where to go', async ({ browser, site }) => {
  const context = await browser.newContext({
    viewport: { width: 640, height: 360 },
    hasTouch: true,
  });
  const page = await context.newPage();
  await openPlan(page, site, 'Atletas');
  const hand = await context.newCDPSession(page);
  const middleOf = async (name: RegExp) => {
    const { x, y, width, height } = (await page.getByRole('button', { name }).boundingBox())!;
    return { x: x + width / 2, y: y + height / 2 };
  };
  const drag = async (athlete: RegExp, zone: RegExp) => {
    const [from, to] = [await middleOf(athlete), await middleOf(zone)];
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: (typeof to)[]) =>
      hand.send('Input.dispatchTouchEvent', { type, touchPoints });
    await touch('touchStart', from);
    await touch('touchMove', { x: from.x + 20, y: from.y });
    await touch('touchMove', to);
    await touch('touchEnd');
  };
  const holder = async (zone: string) => {
    const label = await page.locator(`[data-zone=${zone}]`).getAttribute('aria-label');
    return label!.split(', ')[1];
  };

  await drag(/^9 Lázaro/, /^Zona A5/);
  expect([await holder('M3'), await holder('A5')]).toEqual([undefined, 'Lázaro Pontaria']);
  const defender = await holder('D2');
  await drag(/^9 Lázaro/, /^Zona D2/);
  expect([await holder('D2'), await holder('A5')]).toEqual(['Lázaro Pontaria', defender]);
  await press(page, 'Zona D5');
  expect(await holder('D5')).toBe('Lázaro Pontaria');

  await press(page, 'Sem bola');
  expect(await holder('M3')).toBe('Lázaro Pontaria');
  const marking = page.getByRole('group', { name: 'Marcar' });
  await press(page, 'Marcação individual');
  await marking.getByRole('button', { name: 'Ponta' }).click();
  await press(page, 'Cercar');
  expect(await marking.count()).toBe(0);
  const order = page.getByRole('button', { name: 'Marcação individual' });
  await order.click({ trial: true });
  const second = await order.evaluate((button: HTMLElement) => {
    const { x, y, width, height } = button.getBoundingClientRect();
    button.click();
    return document.elementFromPoint(x + width / 2, y + height / 2)?.closest('button');
  });
  expect(second, 'what a second press at once would answer').toBeNull();
  expect(await marking.locator('[aria-pressed="true"]').innerText()).toBe('Melhor rival');

  await page.getByRole('button', { name: /^1 Augusto/ }).click();
  await press(page, 'Zona M1');
  expect(await holder('M1')).toBeUndefined();
  await context.close();
});

pageTest('the reduced formats show whom the match will field', async ({ page, site }) => {
  await openPlan(page, site, 'Fases');
  const names = () => page.locator('.escalation strong').allInnerTexts();
  const [first, second] = await names();
  // The second press would be for whoever comes under the mouse.
  await page.getByRole('button', { name: `Adiar ${first}` }).dblclick();
  expect((await names()).slice(0, 2)).toEqual([second, first]);
  expect(await page.getByRole('button', { name: `Antecipar ${second}` }).isDisabled()).toBe(true);
  // Whoever presses on moves the same athlete.
  await takesPresses(page);
  await page.keyboard.press('Enter');
  expect((await names())[2]).toBe(first);

  await press(page, 'Dado');
  expect(await page.locator('.pitch-note').innerText()).toContain('Dado 3×3 · Quando ataca');
  // By mouse, which sets out slowly and would take the portrait alone.
  const zone = page.getByRole('button', { name: /^Zona D3/ });
  await page.locator('.chip').first().dragTo(zone, { steps: 60 });
  expect(await zone.getAttribute('aria-label')).not.toBe('Zona D3');
  await press(page, 'Matchball');
  // Both line-ups, also where a phone cuts them.
  expect(await inSight(page.getByRole('button', { name: 'Quando defende' }))).toBe(true);
  await press(page, '4×4');
  const counts = () => page.locator('.line-ups small').allInnerTexts();
  expect(await counts()).toEqual(['4 de linha', '3 de linha + goleiro']);
  await press(page, 'Ataque sem goleiro');
  expect(await counts()).toEqual(['3 de linha + goleiro', '3 de linha + goleiro']);

  const places = page.getByRole('combobox', { name: /^Matchball 4×4, quando ataca/ });
  const chosen = () =>
    places.evaluateAll((lists) => lists.map((list) => (list as HTMLSelectElement).value));
  const [a, b, c] = await chosen();
  await places.first().selectOption(c!);
  expect(await chosen()).toEqual([c, b, a]);
  const letters = await places.first().evaluate((list) => {
    document.documentElement.classList.add('phone');
    return Number.parseFloat(getComputedStyle(list).fontSize);
  });
  expect(letters, 'an iPhone zooms in on smaller ones').toBeGreaterThanOrEqual(16);
  await press(page, 'Pronto');
  const plan = await page.evaluate(() => localStorage.getItem('velboNimbra.plan.R8N'));
  const { attack } = JSON.parse(plan!).plan.preferences.formats.matchball[4];
  expect(attack.slice(0, 3)).toEqual([c, b, a]);
});
