import { beforeEach, expect, test } from 'vitest';
import { findClub } from '#clubs';
import { playerMorale } from '../athletes/index.ts';
import { makeCareer } from '../career.fixture.ts';
import type { CareerState, PromisedRole } from '../state/index.ts';
import { afterRound, list, release, wcOf } from './index.ts';

let c: CareerState;
let nome: string;
beforeEach(() => {
  c = makeCareer();
  c.date = '2026-02-01';
  nome = wcOf(findClub(c.world, 'KIV')!).find(({ pos }) => pos === 'MEI')!.p.nome;
});

test.each<[PromisedRole, played: number, kept: boolean]>([
  ['titular', 5, true],
  ['titular', 4, false],
  ['rotacao', 3, true],
  ['rotacao', 2, false],
  ['reserva', 0, true],
])('a %s who plays %d of 6 games finds the promise kept: %s', (role, played, kept) => {
  c.market.promises[nome] = { role, club: 'KIV', since: c.date, games: 0, played: 0 };
  const available = `KIV:avail:${nome}`;
  const events = [1, 2, 3, 4, 5, 6].flatMap((game) => [
    // Games that he can't play in don't count.
    ...afterRound(c, new Set([`KIV:${nome}`])),
    ...afterRound(c, new Set([available, game <= played ? `KIV:${nome}` : ''])),
  ]);
  const pr = { role, club: 'KIV', since: c.date, games: 6, played };
  expect(events).toEqual([{ type: kept ? 'promessa-ok' : 'promessa-quebrada', nome, pr }]);
  expect([c.ath[nome]!.bond, playerMorale(c, nome)]).toEqual(kept ? [44, 63] : [34, 52]);
  expect(c.market.promises).toEqual({});
});

test('a bonus is paid at ten more games or goals, and only by the club that he plays for', () => {
  const bonus = { nome, club: 'KIV', payTo: 'QVM', value: 30_000 };
  c.market.bonus = [
    { ...bonus, kind: 'jogos', base: 5 },
    { ...bonus, kind: 'gols', base: 5 },
    { ...bonus, kind: 'gols', base: 0, club: 'OKR' },
  ];
  Object.assign(c.ath[nome]!.tot, { j: 15, g: 14 });
  expect(afterRound(c)).toMatchObject([{ type: 'bonus', bonus: { kind: 'jogos' } }]);
  expect([c.clubs.KIV!.cash, c.clubs.QVM!.cash]).toEqual([870_000, 930_000]);
  expect(c.market.bonus).toMatchObject([{ kind: 'gols', club: 'KIV' }]);
});

test('the user lets a wildcard go for money, but not the last of a position', () => {
  const club = findClub(c.world, 'KIV')!;
  const { p } = wcOf(club).find((w) => w.p.nome === nome)!;
  const draftee = club.roster.MEI.find(({ category }) => category === 'DRAFT')!;
  expect(release(c, draftee.nome)).toEqual({ error: 'Só wildcard do seu elenco' });
  const squad = club.roster.MEI;
  club.roster.MEI = [p];
  expect(release(c, nome)).toEqual({ error: 'O elenco ficaria sem a posição' });
  club.roster.MEI = squad;
  p.salary = 75_001;
  expect(release(c, nome)).toEqual({ error: 'Caixa insuficiente' });
  p.salary = 10_000;
  expect(release(c, nome)).toEqual({ ok: true, cost: 120_000 });
  expect([c.clubs.KIV!.cash, c.free[0]!.nome]).toEqual([780_000, nome]);
  c.date = '2026-02-11';
  expect(release(c, wcOf(club)[0]!.p.nome)).toEqual({ error: 'Mercado fechado' });
});

test('being put on the transfer list hurts once', () => {
  for (const on of [true, true]) expect(list(c, nome, on)).toEqual({ ok: true, listed: on });
  expect([playerMorale(c, nome), c.market.listed]).toEqual([57, { [nome]: c.date }]);
  list(c, nome, false);
  expect(c.market.listed).toEqual({});
});
