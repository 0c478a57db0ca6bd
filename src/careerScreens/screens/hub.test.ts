import { expect } from 'vitest';
import { Carreira } from '#carreira';
import { pageTest } from '#testing';
import { makeCareer } from '../../carreira/career.fixture.ts';
import { openCareer } from '../../shell/career/career.fixture.ts';

pageTest(
  'the hub names each talk that waits for the user, read or not, and no other',
  async ({ page, site }) => {
    const c = makeCareer();
    c.date = '2026-02-03';
    const [bought, other] = Carreira.M.board(c).filter(({ abbr }) => abbr !== null);
    for (const { nome } of [bought!, other!]) Carreira.M.start(c, nome);
    const [waits, ended] = c.market.negs;
    ended!.status = 'dead';
    const message = {
      date: c.date,
      from: 'mercado',
      kind: 'neg',
      important: true,
      body: '',
    } as const;
    c.inbox = [
      { ...message, id: 'm3', title: 'Aceita', neg: waits!.id, read: true },
      { ...message, id: 'm2', title: 'Pede mais', neg: waits!.id, read: false },
      { ...message, id: 'm1', title: 'Pede muito', neg: ended!.id, read: false },
    ];
    await openCareer(page, site, c);
    const titles = page.locator('#car .pending strong');
    await titles.first().waitFor();
    expect(await titles.allInnerTexts()).toEqual(['Aceita']);
  },
);
