import { expect, test } from 'vitest';
import { athletesOf } from '#clubs';
import { makeCareer } from '../career.fixture.ts';
import { protectedCareer, userClub } from './draft.fixture.ts';
import {
  block,
  draftsOf,
  makeOrder,
  protect,
  ranking,
  skipSeason,
  stageNow,
  tryoutBonus,
} from './index.ts';

test('the user keeps exactly the draft athletes whom he may, or nothing happens', () => {
  const c = makeCareer();
  c.draft.season = 0;
  c.date = '2026-01-28';
  expect([stageNow(c), block(c)]).toEqual(['antes', null]);
  const [one, two, three, four] = draftsOf(userClub(c)).map(({ p }) => p.nome) as string[];
  const wildcard = athletesOf(userClub(c)).find(({ athlete }) => athlete.category === 'WILDCARD')!;
  const refused = [
    [one!, two!],
    [one!, two!, two!],
    [one!, two!, wildcard.athlete.nome],
  ];
  for (const names of [...refused, [one!, two!, three!, four!]]) {
    expect(protect(c, names)).toEqual({ error: 'Escolha 3 draftados' });
  }
  expect(Object.keys(c.draft.pool)).toEqual([]);
  const given = [three!, 'Ninguém', one!, two!];
  expect(protect(c, given)).toEqual({ ok: true, cut: 70, protegidos: [three, one, two] });
  expect(protect(c, given)).toEqual({ error: 'Proteção já feita' });
  expect(draftsOf(userClub(c))).toHaveLength(3);
  expect(c.draft.pool[four!]).toMatchObject({ from: 'KIV', player: { isThirteenth: false } });
  expect(c.ath[four!]!.club).toBeNull();
});

test('the worst of the last League pick first, and its finalists last', () => {
  const c = makeCareer();
  const table = c.world.teams.map(({ abbr }) => abbr);
  expect(makeOrder(c).slice(0, 10).toSorted()).toEqual(table.toSorted());
  c.lastLeague = { champion: table[0]!, runnerUp: table[1]!, order: table };
  c.season = 2;
  const order = makeOrder(c);
  const numbersOf = (place: number) =>
    order.flatMap((abbr, i) => (abbr === table[place - 1] ? [i + 1] : []));
  expect([10, 9, 8, 1, 2].map(numbersOf)).toEqual([
    [1, 20, 21],
    [2, 19, 22],
    [3, 18, 23],
    [9, 12, 29],
    [10, 11, 30],
  ]);
});

test('try-out ratings move an athlete in the ranking, within limits and for one season', () => {
  const c = protectedCareer();
  const [first, second, third] = ranking(c);
  const stats = (ns: number, nn: number) => ({ j: nn, g: 0, a: 0, def: 0, gs: 0, ns, nn });
  c.tryout = { season: 1, teams: [], games: [], stop: null, stats: {} };
  c.tryout.stats = { [first!.nome]: stats(7, 2), [third!.nome]: stats(20, 2), x: stats(0, 0) };
  const bonuses = () => [first!, second!, third!, { nome: 'x' }].map((a) => tryoutBonus(c, a.nome));
  expect(bonuses()).toEqual([-0.8, 0, 1.2, 0]);
  const after = ranking(c);
  expect(after[0]).toMatchObject({ nome: third!.nome, score: third!.score, rank: 1, proj: 1 });
  expect([10, 11, 20, 30, 31].map((rank) => after[rank - 1]!.proj)).toEqual([1, 2, 2, 3, null]);
  // With four picks to come, four athletes are still expected to go.
  c.draft.cur = 26;
  expect(ranking(c).filter(({ proj }) => proj !== null)).toHaveLength(4);
  c.tryout.season = 0;
  expect(bonuses()).toEqual([0, 0, 0, 0]);
});

test('a season can do without a draft, and the next has one again', () => {
  const c = protectedCareer();
  const pool = Object.keys(c.draft.pool);
  expect(block(skipSeason(c))).toBeNull();
  c.season = 2;
  c.date = '2027-02-20';
  expect(block(c)?.kind).toBe('protecao');
  expect(Object.keys(c.draft.pool)).toEqual(pool);
});
