import { expect } from 'vitest';
import { type Bid, Carreira, type Purchase } from '#carreira';
import { athleteKey } from '#clubs';
import { pageTest } from '#testing';
import { makeCareer } from '../../../carreira/career.fixture.ts';
import { openCareer } from '../../../shell/career/career.fixture.ts';

const { M } = Carreira;

/** Somebody offers this share of the price for one of the user's athletes. */
function bidOf(share: number): Bid {
  const c = makeCareer();
  const [target] = M.wcOf(c.world.teams.find(({ abbr }) => abbr === c.user)!);
  const ask = M.askPrice(c, target!);
  return {
    ...{ id: `bid${share}`, dir: 'sell', stage: 'club', status: 'answer', round: 0, pround: 0 },
    ...{ nome: target!.p.nome, pos: target!.pos, from: c.user, to: 'QVM', fee: ask * share, ask },
    ...{ swap: null, created: c.date, expires: c.date, due: null, dueHour: null, hist: [] },
    last: 'Quevam oferece',
  };
}

pageTest(
  'the screen recommends no low bid, and stays true once a talk has ended',
  async ({ page, site }) => {
    const c = makeCareer();
    c.date = '2026-02-03';
    c.market.negs = [0.1, 1].map(bidOf);
    const [comes, newcomer] = M.wcOf(c.world.teams.find(({ abbr }) => abbr === 'QVM')!);
    Object.assign(c.market.negs[1]!, { swap: comes!.p.nome });
    for (const [abbr, nome] of [
      [c.user, c.market.negs[1]!.nome],
      ['QVM', comes!.p.nome],
    ] as const) {
      c.dev[athleteKey(abbr, nome)] = 1;
      c.market.seen[nome] = c.date;
    }
    // Somebody who was free has signed elsewhere.
    const lost: Purchase = {
      ...{ ...c.market.negs[0]!, id: 'lost', dir: 'buy', stage: 'player', status: 'dead' },
      ...{ nome: comes!.p.nome, from: null, to: c.user, last: 'Atleta já negociado' },
      ...{ parcelas: 1, sellOn: 0, bonusJogos: 0, bonusGols: 0 },
      ...{ salary: 900_000, seasons: 3, luvas: 0, role: 'rotacao' },
    };
    c.market.negs.push(lost);
    c.market.moved[newcomer!.p.nome] = M.windowNow(c)!.id;
    c.market.seen[newcomer!.p.nome] = c.date;
    await openCareer(page, site, c);
    await page.waitForSelector('#car:not([hidden])');
    const show = (neg: string) =>
      page.evaluate((neg) => {
        const { state, render } = find('CarreiraUI')!;
        Object.assign(state()!, { screen: 'negociacao', neg, terms: null });
        render();
        const buttons = document.querySelectorAll<HTMLElement>('#car .ways .primary:enabled');
        return [...buttons].map((button) => button.dataset.sell);
      }, neg);
    await show('lost');
    expect(await page.locator('#car .car-stage').innerText()).not.toMatch(/Livre|Folha depois/);
    expect([await show('bid0.1'), await show('bid1')]).toEqual([['counter'], ['accept']]);

    // The market offers only whom the user can have.
    await page.locator('#car [data-nav="mercado"]').click();
    const row = page.locator(`#car [data-alvo="${newcomer!.p.nome}"] .state`);
    expect(await row.textContent()).toContain('recém-chegado');
    await show('bid1');

    // Both are as good at their new clubs.
    const scores = page.locator('#car .exchanged .car-score');
    const before = await scores.allInnerTexts();
    await page.locator('#car [data-sell="accept"]').click();
    await page.waitForSelector('#car .dialog');
    expect(await scores.allInnerTexts()).toEqual(before);
  },
);
