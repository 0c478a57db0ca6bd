import { expect, test } from 'vitest';
import { currentBatch, simulateBatch } from '#competition';
import { makeCareer } from '../career.fixture.ts';
import type { CareerState, CareerTotals, EditionArchive } from '../state/index.ts';
import * as CarreiraHistoria from './index.ts';

test('an edition is archived once, with every game on both sides of its account', () => {
  const c = makeCareer();
  while (currentBatch(c.comp)) simulateBatch(c.world, c.comp);
  const kept = CarreiraHistoria.archive(c, c.comp)!;
  const rows = Object.values(kept.rows);
  const sum = (column: number) => rows.reduce((total, row) => total + row[column]!, 0);
  // Nine rounds, and three, two and one game after them.
  expect([sum(1), sum(2), sum(3)]).toEqual([102, 51, 51]);
  expect(sum(4)).toBe(sum(5));
  expect(rows.map(([place]) => place).sort((a, b) => a - b)).toEqual([
    1, 2, 3, 4, 5, 6, 7, 8, 9, 10,
  ]);
  expect([kept.rows[kept.champion]![0], kept.rows[kept.runnerUp]![0]]).toEqual([1, 2]);
  expect([CarreiraHistoria.archive(c, c.comp), c.archive]).toEqual([null, [kept]]);
});

/** Gives an athlete of a club a season. */
function season(
  c: CareerState,
  abbr: string,
  pos: 'GOL' | 'MEI',
  i: number,
  s: Partial<CareerTotals>,
) {
  const player = c.world.teams.find((club) => club.abbr === abbr)!.roster[pos][i]!;
  const record = c.ath[player.nome]!;
  record.s = { ...record.s, ...s };
  record.tot = { ...record.s };
  return player;
}

test('awards go to whoever did most in enough games, and lift his morale', () => {
  const c = makeCareer();
  expect(CarreiraHistoria.awards(c, 1)).toBeNull();
  const star = season(c, 'KIV', 'MEI', 0, { j: 9, nn: 9, ns: 72.5, g: 12, a: 1 });
  star.category = 'DRAFT';
  const quick = season(c, 'R8N', 'MEI', 0, { j: 8, nn: 5, ns: 40, g: 12, a: 1 });
  season(c, 'R8N', 'MEI', 1, { j: 4, nn: 4, ns: 40 });
  season(c, 'QVM', 'GOL', 0, { j: 4, nn: 4, ns: 28, def: 10, gs: 4 });
  const keeper = season(c, 'OKR', 'GOL', 0, { j: 5, nn: 5, ns: 30, def: 11, gs: 4 });

  const given = CarreiraHistoria.awards(c, 1)!;
  expect(given.min).toBe(5);
  expect(given.list.map(({ id, nome, txt }) => [id, nome, txt])).toEqual([
    ['mvp', star.nome, 'média 8,1 em 9 jogos'],
    ['artilheiro', quick.nome, '12 gols em 8 jogos'],
    ['garcom', quick.nome, '1 assistência'],
    ['paredao', keeper.nome, '73% de defesas · 11 defesas'],
    ['revelacao', star.nome, 'média 8,1 · do Draft'],
  ]);
  expect(given.selecao).toEqual([
    ['GOL', keeper.nome, 'OKR', 6],
    ['MEI', star.nome, 'KIV', 8.1],
    ['MEI', quick.nome, 'R8N', 8],
  ]);
  expect(c.ath[star.nome]!.mor).toEqual(
    Array(2).fill({ v: 3, until: '2026-03-01', why: 'prêmio' }),
  );
  expect([CarreiraHistoria.awards(c, 1), c.awards.length]).toEqual([null, 1]);

  const { media, gols, defesas, premios } = CarreiraHistoria.records(c);
  expect([media, gols.length, defesas[0]!.nome]).toEqual([[], 2, keeper.nome]);
  expect(
    premios
      .map(({ nome, v }) => [nome, v])
      .slice(0, 2)
      .sort(),
  ).toEqual(
    [
      [star.nome, 2],
      [quick.nome, 2],
    ].sort(),
  );
});

test('titles rank clubs, whatever they are, before all that they have won else', () => {
  const c = makeCareer();
  const edition = (comp: 'league' | 'cup', champion: string, runnerUp: string): EditionArchive => ({
    season: c.archive.length,
    ...{ comp, champion, runnerUp, top: null },
    rows: { [champion]: [1, 4, 3, 1, 9, 5], [runnerUp]: [2, 4, 1, 3, 5, 9] },
  });
  c.archive.push(edition('cup', 'KIV', 'OLD'), edition('cup', 'KIV', 'R8N'));
  c.archive.push(edition('league', 'R8N', 'KIV'), edition('league', 'R8N', 'OLD'));
  c.archive.push(edition('league', 'KIV', 'R8N'));
  const ranking = CarreiraHistoria.ranking(c, ['PRAX', 'KIV', 'R8N']);
  expect(ranking.map(({ abbr, titulos, best }) => [abbr, titulos, best])).toEqual([
    ['KIV', 3, 1],
    ['R8N', 2, 1],
    ['OLD', 0, 2],
    ['PRAX', 0, null],
  ]);
  expect(ranking[0]).toMatchObject({ liga: 1, copa: 2, vices: 1, j: 16, v: 10, apr: 63, ed: 4 });
});
