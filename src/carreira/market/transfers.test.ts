import { beforeEach, expect, test } from 'vitest';
import { athletesOf, findClub, type Position, type RosterPlayer, type TeamRow } from '#clubs';
import { release } from '../athletes/index.ts';
import { addDays } from '../base/index.ts';
import { makeCareer } from '../career.fixture.ts';
import type { CareerState } from '../state/index.ts';
import { canBuy, check, commitments, hire, payDue, type TransferOrder, wcOf } from './index.ts';

let c: CareerState;
let buyer: TeamRow;
let seller: TeamRow;
beforeEach(() => {
  c = makeCareer();
  c.date = '2026-02-01';
  buyer = findClub(c.world, 'KIV')!;
  seller = findClub(c.world, 'QVM')!;
  for (const club of c.world.teams) for (const { p } of wcOf(club)) p.salary = 10_000;
});

const wildcard = (club: TeamRow, pos?: Position): RosterPlayer =>
  wcOf(club).find((w) => !pos || w.pos === pos)!.p;
const keepOnly = (club: TeamRow, pos: Position, kept: RosterPlayer) => {
  club.roster[pos] = [kept];
};
/** Frees a wildcard's place. */
const makeRoom = (club: TeamRow) => {
  wcOf(club).at(-1)!.p.category = 'DRAFT';
};
const cash = () => ['KIV', 'QVM', 'OKR'].map((abbr) => c.clubs[abbr]!.cash);

const order = (more: Partial<TransferOrder> = {}): TransferOrder => ({
  nome: wildcard(seller, 'ATA').nome,
  to: 'KIV',
  fee: 100_000,
  salary: 20_000,
  ...more,
});

const REFUSALS: [message: string | null, order: () => TransferOrder][] = [
  ['Atleta não encontrado', () => order({ nome: 'Ninguém' })],
  [
    'Atleta do Draft não é negociável',
    () =>
      order({ nome: athletesOf(seller).find((a) => a.athlete.category === 'DRAFT')!.athlete.nome }),
  ],
  ['Troca inválida', () => order({ swap: wildcard(seller, 'MEI').nome })],
  [
    'Atleta livre só entra com vaga de wildcard',
    () => {
      const free = order({ swap: wildcard(buyer, 'ATA').nome });
      release(c, 'QVM', free.nome);
      return free;
    },
  ],
  ['Sem vaga de wildcard: precisa de troca', () => order()],
  [
    'Caixa insuficiente',
    () => order({ swap: wildcard(buyer, 'ATA').nome, fee: 1_500_000, parcelas: 2, luvas: 150_001 }),
  ],
  [
    null,
    () => order({ swap: wildcard(buyer, 'ATA').nome, fee: 1_500_000, parcelas: 2, luvas: 150_000 }),
  ],
  ['Salário acima do máximo', () => order({ swap: wildcard(buyer, 'ATA').nome, salary: 200_001 })],
  [
    'Passa do teto de R$ 200 mil',
    () => order({ swap: wildcard(buyer, 'ATA').nome, salary: 150_001 }),
  ],
  [
    'O seu elenco ficaria sem uma posição',
    () => {
      keepOnly(buyer, 'GOL', wildcard(buyer, 'GOL'));
      return order({ swap: wildcard(buyer, 'GOL').nome });
    },
  ],
  [
    'O Quevam ficaria sem uma posição',
    () => {
      makeRoom(buyer);
      const keeper = Object.assign(seller.roster.GOL[0]!, { category: 'WILDCARD' });
      keepOnly(seller, 'GOL', keeper);
      return order({ nome: keeper.nome });
    },
  ],
  [
    'O Quevam passaria do teto com a troca',
    () => {
      const swap = wildcard(buyer, 'ATA');
      swap.salary = 150_001;
      return order({ swap: swap.nome });
    },
  ],
  [
    // Nobody is worse off by it.
    null,
    () => {
      buyer.roster.GOL = [];
      seller.roster.GOL = [];
      return order({ swap: wildcard(buyer, 'ATA').nome });
    },
  ],
];
test.each(REFUSALS)('a transfer is checked: %s', (message, make) => {
  const wanted = make();
  expect(check(c, wanted)).toBe(message);
  if (message === null) return;
  const before = JSON.stringify(c);
  expect(hire(c, wanted)).toEqual({ error: message });
  expect(JSON.stringify(c)).toBe(before);
});

test('a fee in instalments and a share in the next sale reach whom they belong to', () => {
  const { nome } = order();
  const swap = wildcard(buyer, 'MEI').nome;
  const deal = hire(c, order({ swap, parcelas: 3, sellOn: 20, luvas: 5000, seasons: 9 }));
  expect(deal).toMatchObject({ ok: true, from: 'QVM', swap, seasons: 3, sellOn: 20, parcelas: 3 });
  expect(cash()).toEqual([900_000 - 33_333 - 5000, 900_000 + 33_333, 900_000]);
  expect(commitments(c, 'KIV').pay.map(({ value, due }) => [value, due])).toEqual([
    [33_334, '2026-02-08'],
    [33_334, '2026-02-15'],
  ]);
  expect(commitments(c, 'QVM').sellOn).toEqual([{ nome, pct: 20 }]);
  expect(wcOf(seller).map(({ p }) => p.nome)).toContain(swap);
  expect(buyer.roster.ATA.at(-1)).toMatchObject({ nome, salary: 20_000, contractSeasons: 3 });
  expect(c.market.moved).toEqual({ [nome]: '1:pre', [swap]: '1:pre' });
  expect([c.clubs.KIV!.morale, c.clubs.QVM!.morale]).toEqual([62, 59]);

  makeRoom(findClub(c.world, 'OKR')!);
  hire(c, { nome, to: 'OKR', fee: 200_000, salary: 20_000 });
  const sold = [861_667 + 200_000 - 40_000, 933_333 + 40_000, 700_000];
  expect(cash()).toEqual(sold);
  expect(c.ledger.slice(0, 2).map(({ club, note }) => `${club} ${note}`)).toEqual([
    `QVM Venda · ${nome} · venda futura`,
    `KIV Compra · ${nome} · venda futura`,
  ]);
  expect(c.market.sellOn).toEqual({});
  expect(canBuy(c, nome)).toBe('Chegou ao clube nesta janela');

  // The first weekly instalment is late, and both are paid at once.
  c.date = addDays(c.date, 20);
  expect(payDue(c).map(({ type }) => type)).toEqual(['parcela', 'parcela']);
  expect(cash()).toEqual([sold[0]! - 66_668, sold[1]! + 66_668, sold[2]]);
  expect(payDue(c)).toEqual([]);
});

test('who comes back to the club that has a share in him brings it nothing, and ends the share', () => {
  const { nome } = order();
  makeRoom(buyer);
  hire(c, order({ sellOn: 10 }));
  hire(c, { nome, to: 'QVM', fee: 50_000, salary: 10_000 });
  expect(cash()).toEqual([850_000, 950_000, 900_000]);
  expect(c.market.sellOn).toEqual({});
});
