import { expect, test } from 'vitest';
import { makeCareer } from '../../career.fixture.ts';
import * as Carreira from '../../career.ts';
import { judgeCoach } from '../board/coaches.ts';

test('a season’s rounds, wins, places and sponsors pay what they are worth', () => {
  const c = makeCareer();
  const seen = new Map<string, number[]>();
  while (c.season === 1) {
    c.date = Carreira.batchDate(c)!;
    c.board.patience = 100;
    c.ledger = [];
    Carreira.simulateOpenBatch(c);
    for (const { kind, note, value } of c.ledger.toReversed()) {
      if (kind === 'salarios') continue;
      const what = `${kind} ${note.replace(/\d+ de \d+/, 'n')}`;
      seen.set(
        what,
        [...(seen.get(what) ?? []), value].sort((a, b) => b - a),
      );
    }
  }
  const times = (count: number, value: number) => Array<number>(count).fill(value);
  expect(Object.fromEntries(seen)).toEqual({
    'patrocinio Rodada n': times(90, 64_286),
    'premiacao Vitória · Rodada n': times(45, 25_000),
    'patrocinio Grupos · rodada n': times(50, 64_286),
    'premiacao Vitória · Grupos · rodada n': [...times(20, 25_000), ...times(5, 20_000)],
    'premiacao Vitória · Quartas de final': times(6, 25_000),
    'premiacao Vitória · Semifinais': times(4, 25_000),
    'premiacao Vitória · Final': times(2, 25_000),
    'premiacao Colocação · Liga · temporada 1': [
      ...[1_000_000, 600_000, 350_000, 350_000],
      ...[...times(3, 200_000), ...times(3, 80_000)],
    ],
    'patrocinio Bônus de playoffs': times(7, 150_000),
    'patrocinio Bônus de título · Liga · temporada 1': [300_000],
    'premiacao Colocação · Tolvar Cup · temporada 1': [
      ...[800_000, 400_000, 200_000, 200_000],
      ...[...times(3, 100_000), ...times(3, 40_000)],
    ],
    'patrocinio Bônus de título · Tolvar Cup · temporada 1': [300_000],
  });
  const { order } = c.lastLeague!;
  expect(order.map((abbr) => c.clubs[abbr]!.sponsor)).toEqual(
    [1080, 1035, 990, 945, 900, 900, 855, 810, 765, 720].map((value) => {
      return { season: 2, value: value * 1000 };
    }),
  );
});

test('a computer club that has lost its patience takes somebody whom no other club has', () => {
  const c = makeCareer();
  const { genericCoaches } = Carreira.CONFIG;
  Object.assign(c.clubs.OKR!, { patience: 5, coach: 'Ana' });
  c.clubs.TZM!.coach = genericCoaches[0]!;
  judgeCoach(c, 'OKR', -8);
  expect(c.clubs.OKR).toMatchObject({ patience: 60, coach: genericCoaches[1] });
  expect(c.news[0]).toMatchObject({ kind: 'tecnico', title: 'Okaru demite Ana', clubs: ['OKR'] });
  judgeCoach(c, c.user, -100);
  expect(c.board.patience).toBe(60);
});
