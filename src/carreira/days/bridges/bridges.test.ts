import { beforeEach, expect, test } from 'vitest';
import { findClub } from '#clubs';
import { makeCareer } from '../../career.fixture.ts';
import * as Carreira from '../../career.ts';
import type { MarketEvent, TransferDeal } from '../../market/index.ts';
import type { Bid, CareerState, MarketNegotiation, MarketWindow } from '../../state/index.ts';
import { tellMarket } from './market.ts';

let c: CareerState;
beforeEach(() => {
  c = makeCareer();
  c.date = '2026-05-05';
});

const neg = {
  id: 'mk1',
  nome: 'Rui',
  to: 'OKR',
  fee: 1_250_000,
  swap: 'Gil',
  expires: '2026-05-09',
  last: 'Okaru pede R$ 90 mil',
} as unknown as MarketNegotiation;
const deal = { nome: 'Rui', fee: 90_000, salary: 12_000, seasons: 1, swap: null, parcelas: 1 };
const bought = { ...deal, from: 'OKR', to: 'KIV', parcelas: 3 } as unknown as TransferDeal;
const sold = { ...deal, from: 'KIV', to: 'OKR', fee: 0, swap: 'Gil' } as unknown as TransferDeal;
const signed = { ...deal, from: null, to: 'TZM', seasons: 2 } as unknown as TransferDeal;
const mid = { kind: 'mid', label: 'Janela do meio', open: '2026-05-05', close: '2026-05-11' };
const window = mid as MarketWindow;
const promise = { role: 'titular', club: 'KIV', games: 6, played: 2 } as const;
const pr = { ...promise, since: '2026-02-16' };

test.each<[MarketEvent, message: string | null, story: string | null]>([
  [
    { type: 'transfer', deal: bought },
    '! Rui é do Kivora — R$ 90 mil em 3 parcelas · salário de R$ 12 mil · 1 temporada.',
    'Rui troca o Okaru pelo Kivora — R$ 90 mil em 3 parcelas · contrato de 1 temporada.',
  ],
  [
    { type: 'transfer', deal: sold },
    '! Rui vendido ao Okaru — sem taxa · salário de R$ 12 mil · 1 temporada.',
    'Rui troca o Kivora pelo Okaru — sem taxa · contrato de 1 temporada · Gil vai para o Kivora.',
  ],
  [
    { type: 'transfer', deal: signed, auto: true },
    null,
    'Tazmel contrata Rui — Atleta livre · contrato de 2 temporadas para completar o elenco.',
  ],
  [
    { type: 'transfer', deal: { ...signed, to: 'KIV', fee: 0 }, auto: true },
    '! Rui é do Kivora — sem taxa · salário de R$ 12 mil · 2 temporadas. A vaga estava livre quando a janela fechou.',
    'Kivora contrata Rui — Atleta livre · contrato de 2 temporadas para completar o elenco.',
  ],
  [
    { type: 'abertura', window },
    '! Janela do meio aberta — Até Seg 11 mai.',
    'Janela do meio aberta — Negociações até Seg 11 mai.',
  ],
  [
    { type: 'fechamento', window },
    'Janela do meio fechada — 0 transferências na janela.',
    'Janela do meio fechada — 0 transferências na janela.',
  ],
  [
    { type: 'promocao', club: 'KIV', nome: 'Rui' },
    '! Rui vira wildcard — Promovido do Draft para completar o elenco.',
    'Kivora promove Rui — Do Draft para wildcard, para completar o elenco.',
  ],
  [
    { type: 'oferta', neg },
    '! Okaru quer Rui — Oferece R$ 1,3 mi e Gil na troca. Vale até Sáb 9 mai.',
    null,
  ],
  [
    { type: 'resposta', neg },
    '! Okaru pede R$ 90 mil — Negociação por Rui · vale até Sáb 9 mai.',
    null,
  ],
  [{ type: 'recusa', neg }, 'Okaru pede R$ 90 mil — Negociação por Rui encerrada.', null],
  [
    {
      type: 'bonus',
      bonus: { nome: 'Rui', club: 'KIV', payTo: 'OKR', kind: 'gols', value: 20_000, base: 0 },
    },
    'Bônus de Rui: R$ 20 mil — 10 gols pelo Kivora; pago ao Okaru.',
    null,
  ],
  [
    { type: 'promessa-ok', nome: 'Rui', pr },
    'Rui sente que a promessa foi cumprida — Prometido titular; jogou 2 de 6 jogos.',
    null,
  ],
  [
    { type: 'promessa-quebrada', nome: 'Rui', pr },
    '! Rui cobra a promessa — Prometido titular; jogou 2 de 6 jogos. Moral e laço caem.',
    'Rui insatisfeito no Kivora — Promessa de papel na contratação não foi cumprida.',
  ],
  [
    { type: 'boato', club: 'OKR', nome: 'Rui', from: 'TZM' },
    null,
    'Okaru observa Rui — Atleta do Tazmel · interesse para a próxima janela.',
  ],
  [
    { type: 'parcela', pay: { from: 'KIV', to: 'OKR', value: 1, due: '2026-05-05', nome: 'Rui' } },
    null,
    null,
  ],
])('the market’s news: %j', (event, message, story) => {
  tellMarket(c, [event]);
  const messages = c.inbox.map(
    ({ important, title, body }) => `${important ? '! ' : ''}${title} — ${body}`,
  );
  expect(messages).toEqual(message ? [message] : []);
  expect(c.news.map(({ title, lead }) => `${title} — ${lead}`)).toEqual(story ? [story] : []);
  const own = event.type === 'transfer' && event.deal !== signed;
  expect(c.show.map(({ kind }) => kind)).toEqual(own ? ['transfer'] : []);
});

test('of a talk that is answered and lost on the same day, only the end is told', () => {
  const lost = { ...neg, status: 'dead', last: 'Atleta já negociado' } as MarketNegotiation;
  tellMarket(c, [
    { type: 'resposta', neg: lost },
    { type: 'encerrada', neg: lost },
  ]);
  tellMarket(c, [{ type: 'resposta', neg: lost }]);
  expect(c.inbox.map(({ title, body }) => `${title} — ${body}`)).toEqual(
    Array(2).fill('Atleta já negociado — Negociação por Rui encerrada.'),
  );
});

test.each([
  {
    way: 'sold',
    leave: () => Carreira.sell(c, 'bid', 'accept'),
    told: ['já foi negociado', 'vendido ao Quevam'],
  },
  {
    way: 'released',
    leave: (nome: string) => Carreira.releaseInWindow(c, nome),
    told: ['já foi liberado'],
  },
])('a purchase ends, and the user hears of it, when its exchange is $way', ({ leave, told }) => {
  c.date = '2026-02-03';
  const { M } = Carreira;
  M.wcOf(findClub(c.world, 'QVM')!)[0]!.p.category = 'DRAFT';
  const wanted = M.board(c).find(({ abbr }) => abbr === 'OKR')!;
  M.start(c, wanted.nome);
  const { p, pos } = M.wcOf(findClub(c.world, 'KIV')!).at(-1)!;
  const [purchase] = c.market.negs;
  purchase!.swap = p.nome;
  const terms = {
    id: 'bid',
    dir: 'sell',
    from: 'KIV',
    to: 'QVM',
    fee: 90_000,
    ask: 90_000,
  } as const;
  c.market.negs.push({ ...purchase!, ...terms, nome: p.nome, pos, swap: null } as Bid);
  expect(leave(p.nome)).toMatchObject({ ok: true });
  expect(M.openNegs(c)).toEqual([]);
  expect(c.inbox.map(({ title }) => title)).toEqual(told.map((what) => `${p.nome} ${what}`));
});

test('picks change hands for money that both clubs book', () => {
  c.draft.season = 0;
  c.date = '2026-01-29';
  Carreira.draftProtect(c, Carreira.D.suggest(c, c.user));
  const first = Carreira.D.tradeQuote(c, 1) ? 1 : 2;
  const trade = Carreira.draftTrade(c, first);
  if (!trade.ok) throw new Error(trade.error);
  const { price, other, give } = trade;
  expect(c.ledger).toMatchObject([
    { club: other, kind: 'venda', value: price, note: `Troca de pick · #${give}` },
    { club: 'KIV', kind: 'compra', value: -price, note: `Troca de pick · #${first}` },
  ]);
  expect(c.news[0]!.title).toBe('Kivora sobe no Draft');
});
