import { expect, test } from 'vitest';
import { liveDraft, protectedCareer } from './draft.fixture.ts';
import { answerOffer, cpuOffer, pickValue, start, step, tradeQuote, tradeUp } from './index.ts';

const TEN = ['A', 'B', 'C', 'D', 'E', 'F', 'G', 'H', 'I', 'J'];
/** Thirty picks of other clubs, but for the user's. */
const withPicks = (...numbers: number[]) =>
  Array.from({ length: 30 }, (_, i) => (numbers.includes(i + 1) ? 'KIV' : TEN[i % 10]!));

test('moving up costs the next own pick and a premium, if there is the money', () => {
  expect([1, 2, 30].map(pickValue)).toEqual([150_000, 145_000, 5000]);
  const c = liveDraft(withPicks(7, 14));
  expect([6, 5, 4, 3].map((n) => tradeQuote(c, n)?.price)).toEqual([6000, 13_000, 19_000, 25_000]);
  expect([7, 15, 0, 31].map((n) => tradeQuote(c, n))).toEqual([null, null, null, null]);
  expect([tradeUp(c, 7), tradeUp(c, 15)]).toEqual([
    { error: 'Escolha indisponível' },
    { error: 'Você não tem escolha depois desta' },
  ]);
  c.clubs.KIV!.cash = 12_999;
  expect(tradeUp(c, 5)).toEqual({ error: 'Caixa insuficiente' });
  c.clubs.KIV!.cash = 13_000;
  const owed = { from: 'KIV', to: 'QVM', value: 1000, due: c.date, nome: 'Rui' };
  c.market.pay = [owed];
  expect(tradeUp(c, 5)).toEqual({
    error: 'Caixa insuficiente: R$ 1 mil são de parcelas a pagar',
  });
  c.market.pay = [];
  expect(tradeUp(c, 5)).toEqual({ ok: true, price: 13_000, other: 'E', give: 7, get: 5 });
  expect([c.draft.order[4], c.draft.order[6]]).toEqual(['KIV', 'E']);
  expect(c.draft.trades).toEqual([
    { date: '2026-02-11', from: 'E', to: 'KIV', give: 7, get: 5, price: 13_000 },
  ]);
  c.draft.cur = 4;
  expect(tradeUp(c, 4)).toEqual({ error: 'Escolha indisponível' });
});

test('a rich club can have the first picks, but no more of them than its own', () => {
  const c = liveDraft(withPicks(10, 11, 30));
  const prices = [1, 2, 3].map((n) => tradeUp(c, n));
  expect(prices).toMatchObject([{ price: 56_000 }, { price: 56_000 }, { price: 169_000 }]);
  expect(c.draft.order.flatMap((abbr, i) => (abbr === 'KIV' ? i + 1 : []))).toEqual([1, 2, 3]);
  expect(tradeUp(c, 4)).toEqual({ error: 'Você não tem escolha depois desta' });
});

test('a pick bought before the draft is the user’s when it starts', () => {
  const c = protectedCareer();
  const n = [1, 2].find((number) => tradeQuote(c, number))!;
  expect(tradeUp(c, n)).toMatchObject({ ok: true });
  c.date = '2026-02-11';
  expect(start(c)).toEqual({ ok: true });
  expect(c.draft.order[n - 1]).toBe('KIV');
});

test('one club wants the user’s near first-round pick, once', () => {
  const c = liveDraft(withPicks(10, 11));
  c.draft.cur = 7;
  expect(cpuOffer(c)).toBeNull();
  c.draft.cur = 8;
  const offer = { club: 'B', mine: 10, theirs: 12, money: 11_000 };
  expect([cpuOffer(c), cpuOffer(c)]).toEqual([offer, null]);
  expect([answerOffer(c, true), answerOffer(c, true)]).toEqual([
    { ok: true, accepted: true, offer },
    null,
  ]);
  expect([c.draft.order[9], c.draft.order[11]]).toEqual(['B', 'KIV']);
  expect(c.draft.trades[0]).toMatchObject({ from: 'KIV', to: 'B', price: -11_000 });

  const late = liveDraft(withPicks(11));
  late.draft.cur = 10;
  expect(cpuOffer(late)).toBeNull();
});

test('an offer lapses with the pick that it was for', () => {
  const c = liveDraft(withPicks(2, 9));
  expect(cpuOffer(c)).toMatchObject({ club: 'C', mine: 2, theirs: 3, money: 6000 });
  expect(tradeUp(c, 1)).toMatchObject({ ok: true });
  expect(answerOffer(c, true)).toEqual({ error: 'A oferta caducou' });
  expect([c.draft.offer, step(c)]).toEqual([null, { wait: true, n: 1 }]);
});
