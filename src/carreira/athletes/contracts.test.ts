import { beforeEach, expect, test } from 'vitest';
import { athleteKey, findClub, type RosterPlayer, type TeamRow } from '#clubs';
import { makeCareer } from '../career.fixture.ts';
import type { CareerState, MarketNegotiation } from '../state/index.ts';
import {
  askSalary,
  canRelease,
  expired,
  payroll,
  release,
  renew,
  renewals,
  renewTerms,
} from './index.ts';
import { joinClub } from './joinClub.ts';

let c: CareerState;
let club: TeamRow;
beforeEach(() => {
  c = makeCareer();
  club = findClub(c.world, 'QVM')!;
});

const wildcard = (athlete: RosterPlayer, changes: Partial<RosterPlayer> = {}) =>
  Object.assign(athlete, { category: 'WILDCARD', contractSeasons: 0, salary: 0 }, changes);
const rate = ({ nome }: RosterPlayer, mean: number) => {
  c.ath[nome]!.tot = { ...c.ath[nome]!.tot, ns: mean * 20, nn: mean ? 20 : 0 };
};
/** Makes draft athletes of a whole squad. */
const clearWildcards = () => {
  for (const athlete of Object.values(club.roster).flat()) athlete.category = 'DRAFT';
};

test.each([
  [10, 0, 23_000],
  [20, 9, 93_000],
  [1, 0, 5000],
])('rated %d and %d on average, he asks %d', (pontuacao, mean, salary) => {
  const athlete = Object.assign(club.roster.MEI[0]!, { pontuacao });
  rate(athlete, mean);
  expect(askSalary(c, 'QVM', athlete)).toBe(salary);
});

test('a club offers usual pay, and as many seasons as his form deserves', () => {
  clearWildcards();
  const [one, other] = club.roster.MEI as [RosterPlayer, RosterPlayer];
  wildcard(one, { salary: 170_000 });
  wildcard(other, { salary: 20_000, pontuacao: 14.2, releaseClause: 0 });
  expect(askSalary(c, 'QVM', other)).toBe(40_000);
  const terms = [0, 6, 7.99, 8].map((mean) => {
    rate(other, mean);
    return renewTerms(c, 'QVM', other);
  });
  expect(terms.map(({ salary, seasons }) => [salary, seasons])).toEqual([
    [25_000, 1],
    [25_000, 2],
    [25_000, 2],
    [25_000, 3],
  ]);
  expect(terms[1]!.clause).toBe(400_000);
});

test('nobody whom the cap leaves less than usual pay stays, unless the club needs him', () => {
  clearWildcards();
  const [one, other, ...others] = [...club.roster.MEI, ...club.roster.ATA] as RosterPlayer[];
  wildcard(one!, { salary: 176_000, contractSeasons: 1 });
  wildcard(other!);
  expect(renew(c, 'QVM', other!.nome)).toMatchObject({ salary: 24_000 });
  other!.contractSeasons = 0;
  for (const athlete of others.slice(0, 2)) wildcard(athlete);
  expect(renew(c, 'QVM', other!.nome)).toBeNull();
  one!.salary = 175_000;
  expect(renew(c, 'QVM', other!.nome)).toMatchObject({ salary: 25_000 });
});

test('a computer club renews its best three, and whoever else is the last of his position', () => {
  clearWildcards();
  const [keeper] = club.roster.GOL;
  club.roster.GOL = [keeper!];
  wildcard(keeper!, { pontuacao: 5 });
  const others = club.roster.MEI.slice(0, 4);
  for (const [i, athlete] of others.entries()) wildcard(athlete, { pontuacao: 10 + i });
  const guest = wildcard(club.roster.ATA[0]!, { isThirteenth: true, salary: 9000 });
  expect([expired(guest), payroll(club)]).toEqual([false, 0]);

  const own = findClub(c.world, 'KIV')!.roster.ATA[0]!;
  wildcard(own);
  expect(renewals(c)).toContain(own.nome);
  expect(club.roster.GOL).toEqual([keeper]);
  expect([keeper!, ...others].map(({ contractSeasons }) => contractSeasons)).toEqual([
    1, 0, 1, 1, 1,
  ]);
  expect(c.free.filter(({ from }) => from === 'QVM').map(({ nome }) => nome)).toEqual([
    others[0]!.nome,
  ]);
});

test('nobody is let go who leaves fewer than three wildcards or an empty position', () => {
  clearWildcards();
  const [keeper] = club.roster.GOL;
  club.roster.GOL = [wildcard(keeper!)];
  const others = club.roster.ATA.slice(0, 3).map((athlete) => wildcard(athlete));
  expect([canRelease(c, 'QVM'), canRelease(c, 'QVM', others[0]!.nome)]).toEqual([true, true]);
  expect(canRelease(c, 'QVM', keeper!.nome)).toBe(false);
  release(c, 'QVM', others[0]!.nome);
  expect(canRelease(c, 'QVM', others[1]!.nome)).toBe(false);
});

test('whoever joins a club brings what he has become, and nothing else of the old one', () => {
  const athlete = club.roster.ATA[0]!;
  const { nome } = athlete;
  const rival = findClub(c.world, 'KIV')!;
  athlete.numero = rival.roster.GOL[0]!.numero;
  c.dev[athleteKey('QVM', nome)] = 0.7;
  Object.assign(c.ath[nome]!, { bond: 90, sem: 4, mor: [{ v: -3, until: null, why: '' }] });
  const talk = { nome, status: 'answer', last: '' } as MarketNegotiation;
  c.market.negs = [talk, { ...talk, nome: 'Outro' }, { ...talk, status: 'done' }];
  c.market.listed[nome] = c.date;

  // By way of the free list, as a thirteenth man and then for good.
  release(c, 'QVM', nome);
  expect(joinClub(c, nome, 'KIV', { isThirteenth: true })).toEqual({ pos: 'ATA', from: 'QVM' });
  expect(c.ath[nome]!.th13).toEqual({ season: 1, reg: 0, po: 0 });
  const joined = rival.roster.ATA.at(-1)!;
  expect(joined).toMatchObject({ nome, fotoClube: 'QVM', isThirteenth: true });
  const numbers = Object.values(rival.roster).flatMap((list) => list.map(({ numero }) => numero));
  expect(new Set(numbers).size).toBe(numbers.length);
  expect(c.dev).toEqual({ [athleteKey('KIV', nome)]: 0.7 });
  expect(c.ath[nome]).toMatchObject({ club: 'KIV', bond: 40, sem: 0, mor: [] });
  expect(c.market.negs.map(({ status }) => status)).toEqual(['dead', 'answer', 'done']);
  expect([c.free, c.market.listed]).toEqual([[], {}]);

  // Straight from club to club, and out of the draft's pool.
  joinClub(c, nome, 'OKR', { category: 'WILDCARD' });
  expect(rival.roster.ATA).not.toContain(joined);
  const moved = findClub(c.world, 'OKR')!.roster.ATA.at(-1)!;
  expect(moved).toMatchObject({ nome, fotoClube: 'QVM', isThirteenth: false });
  expect(c.ath[nome]).not.toHaveProperty('th13');
  const odd: string = 'constructor';
  c.draft.pool[odd] = { player: { ...moved, nome: odd }, pos: 'GOL', from: null };
  expect(joinClub(c, odd, 'OKR')).toEqual({ pos: 'GOL', from: null });
  expect([Object.keys(c.draft.pool), joinClub(c, 'Ninguém', 'OKR')]).toEqual([[], null]);
});
