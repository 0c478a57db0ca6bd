import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import { pageTest } from '#testing';
import { at, openGame, takesPresses, tap } from './game.fixture.ts';

/** How a coach reaches a control and uses it. */
const HANDS: Readonly<Record<string, (page: Page, control: Locator) => Promise<void>>> = {
  async touches(_, control) {
    await control.tap();
  },
  async keys(page, control) {
    await control.waitFor();
    const hasFocus = () => control.evaluate((element) => element === document.activeElement);
    for (let i = 0; !(await hasFocus()); i++) {
      expect(i, `${control} within reach`).toBeLessThan(60);
      // One tab of the row is in the order; arrows lead to the others.
      const among = await page.evaluate(() => document.activeElement!.role === 'tab');
      const isTab = (await control.getAttribute('role')) === 'tab';
      await page.keyboard.press(among && isTab ? 'ArrowRight' : 'Tab');
    }
    await page.keyboard.press('Enter');
    // They go on from what lies on top.
    await page.waitForFunction(() => {
      const { activeElement, body } = document;
      return document.querySelector('.coach')?.contains(activeElement) ?? activeElement !== body;
    });
  },
};

/** Goes on to a time of the match, or for some seconds of play; between them it stands still. */
const playTo = (page: Page, clock: number) =>
  page.evaluate((end) => {
    const { engine } = session;
    session.step = () => 0;
    while (engine.clock < end || engine.stage !== 'live') session.stepFixed(1);
  }, clock);

/** Plays until something has happened, and answers the last time that it did. */
const playUntil = (page: Page, kind: string) =>
  page.evaluate((wanted) => {
    const { events } = session.engine;
    const seen = events.length;
    while (!events.slice(seen).some((event) => event.kind === wanted)) {
      if (session.stepFixed(1) === 0) throw new Error(`No ${wanted}: the match stands still.`);
    }
    return { ...events.findLast((event) => event.kind === wanted) } as Record<string, unknown>;
  }, kind);

pageTest.for(Object.keys(HANDS))('a match as coach by %s', async (way, { browser, site }) => {
  const touches = way === 'touches';
  const context = await browser.newContext({
    viewport: touches ? { width: 640, height: 360 } : { width: 1280, height: 720 },
    hasTouch: touches,
    isMobile: touches,
  });
  const page = await context.newPage();
  const use = async (...names: (string | RegExp)[]) => {
    for (const name of names) {
      const control = page.getByRole('button', { name }).or(page.getByRole('tab', { name }));
      await takesPresses(page);
      await HANDS[way]!(page, control.locator('visible=true').first());
    }
  };
  const reads = (text: string | RegExp) =>
    expect.poll(() => page.locator('.coach-message').textContent()).toMatch(text);
  const engine = <Answer>(read: (match: typeof session.engine) => Answer) =>
    page.evaluate(`(${read})(session.engine)`) as Promise<Answer>;

  /** Until it is over, the match waits and nobody can be called. */
  const ceremony = async () => {
    await page.waitForSelector('#btn-president:disabled');
    await page.waitForSelector('#btn-president:enabled');
  };

  // Always the same match.
  await page.addInitScript('crypto.getRandomValues = (numbers) => numbers.fill(1)');
  await openGame(page, site);
  // Ceremonies pass sooner.
  await page.evaluate(() => {
    const { prototype } = find('TolvarDirector')!;
    const { advance } = prototype;
    prototype.advance = function (seconds) {
      advance.call(this, 4 * seconds);
    };
  });
  await tap(page, 'Amistoso', /^OKR/, /^TZM/, 'Sortear carta', 'Comandar');
  await page.waitForSelector('body.is-playing');
  await page.waitForFunction(() => session.engine.mode === 'coach');
  await ceremony();
  // Cards can only be looked at yet.
  await use('Carta', 'Fechar');
  await engine((match) => {
    match.hands[0][0]!.type = 'coringa';
    match.hands[1][0]!.type = 'gol-duplo';
    // The other president stays in his seat.
    match.presidentUsed[1] = true;
  });
  await playTo(page, 310);

  await use('Carta', 'Roubar', 'Usar carta');
  await reads('Coringa: carta roubada');
  await ceremony();
  await use('Carta', 'Usar carta');
  await reads('Carta usada: Gol Duplo');
  expect(await engine((match) => match.cardDoubleUntil[0] > match.clock)).toBe(true);
  await ceremony();

  // A style brings its mentality; the next one's has to wait.
  await use('Técnico', 'Pressão alta');
  await reads('Estilo pressão alta');
  expect(await engine((match) => match.mentality[0])).toBe('ofensiva');
  await use('Bloco baixo');
  await reads('Estilo bloco baixo · mentalidade em 1:00');

  // Whoever has looked at an athlete goes on from him.
  const athlete = page.locator('.numbers tbody button').last();
  await use('Números');
  await use(await athlete.locator('span').last().innerText(), 'Voltar');
  expect(await athlete.evaluate((button) => button === document.activeElement)).toBe(true);

  await use('Troca');
  for (const _ of [1, 2]) {
    const [leaver, entrant] = await Promise.all(
      [0, 1].map((list) => page.locator('.lists > section').nth(list).locator('strong').first()),
    ).then((names) => Promise.all(names.map((name) => name.innerText())));
    await use(leaver!, entrant!, 'Substituir');
    await reads('Troca pedida');
    const { out, in: came } = await playUntil(page, 'substitution');
    const names = await page.evaluate(
      (ids) => ids.map((id) => session.engine.byId.get(id as string)!.name),
      [out, came],
    );
    expect(names).toEqual([leaver, entrant]);
    await expect.poll(() => page.textContent('.lists > section')).toContain(entrant);
  }

  // What is decided in a pause waits for its end; Back leaves the panel before the pause.
  const pause = async () => {
    if (touches) await use('Pausar partida');
    else await page.keyboard.press('p');
    await at(page, 'pause');
  };
  const rotation = () => engine((match) => match.getView().coach[0].rotation);
  await pause();
  await use('Com aprovação');
  await page.getByLabel('Intervalo do rodízio').selectOption('6');
  await reads('Aplicada ao retomar');
  expect(await rotation()).toMatchObject({ mode: 'auto', minutes: 12 });
  await page.evaluate(() => VelboBack());
  await page.waitForSelector('#coach-panel', { state: 'detached' });
  await use('Continuar');
  await reads('Rodízio a cada 6 min');
  expect(await rotation()).toMatchObject({ mode: 'aprovar', minutes: 6 });

  const request = async () => {
    // A free kick would keep the president away.
    await page.evaluate(() => {
      const { engine } = session;
      while (engine.fk || engine.stage !== 'live') session.stepFixed(1);
      engine.nextRotationAt[0] = engine.clock;
    });
    await playUntil(page, 'rotation-request');
    await page.waitForSelector('.rotation-request');
  };
  await request();
  await pause();
  await use('Aprovar');
  await reads('Aplicada ao retomar');
  expect(await engine((match) => match.rotationPending)).not.toBeNull();
  await use('Continuar');
  await reads('Rodízio aprovado');
  expect(await playUntil(page, 'substitution')).toMatchObject({ reason: 'rotation-aprovada' });

  // His kick leaves nobody on the pitch who could change.
  await request();
  await use('Aprovar');
  await reads('Rodízio aprovado');
  await use('Presidente', 'Chamar o presidente');
  await reads('Presidente em campo');
  expect(await engine((match) => match.setPiece?.purpose)).toBe('president');
  await playUntil(page, 'sub-cancel');
  await reads('Rodízio cancelado');
  const remains = await page.evaluate(() => {
    find('VelboApp')!.stop();
    return document.querySelector('.coach-message')?.textContent;
  });
  expect(remains, 'what is still said over the next screen').toBeUndefined();
  await context.close();
});
