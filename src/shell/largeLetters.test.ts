import { expect } from 'vitest';
import { pageTest } from '#testing';
import { cutTexts } from './cutTexts.fixture.ts';
import { freezeMatch, openGame, tap } from './game.fixture.ts';

pageTest('in large letters a small phone still shows names whole', async ({ browser, site }) => {
  const context = await browser.newContext({
    viewport: { width: 640, height: 360 },
    hasTouch: true,
  });
  const page = await context.newPage();
  const settings = await context.newCDPSession(page);
  await settings.send('Page.setFontSizes', { fontSizes: { standard: 24 } });
  await openGame(page, site);
  const visit = async (...tabs: string[]) => {
    for (const name of tabs) {
      await page.getByRole('tab', { name }).click();
      expect(await cutTexts(page), name).toEqual([]);
    }
  };
  await tap(page, 'Amistoso');
  await visit('Elenco');
  await tap(page, /^KIV/, /^R8N/, 'Editar plano');
  await visit('Escalação', 'Atletas', 'Estilo', 'Fases');
  await tap(page, 'Pronto', 'Sortear carta', 'Comandar');
  await freezeMatch(page);
  await tap(page, 'Técnico');
  await visit('Tática', 'Atletas', 'Troca', 'Números');
  await context.close();
});
