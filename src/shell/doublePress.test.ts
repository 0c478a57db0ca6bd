import { expect } from 'vitest';
import { pageTest } from '#testing';
import { at, freezeMatch, openGame, takesPresses, tap } from './game.fixture.ts';

pageTest('a second Enter starts no match before its card was seen', async ({ page, site }) => {
  await openGame(page, site);
  await tap(page, 'Amistoso', /^OKR/, /^TZM/);
  const draw = page.getByRole('button', { name: 'Sortear carta' });
  await draw.click({ trial: true });
  const presses = await draw.evaluate((button: HTMLElement) => {
    button.click();
    const key = { key: 'Enter', bubbles: true, cancelable: true };
    return document.activeElement!.dispatchEvent(new KeyboardEvent('keydown', key));
  });
  expect(presses).toBe(false);
});

pageTest('the second press on what closes or moves does nothing there', async ({ page, site }) => {
  await openGame(page, site);
  await tap(page, 'Amistoso', /^OKR/, /^TZM/, 'Sortear carta', 'Comandar');
  await freezeMatch(page);
  const pressTwice = async (closing: string, beneath: string) => {
    // What has brought it may still hold taps back.
    await page.locator(closing).first().click({ trial: true });
    return page.evaluate(
      (marks) => {
        const [button, next] = marks.map((mark) => document.querySelector<HTMLElement>(mark)!);
        button!.click();
        const second = new MouseEvent('mousedown', { detail: 2, bubbles: true, cancelable: true });
        return {
          reaches: getComputedStyle(next!).pointerEvents !== 'none',
          takesFocus: document.body.dispatchEvent(second),
        };
      },
      [closing, beneath],
    );
  };
  const nothing = { reaches: false, takesFocus: false };

  await page.evaluate(() => {
    session.engine.hands[0][0]!.type = 'coringa';
  });
  await tap(page, 'Carta');
  const option = '.joker .options button';
  expect(await pressTwice(option, `${option}:last-child`)).toEqual(nothing);
  await tap(page, 'Fechar', 'Técnico');
  expect(await pressTwice('.coach [data-close]', '#btn-quick-pause')).toEqual(nothing);
  await tap(page, 'Pausar partida', 'Como jogar');
  expect(await pressTwice('#btn-close-help', '.pause [role=radio]')).toEqual(nothing);
  expect(await pressTwice('.pause nav button', '#btn-secret')).toEqual(nothing);
  await at(page, '');
});

pageTest('out of a pause the first touch runs and shoots', async ({ browser, site }) => {
  const context = await browser.newContext({
    viewport: { width: 844, height: 390 },
    hasTouch: true,
    isMobile: true,
  });
  const page = await context.newPage();
  await openGame(page, site);
  await tap(page, 'Amistoso', /^OKR/, /^TZM/, 'Sortear carta', /^Jogar/);
  await tap(page, 'Pausar partida');
  const resume = page.getByRole('button', { name: 'Continuar' });
  await resume.click({ trial: true });
  const reached = await resume.evaluate((button: HTMLElement) => {
    button.click();
    const under = (mark: string) => {
      const { x, y, width, height } = document.querySelector(mark)!.getBoundingClientRect();
      const target = document.elementFromPoint(x + width / 2, y + height / 2);
      return target?.closest(mark) !== null;
    };
    return ['#touch-stick', '[data-control="shoot"]', '#btn-quick-pause'].map(under);
  });
  expect(reached).toEqual([true, true, false]);
  await context.close();
});

pageTest('a second press does nothing, however slowly it ends', async ({ page, site }) => {
  await openGame(page, site);
  await page.getByRole('button', { name: 'Ajustes' }).evaluate((button: HTMLElement) => {
    const second = new PointerEvent('pointerdown');
    button.click();
    dispatchEvent(second);
  });
  await takesPresses(page);
  const leave = page.getByRole('button', { name: 'Voltar' });
  await leave.dispatchEvent('click', { detail: 1 });
  await at(page, 'settings');
  // The next comes from a screen reader, of whose presses Firefox tells no more.
  await leave.dispatchEvent('click', { detail: 1 });
  await at(page, 'menu');
});

pageTest('a busy device loses no press on what it has shown in time', async ({ page, site }) => {
  await openGame(page, site);
  await tap(page, 'Ajustes');
  // There the mouse rests from now on.
  await page.getByRole('button', { name: 'Voltar' }).hover();
  await page.keyboard.press('Escape');
  const shown = page.waitForEvent('console', (message) => message.text() === 'It takes presses.');
  const busy = page.getByRole('button', { name: 'Ajustes' }).evaluate((button: HTMLElement) => {
    const { scheduling } = navigator as unknown as { scheduling: { isInputPending(): boolean } };
    button.click();
    const start = performance.now();
    while (performance.now() < start + 300);
    console.log('It takes presses.');
    // Now and then the browser doesn't tell of the press.
    while (!scheduling.isInputPending() && performance.now() < start + 3000);
  });
  await shown;
  await page.mouse.down();
  await busy;
  await page.mouse.up();
  await at(page, 'menu');
});
