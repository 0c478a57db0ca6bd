import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import { pageTest } from '#testing';
import { at, freezeMatch, openGame, takesPresses, tap } from './game.fixture.ts';

/** How a coach reaches a control and uses it. */
const HANDS: Readonly<Record<string, (page: Page, control: Locator) => Promise<void>>> = {
  async touches(_, control) {
    await control.tap();
  },
  async keys(page, control) {
    // One tab of a row is in the order; arrows lead to the others.
    const nextKey = () =>
      control.evaluate((element) => {
        const { activeElement } = document;
        if (element === activeElement) return null;
        return element.role === 'tab' && activeElement!.role === 'tab' ? 'ArrowRight' : 'Tab';
      });
    let steps = 0;
    for (let key = await nextKey(); key; key = await nextKey()) {
      expect(steps++, `${control} within reach`).toBeLessThan(60);
      await page.keyboard.press(key);
    }
    await page.keyboard.press('Enter');
    // They go on from what lies on top.
    await page.waitForFunction(() => {
      const { activeElement, body } = document;
      return document.querySelector('.coach')?.contains(activeElement) ?? activeElement !== body;
    });
  },
};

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
  /** Looks out for what he is told while something is done, as it is gone soon. */
  const reads = async (text: string, work: Promise<unknown>) => {
    const told = page.waitForFunction(
      (wanted) => document.querySelector('.coach-message')?.textContent?.includes(wanted),
      text,
    );
    await Promise.all([told, work]);
  };
  const engine = <Answer>(read: (match: typeof session.engine) => Answer) =>
    page.evaluate(`(${read})(session.engine)`) as Promise<Answer>;

  /** Until its ceremony is over, the match waits and nobody can be called. */
  const playCard = async (text: string, ...names: string[]) => {
    const begins = page.waitForFunction(() => document.querySelector('#btn-president:disabled'));
    await Promise.all([begins, reads(text, use('Carta', ...names, 'Usar carta'))]);
    await page.waitForSelector('#btn-president:enabled');
  };

  // Always the same match.
  await page.addInitScript('crypto.getRandomValues = (numbers) => numbers.fill(1)');
  await openGame(page, site);
  // Ceremonies take a second.
  await page.evaluate(() => {
    const { prototype } = find('TolvarDirector')!;
    const { start } = prototype;
    prototype.start = function (...ceremony) {
      return Object.assign(start.apply(this, ceremony), { duration: 1 });
    };
  });
  await tap(page, 'Amistoso', /^OKR/, /^TZM/, 'Sortear carta', 'Comandar');
  await freezeMatch(page);
  // Cards can only be looked at yet.
  await use('Carta', 'Fechar');
  await engine((match) => {
    match.hands[0][0]!.type = 'coringa';
    match.hands[1][0]!.type = 'gol-duplo';
    // The other president stays in his seat.
    match.presidentUsed[1] = true;
  });
  await page.evaluate(() => {
    const { engine } = session;
    while (engine.clock < 310 || engine.stage !== 'live') session.stepFixed(1);
  });

  await playCard('Coringa: carta roubada', 'Roubar');
  await playCard('Carta usada: Gol Duplo');
  expect(await engine((match) => match.cardDoubleUntil[0] > match.clock)).toBe(true);

  // A style brings its mentality; the next one's has to wait.
  await reads('Estilo pressão alta', use('Técnico', 'Pressão alta'));
  expect(await engine((match) => match.mentality[0])).toBe('ofensiva');
  await reads('Estilo bloco baixo · mentalidade em 1:00', use('Bloco baixo'));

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
    await reads('Troca pedida', use(leaver!, entrant!, 'Substituir'));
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
  const interval = page.getByLabel('Intervalo do rodízio');
  await reads('Aplicada ao retomar', interval.selectOption('6'));
  expect(await rotation()).toMatchObject({ mode: 'auto', minutes: 12 });
  await page.evaluate(() => VelboBack());
  await page.waitForSelector('#coach-panel', { state: 'detached' });
  await reads('Rodízio a cada 6 min', use('Continuar'));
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
  await reads('Aplicada ao retomar', use('Aprovar'));
  expect(await engine((match) => match.rotationPending)).not.toBeNull();
  await reads('Rodízio aprovado', use('Continuar'));
  expect(await playUntil(page, 'substitution')).toMatchObject({ reason: 'rotation-aprovada' });

  // His kick leaves nobody on the pitch who could change.
  await request();
  await reads('Rodízio aprovado', use('Aprovar'));
  await reads('Presidente em campo', use('Presidente', 'Chamar o presidente'));
  expect(await engine((match) => match.setPiece?.purpose)).toBe('president');
  await reads('Rodízio cancelado', playUntil(page, 'sub-cancel'));
  const remains = await page.evaluate(() => {
    find('VelboApp')!.stop();
    return document.querySelector('.coach-message')?.textContent;
  });
  expect(remains, 'what is still said over the next screen').toBeUndefined();
  await context.close();
});
