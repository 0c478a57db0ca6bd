import { expect } from 'vitest';
import { Carreira } from '#carreira';
import { pageTest } from '#testing';
import { makeCareer } from '../../carreira/career.fixture.ts';
import { openCareer } from '../../shell/career/career.fixture.ts';

const MESSAGE = {
  date: '2026-02-03',
  from: 'mercado',
  important: true,
  read: false,
  body: '',
} as const;

pageTest(
  'the hub names each talk that waits for the user, read or not, and no other',
  async ({ page, site }) => {
    const c = makeCareer();
    c.date = MESSAGE.date;
    const [bought, other] = Carreira.M.board(c).filter(({ abbr }) => abbr !== null);
    for (const { nome } of [bought!, other!]) Carreira.M.start(c, nome);
    const [waits, ended] = c.market.negs;
    ended!.status = 'dead';
    const message = { ...MESSAGE, kind: 'neg' } as const;
    c.inbox = [
      { ...message, id: 'm3', title: 'Aceita', neg: waits!.id, read: true },
      { ...message, id: 'm2', title: 'Pede mais', neg: waits!.id },
      { ...message, id: 'm1', title: 'Pede muito', neg: ended!.id },
    ];
    await openCareer(page, site, c);
    const titles = page.locator('#car .pending strong');
    await titles.first().waitFor();
    expect(await titles.allInnerTexts()).toEqual(['Aceita']);
  },
);

pageTest('what matters waits until it is read, behind the questions', async ({ page, site }) => {
  const c = makeCareer();
  const note = { ...MESSAGE, kind: 'note' } as const;
  const question = { kind: 'decision', def: 'pressLoss', data: {}, options: [], answer: null };
  c.inbox = [
    ...['Nova', 'Lesão', 'Troféu', 'Venda'].map((title, i) => ({
      ...note,
      id: `m${i + 4}`,
      title,
    })),
    { ...note, ...question, id: 'm3', title: 'E agora?' },
    { ...note, id: 'm2', title: 'Curiosidade', important: false },
    { ...note, id: 'm1', title: 'Lida', read: true },
    { ...note, ...question, id: 'm0', title: 'Sem resposta', date: c.date, expired: true },
  ] as typeof c.inbox;
  await openCareer(page, site, c);
  const titles = page.locator('#car .pending strong');
  await titles.first().waitFor();
  expect(await titles.allInnerTexts()).toEqual(['E agora?', 'Nova', 'Lesão', 'Troféu']);
  expect(await page.locator('.car-inbox .count').innerText()).toBe('5');
});
