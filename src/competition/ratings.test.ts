import { expect, test } from 'vitest';
import { makeAthlete, makeClub } from './clubs.fixture.ts';
import { type Lineup, lineup, type PlannedLineup, strength, teamRating } from './lineup.ts';
import { ratings } from './ratings.ts';

const namesOf = (chosen: Lineup) =>
  Object.values(chosen).map((entries) => entries.map(({ nome }) => nome).join(' '));

test('rates production against the position, pulled towards its mean', () => {
  const club = makeClub('AAA', {
    ATA: [
      makeAthlete('best', { jogos: 9, gols: 27, assistencias: 9, pontuacao: undefined }),
      makeAthlete('worst', { jogos: 9, gols: 0, assistencias: 0, pontuacao: 20 }),
      makeAthlete('new', { jogos: 0, gols: 0, assistencias: 0, pontuacao: 10 }),
    ],
    ZAG: [makeAthlete('alone', { gols: 3, pontuacao: 10 })],
  });
  const { players, record } = ratings([club]);
  const rating = (nome: string) => players.get(`AAA|${nome}`)!.rating;
  // 9 games weigh 3/4: 3 goals a game become 2.625 around the mean of 1.5.
  expect(players.get('AAA|best')!.ra).toBeCloseTo(2.625, 12);
  expect(players.get('AAA|new')!.ra).toBe(1.5);
  expect([rating('best'), rating('worst')]).toEqual([1, 0.85]);
  expect(rating('new')).toBeCloseTo(0.5 * 0.85 + 0.5 * 0.15, 12);
  expect(rating('alone')).toBeCloseTo(0.5 * 0.85, 12);
  expect(record.get('AAA')).toEqual({ j: 10, gp: 30, gc: 30 });
});

const squad = (names: string) =>
  names.split(' ').map((nome, i) => makeAthlete(nome, { pontuacao: 20 - i }));
const club = makeClub('AAA', {
  GOL: squad('g1 g2'),
  ZAG: squad('z1 z2 z3 z4'),
  MEI: squad('m1 m2'),
  ATA: squad('a1 a2 a3'),
});
const table = ratings([club]);

test.each([
  ['muralha', ['g1', 'z1 z2 z3', 'm1 m2', 'a1']],
  ['equilibrado', ['g1', 'z1 z2', 'm1 m2 z3', 'a1']],
  ['unknown', ['g1', 'z1 z2', 'm1 m2 z3', 'a1']],
  ['pressao', ['g1', 'z1', 'm1 m2 z2', 'a1 a2']],
])('the best play %s and neighbours fill the gaps', (formation, names) => {
  expect(namesOf(lineup(club, formation, table))).toEqual(names);
});

test('a club with gaps everywhere fields whom it has', () => {
  const short = makeClub('BBB', { ZAG: squad('z1'), ATA: squad('a1 a2 a3') });
  const chosen = lineup(short, 'equilibrado', table);
  expect(namesOf(chosen)).toEqual(['', 'z1 a2', 'a3', 'a1']);
  expect(chosen.ZAG[1]).toMatchObject({ pos: 'ZAG', rating: 0.5 });
  expect(strength(short, chosen, 'equilibrado', table).attack).toBeCloseTo(2, 12);
  expect(teamRating([short], 'CCC')).toBe(0.5);
  expect(teamRating([makeClub('DDD', {})], 'DDD')).toBe(0);
});

test('a valid plan is followed, any other is ignored as a whole', () => {
  const plan = { GOL: ['g2'], ZAG: ['a3', 'z4'], MEI: ['z1', 'm2', 'm1'], ATA: ['a2'] };
  const planned = (changes: PlannedLineup) =>
    namesOf(lineup(club, 'equilibrado', table, { ...plan, ...changes }));
  expect(planned({})).toEqual(['g2', 'a3 z4', 'z1 m2 m1', 'a2']);
  // The best of the others stands in for somebody who can't play.
  expect(planned({ ATA: ['absent'] })).toEqual(['g2', 'a3 z4', 'z1 m2 m1', 'a1']);
  const automatic = namesOf(lineup(club, 'equilibrado', table));
  const invalid: PlannedLineup[] = [
    { ATA: [] },
    { ATA: ['a2', 'a1'] },
    { ATA: ['z1'] },
    { GOL: ['z2'] },
    { ZAG: ['z4'], ATA: ['a2', 'a3'] },
    { MEI: undefined },
  ];
  for (const changes of invalid)
    expect(planned(changes), JSON.stringify(changes)).toEqual(automatic);
});
