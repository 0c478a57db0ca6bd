import { beforeEach, expect, test } from 'vitest';
import { findClub, type RosterPlayer, type TeamRow } from '#clubs';
import { release } from '../athletes/index.ts';
import { addDays } from '../base/index.ts';
import { makeCareer } from '../career.fixture.ts';
import type { Bid, CareerState, Purchase } from '../state/index.ts';
import type { Proposal } from './index.ts';
import * as CarreiraMercado from './index.ts';

const { answerSale, canOffer, hour, negOf, offer, preview, resolve, start, wcOf, withdraw } =
  CarreiraMercado;

let c: CareerState;
let own: TeamRow;
let wanted: RosterPlayer;
beforeEach(() => {
  c = makeCareer();
  c.date = '2026-01-30';
  own = findClub(c.world, 'KIV')!;
  for (const club of c.world.teams) for (const { p } of wcOf(club)) p.salary = 10_000;
  // One place is free, and few play in attack.
  wcOf(own)[0]!.p.category = 'DRAFT';
  own.roster.ATA = own.roster.ATA.slice(0, 1);
  wanted = wcOf(findClub(c.world, 'QVM')!).find(({ pos }) => pos === 'ATA')!.p;
  wanted.releaseClause = 300_000;
});

/** Sends a proposal, waits for the answer and says how things stand. */
function propose(proposal: Proposal): string {
  const sent = offer(c, wanted.nome, proposal);
  if (!sent.ok) return sent.error;
  const wait = [1, 2, 3].map((days) => addDays(c.date, days));
  expect(wait).toContain(sent.neg.due);
  c.date = sent.neg.due!;
  expect(resolve(c)).toMatchObject([{ neg: { id: sent.neg.id } }]);
  return sent.neg.last;
}

test('a club names its price twice and then ends the talk', () => {
  const answers = [100_000, 200_000, 299_000].map((fee) => propose({ fee }));
  expect(answers).toEqual([
    'Quevam pede R$ 300 mil',
    'Quevam pede R$ 300 mil',
    'Quevam encerrou a conversa',
  ]);
});

test('what comes with a fee counts, and so does a price that is no whole thousand', () => {
  const proposal = { fee: 280_000, parcelas: 2, sellOn: 20, bonusGols: 10_000 };
  expect(propose(proposal)).toBe('Quevam aceita R$ 280 mil; falta o atleta');
  const [neg] = c.market.negs as [Purchase];
  expect(neg.hist.map(({ text }) => text)).toEqual([
    'Proposta de R$ 280 mil · 2 parcelas · 20% de venda futura · R$ 10 mil por 10 gols',
    'Aceita R$ 280 mil (vale R$ 306 mil para o clube)',
  ]);
  // Bonuses stand for no more than the fee, and for nothing that the user couldn't pay.
  const promises = { parcelas: 1, sellOn: 0, bonusGols: 9_000_000 };
  const worth = (fee: number) => preview(c, neg.id, { ...promises, fee })!.clubValue;
  expect([0, 100_000, 800_000].map(worth)).toEqual([0, 165_000, 865_000]);

  withdraw(c, neg.id);
  wanted.releaseClause = 37_035;
  expect(propose({ fee: 37_035 })).toBe('Quevam aceita R$ 37 mil; falta o atleta');
});

test('an athlete concedes until he comes, and his promised role is kept in mind', () => {
  propose({ fee: 300_000 });
  const asked = (c.market.negs[0] as Purchase).salary;
  const low = propose({ salary: 1000, role: 'titular' });
  expect(low).toMatch(/^.+ pede R\$ \d+ mil$/);
  const [neg] = c.market.negs as [Purchase];
  expect(neg.salary).toBeLessThan(asked);
  // Signing bonuses count for less than they cost, and only once a contract.
  const rest = neg.salary - 5000;
  expect(propose({ salary: rest, luvas: 5000, seasons: 1, role: 'titular' })).toContain(
    'contando as luvas',
  );
  expect(propose({ salary: neg.salary, luvas: 5000, role: 'titular' })).toBe('Contratação fechada');
  expect(own.roster.ATA.at(-1)!.nome).toBe(wanted.nome);
  expect(c.market.promises[wanted.nome]).toMatchObject({ role: 'titular', club: 'KIV', games: 0 });
});

test('what could never become a transfer is refused before it is sent', () => {
  const keeper = own.roster.GOL[0]!;
  own.roster.GOL = [Object.assign(keeper, { category: 'WILDCARD' })];
  const emptied = 'O seu elenco ficaria sem uma posição';
  expect(propose({ fee: 300_000, swap: keeper.nome })).toBe(emptied);
  propose({ fee: 300_000 });
  const room = 200_000 - wcOf(own).reduce((sum, { p }) => sum + p.salary!, 0);
  expect(propose({ salary: room + 1000 })).toBe('Passa do teto de R$ 200 mil');
  expect(propose({ salary: room })).toBe('Contratação fechada');
});

test('no signing bonus stands for more than a quarter of a salary', () => {
  propose({ fee: 300_000 });
  c.clubs.KIV!.cash = 9_000_000;
  expect(propose({ salary: 5000, luvas: 8_000_000 })).toContain('contando as luvas');
  const [neg] = c.market.negs as [Purchase];
  const { want } = preview(c, neg.id, {})!;
  expect(neg.salary).toBeGreaterThanOrEqual(want * 0.75);
});

test('a club refuses an exchange that is no match for its athlete', () => {
  const swap = wcOf(own).find(({ pos }) => pos === 'MEI')!.p;
  Object.assign(wanted, { pontuacao: 15 });
  Object.assign(swap, { pontuacao: 12 });
  expect(propose({ fee: 300_000, swap: swap.nome })).toBe('Quevam recusa a troca: quer um melhor');
  expect(c.market.negs[0]!.swap).toBeNull();
  swap.pontuacao = 13;
  expect(propose({ fee: 300_000, swap: swap.nome })).toContain('falta o atleta');
});

test('whoever goes in exchange for one athlete ends the purchase of another', () => {
  const swap = wcOf(own).find(({ pos }) => pos === 'MEI')!.p.nome;
  const other = wcOf(findClub(c.world, 'OKR')!)[0]!.p.nome;
  propose({ fee: 300_000, swap });
  start(c, other);
  c.market.negs[0]!.swap = swap;
  const { salary } = c.market.negs[1] as Purchase;
  offer(c, wanted.nome, { salary });
  c.date = c.market.negs[1]!.due!;
  expect(resolve(c)).toMatchObject([
    { type: 'transfer', deal: { nome: wanted.nome, swap } },
    { type: 'encerrada', neg: { nome: other, last: `${swap} já foi negociado` } },
  ]);
});

test('whoever fills his last place learns what keeps a free agent from him', () => {
  release(c, 'QVM', wanted.nome);
  const talk = start(c, wanted.nome) as { neg: Purchase };
  const proposal = { salary: talk.neg.salary };
  expect(canOffer(c, talk.neg, proposal)).toBeNull();
  for (const draftee of own.roster.MEI) draftee.category = 'WILDCARD';
  const error = 'Sem vaga de wildcard: libere um antes de contratar livre';
  expect(canOffer(c, talk.neg, proposal)).toBe(error);
  expect(offer(c, wanted.nome, proposal)).toEqual({ error });
});

test('on the last day answers take hours, and none comes after the window has closed', () => {
  c.date = '2026-02-10';
  for (const at of [8, 9, 10]) {
    hour(c);
    expect(c.market.hour).toBe(at);
  }
  const talk = offer(c, wanted.nome, { fee: 300_000 });
  const neg = talk.ok ? talk.neg : null;
  expect([11, 12, 13]).toContain(neg!.dueHour);
  while (c.market.hour! < neg!.dueHour!) {
    expect(neg!.status).toBe('wait');
    hour(c);
  }
  expect(neg).toMatchObject({ status: 'answer', stage: 'player' });
  while (c.market.hour! < 23) hour(c);
  offer(c, wanted.nome, { salary: 20_000 });
  expect(neg!.dueHour).toBeGreaterThan(23);
  expect(hour(c)).toMatchObject({ closed: true });
  expect(neg).toMatchObject({ status: 'dead', last: 'A janela fechou' });
  expect(hour(c)).toEqual({ ev: [], closed: false });
  expect(start(c, wanted.nome)).toEqual({ error: 'Mercado fechado' });
});

/** A bid of Quevam for an athlete who is worth 300,000. */
function bidFor(fee: number): Bid {
  const target = wcOf(own).find(({ pos }) => pos === 'MEI')!.p;
  target.releaseClause = 300_000;
  const purchase = start(c, wanted.nome);
  if (!purchase.ok) throw new Error(purchase.error);
  const { ask, nome: _, ...common } = purchase.neg;
  const terms = {
    dir: 'sell',
    from: 'KIV',
    to: 'QVM',
    nome: target.nome,
    pos: 'MEI',
    fee,
  } as const;
  const bid: Bid = { ...common, ...terms, id: 'bid', stage: 'club', ask };
  c.market.negs = [bid];
  wcOf(findClub(c.world, 'QVM')!)[0]!.p.category = 'DRAFT';
  return bid;
}
function counter(bid: Bid, fee: number): string {
  expect(answerSale(c, bid.id, 'counter', fee)).toMatchObject({ ok: true });
  c.date = bid.due!;
  resolve(c);
  return bid.last;
}

test('a bidder meets the user halfway twice, as far as it has the money, and then gives up', () => {
  const bid = bidFor(200_000);
  expect(counter(bid, 500_000)).toBe('Quevam sobe para R$ 350 mil');
  c.clubs.QVM!.cash = 400_700;
  expect(counter(bid, 500_000)).toBe('Quevam sobe para R$ 400 mil');
  expect(counter(bid, 500_000)).toBe('Quevam desistiu');

  const poor = bidFor(200_000);
  c.clubs.QVM!.cash = 150_000;
  expect(counter(poor, 500_000)).toBe('Quevam desistiu');
});

test('a bidder pays somewhat more than the price, and the user can still say no', () => {
  const bid = bidFor(200_000);
  expect(counter(bid, 405_000)).toBe('Venda fechada');
  expect([c.clubs.KIV!.cash, c.clubs.QVM!.cash]).toEqual([1_305_000, 495_000]);

  c.date = '2026-02-01';
  const other = bidFor(200_000);
  expect(answerSale(c, other.id, 'decline')).toEqual({ ok: true });
  expect(c.market.refused).toEqual({ [`QVM|${other.nome}`]: c.date });
  expect(answerSale(c, other.id, 'accept')).toEqual({ error: 'Proposta encerrada' });
  expect([withdraw(c, other.id), negOf(c, 'mk0')]).toEqual([false, null]);
});

test('a bid is fair near the price, with whomever one would take in exchange', () => {
  const { bidValue, isFair } = CarreiraMercado;
  const other = wcOf(findClub(c.world, 'QVM')!).find(({ pos }) => pos === 'MEI')!.p;
  other.releaseClause = 200_000;
  const target = wcOf(own).find(({ pos }) => pos === 'MEI')!.p;
  target.pontuacao = 16;
  const judge = (fee: number, pontuacao: number | null) => {
    const bid = { ...bidFor(fee), swap: pontuacao && other.nome };
    if (pontuacao) other.pontuacao = pontuacao;
    return [bidValue(c, bid as Bid), isFair(c, bid as Bid)];
  };
  expect(judge(58_000, null)).toEqual([58_000, false]);
  expect(judge(255_000, null)).toEqual([255_000, true]);
  expect(judge(120_000, 15)).toEqual([320_000, true]);
  expect(judge(120_000, 11)).toEqual([120_000, false]);
});

test('a bid for somebody who has been released comes to nothing', () => {
  const bid = bidFor(200_000);
  release(c, c.user, bid.nome);
  expect(answerSale(c, bid.id, 'accept')).toEqual({ error: 'Atleta já negociado' });
  expect(c.free.map(({ nome }) => nome)).toEqual([bid.nome]);
});

test('a bid that the bidder can’t carry out any more ends and says who can’t', () => {
  const bid = bidFor(200_000);
  const club = findClub(c.world, 'QVM')!;
  wcOf(club)[0]!.p.salary = 200_000;
  const error = 'O Quevam passaria do teto de R$ 200 mil';
  expect(answerSale(c, bid.id, 'accept')).toEqual({ error });
  expect(bid).toMatchObject({ status: 'dead', last: error });
});
