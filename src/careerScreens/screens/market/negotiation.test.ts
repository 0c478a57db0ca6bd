import { expect } from 'vitest';
import { type Bid, Carreira } from '#carreira';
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

pageTest('a bid far below the price is not what the screen recommends', async ({ page, site }) => {
  const c = makeCareer();
  c.date = '2026-02-03';
  c.market.negs = [0.1, 1].map(bidOf);
  const [comes] = M.wcOf(c.world.teams.find(({ abbr }) => abbr === 'QVM')!);
  Object.assign(c.market.negs[1]!, { swap: comes!.p.nome });
  for (const [abbr, nome] of [
    [c.user, c.market.negs[1]!.nome],
    ['QVM', comes!.p.nome],
  ] as const) {
    c.dev[athleteKey(abbr, nome)] = 1;
    c.market.seen[nome] = c.date;
  }
  await openCareer(page, site, c);
  await page.waitForSelector('#car:not([hidden])');
  const golden = await page.evaluate(
    (talks) => {
      const { state, render } = find('CarreiraUI')!;
      return talks.map((neg) => {
        Object.assign(state()!, { screen: 'negociacao', neg, terms: null });
        render();
        const buttons = document.querySelectorAll<HTMLElement>('#car .ways .primary:enabled');
        return [...buttons].map((button) => button.dataset.sell);
      });
    },
    c.market.negs.map(({ id }) => id),
  );
  expect(golden).toEqual([['counter'], ['accept']]);

  // Both are as good at their new clubs.
  const scores = page.locator('#car .exchanged .car-score');
  const before = await scores.allInnerTexts();
  await page.locator('#car [data-sell="accept"]').click();
  await page.waitForSelector('#car .dialog');
  expect(await scores.allInnerTexts()).toEqual(before);
});
