import { beforeEach, expect, test } from 'vitest';
import { athletesOf, findClub } from '#clubs';
import { release, score } from '../athletes/index.ts';
import { addDays } from '../base/index.ts';
import { makeCareer } from '../career.fixture.ts';
import type { CareerState } from '../state/index.ts';
import { autofill, board, close, cpuRound, day, start, vacancy, wcOf, windows } from './index.ts';

let c: CareerState;
beforeEach(() => {
  c = makeCareer();
  c.date = '2026-02-01';
});
const clubOf = (abbr: string) => findClub(c.world, abbr)!;

test('a rumour names whom a club turns to first when the next window opens', () => {
  c.date = '2026-01-20';
  let rumours = day(c, { roundDay: true });
  while (rumours.length === 0) {
    c.date = addDays(c.date, 1);
    expect(day(c)).toEqual([]);
    rumours = day(c, { roundDay: true });
  }
  const [{ type, club, nome }] = rumours as [{ type: string; club: string; nome: string }];
  expect([type, c.market.interest]).toEqual(['boato', { [club]: nome }]);
  c.date = '2026-01-30';
  expect(day(c, { roundDay: true }).map((event) => event.type)).not.toContain('boato');
  expect(c.market.approaches[0]).toEqual({ club, nome, date: c.date });
  expect(c.market.interest).toEqual({});
});

test('the user gets one bid a day; a club that wants one of his athletes waits for its turn', () => {
  const { nome } = wcOf(clubOf('KIV')).find(({ pos }) => pos === 'MEI')!.p;
  const { interest } = c.market;
  let days = 0;
  while (c.date < '2026-02-09') {
    const bids = [...day(c), ...cpuRound(c)].filter(({ type }) => type === 'oferta');
    expect(bids.length).toBeLessThanOrEqual(1);
    if (bids.length === 1) {
      days++;
      interest.QVM = nome;
      cpuRound(c);
      expect(interest).toEqual({ QVM: nome });
    }
    c.date = addDays(c.date, 1);
    cpuRound(c);
    expect(interest).toEqual({});
  }
  expect(days).toBeGreaterThan(0);
});

test('no club bids for an athlete while its last bid for him stands', () => {
  while (c.date < '2026-02-10') {
    day(c, { roundDay: true });
    const open = c.market.negs.filter(({ status }) => status === 'answer');
    expect(new Set(open.map(({ to, nome }) => `${to} ${nome}`)).size).toBe(open.length);
    c.date = addDays(c.date, 1);
  }
  expect(c.market.negs).not.toEqual([]);
});

test('the user hears of each talk whose athlete another club signs', () => {
  for (const { nome } of board(c)) start(c, nome);
  const told = cpuRound(c).flatMap((event) => (event.type === 'encerrada' ? event.neg : []));
  expect(told.length).toBeGreaterThan(0);
  expect(told).toEqual(c.market.negs.filter(({ status }) => status === 'dead'));
});

test('clubs without money make no bids', () => {
  for (const club of Object.values(c.clubs)) club.cash = 999;
  while (c.date < '2026-02-10') {
    expect(day(c).filter(({ type }) => type !== 'abertura')).toEqual([]);
    c.date = addDays(c.date, 1);
  }
});

test('a place that is free at the close goes to the best free agent, or to its best draftee', () => {
  const club = clubOf('KIV');
  const leaving = wcOf(club).filter(({ pos }) => pos !== 'GOL');
  const [first, second, third] = leaving.map(({ p }) => p).slice(0, 3);
  for (const { p } of wcOf(club)) p.salary = 0;
  for (const { nome } of [first!, second!, third!]) release(c, 'KIV', nome);
  // The user wanted to be rid of them.
  expect(autofill(structuredClone(c)).filter((event) => event.type === 'transfer')).toEqual([]);
  for (const agent of c.free) agent.from = 'OKR';
  Object.assign(c.free[0]!.player, { pontuacao: 12 });
  Object.assign(c.free[1]!.player, { pontuacao: 11 });
  Object.assign(c.free[2]!.player, { pontuacao: 20 });
  const [paid] = wcOf(club);
  paid!.p.salary = 60_000;
  // Rather than wait for the draft, a star takes a share of 30,000, but not 23,000.
  expect(autofill(structuredClone(c))[0]).toMatchObject({
    deal: { nome: third!.nome, salary: 30_000 },
  });
  paid!.p.salary = 130_000;

  const draftees = athletesOf(club).filter(({ athlete }) => athlete.category === 'DRAFT');
  const [guest, best] = draftees
    .map(({ athlete }) => athlete)
    .sort((a, b) => score(c, 'KIV', b) - score(c, 'KIV', a));
  guest!.isThirteenth = true;

  expect(autofill(c)).toMatchObject([
    { type: 'transfer', auto: true, deal: { nome: first!.nome, salary: 23_000, fee: 0 } },
    { type: 'transfer', auto: true, deal: { nome: second!.nome, salary: 23_000, fee: 0 } },
    { type: 'promocao', club: 'KIV', nome: best!.nome },
  ]);
  expect(best).toMatchObject({ category: 'WILDCARD', salary: 0, contractSeasons: 1 });
  expect([vacancy(club), guest!.category]).toEqual([0, 'DRAFT']);
  const [window] = windows(c);
  expect(close(c, window!)).toEqual([{ type: 'fechamento', window }]);
});
