/*
 * Checks the state that createMatch leaves behind: the opening drop, the options after they are
 * read, what the seed fixes, the mentality and the training scenarios. Most cases build a match
 * from the fixture and compare only the fields they name, so other fields may change without
 * breaking them.
 */
import { expect, test } from 'vitest';
import { createMatch } from './createMatch.ts';
import { testMatch, testTeam } from './match.fixture.ts';
import { active, type EngineOptions, Match, type Side } from './state/index.ts';

test('the whistle finds one athlete a side waiting for the drop, and both keepers', () => {
  const m = new Match();
  createMatch(m, [testTeam('AZU'), testTeam('RUB')]);
  expect(m).toMatchObject({
    seed: 37,
    mode: 'play',
    userTeam: 0,
    control: 'AZU-2',
    rate: 10,
    difficulty: 'medio',
    assist: { pass: 'semi', shot: 'semi' },
    phase: 'ramp',
    stage: 'countdown',
    timer: 3,
    clockStarted: false,
    format: { n: 2, gk: true, label: '1×1 + goleiro' },
    ball: { x: 25, y: 16, z: 6, owner: null },
    event: 'ESCALONADO · DISPUTA DA BOLA',
    events: [],
  });
  // For a keeper the third entry is just `true`, so his place isn't checked. The two outfield
  // places mirror each other: 1.05 + 48.95 is 50, twice the ball's x.
  expect(active(m).map((p) => [p.id, p.keeper, p.keeper || p.x])).toEqual([
    ['AZU-1', true, true],
    ['AZU-2', false, 1.05],
    ['RUB-1', true, true],
    ['RUB-2', false, 48.95],
  ]);
  // An athlete's `index` has to be his own place in the list, across both clubs.
  expect(m.players.map((p) => p.index)).toEqual(m.players.map((_, i) => i));
});

test.each<[EngineOptions, Partial<Match>]>([
  [{ mode: 'watch' }, { userTeam: null, control: null }],
  [
    { mode: 'watch', userTeam: 1 },
    { userTeam: 1, control: 'RUB-2' },
  ],
  [
    { mode: 'play', userTeam: null },
    { userTeam: null, control: null },
  ],
  [{ userTeam: 2 as Side }, { userTeam: null, control: null }],
  [{ difficulty: 'constructor' }, { difficulty: 'medio', difficultyInit: 'medio' }],
  [{ difficulty: 'dificil' }, { difficulty: 'dificil', difficultyInit: 'dificil' }],
  [{ lesoes: 'true' as unknown as boolean }, { lesoesLigadas: false }],
  [{ rate: -1 }, { rate: 10 }],
  [{ rate: Number.NaN }, { rate: 10 }],
  [{ rate: 1 }, { rate: 1 }],
  [{ seed: 'x' as unknown as number }, { seed: 0 }],
  [{ seed: -1 }, { seed: 2 ** 32 - 1 }],
])('options %o', (options, fields) => {
  // An option that can't be used falls back instead of throwing. An explicit null for `userTeam`
  // is kept, since only undefined takes the default of the mode. The seed goes through `>>> 0`,
  // which turns -1 into 4294967295 and 'x' into 0.
  expect(testMatch(options)).toMatchObject(fields);
});

test('only exactly two clubs make a match', () => {
  for (const teams of [[], [testTeam('AZU')], null as never]) {
    expect(() => createMatch(new Match(), teams)).toThrow('VelboEngine: dois times obrigatórios');
  }
});

test('a seed fixes everybody, at one draw an athlete', () => {
  const traits = (seed: number) => testMatch({ seed }).players.map((p) => [p.think, p.limiarLesao]);
  expect(traits(5)).toEqual(traits(5));
  expect(traits(5)[0]![0]).not.toBe(traits(6)[0]![0]);
  expect(traits(5)[0]![1]).not.toBe(traits(6)[0]![1]);
  // Only `think` draws from the match's generator; the injury threshold is a hash of seed and id.
  // A further draw during setup would shift every later one and change the course of seeded
  // matches.
  expect(testMatch().rng.calls).toBe(32);
});

test('the opening mentality comes from the plan, if it names one', () => {
  const withStyle = (ment: string) => ({
    ...testTeam('AZU'),
    tactics: { version: 2 as const, preferences: { style: { ment: ment as 'ofensiva' } } },
  });
  const m = testMatch({
    teams: [withStyle('ofensiva'), { ...withStyle('toString'), abbr: 'RUB' }],
  });
  // 'toString' is a name that plain objects inherit, so it must not pass for a mentality.
  expect(m.mentality).toEqual(['ofensiva', 'equilibrada']);
});

test.each<[string, Side | null, Partial<Match>]>([
  ['shootout', null, { phase: 'shootout', stage: 'shootout-ready', score: [0, 0] }],
  ['shootout', 0, { phase: 'shootout', stage: 'shootout-select', score: [0, 0] }],
  ['matchball', null, { phase: 'matchball', stage: 'matchball-select', score: [1, 0], target: 2 }],
])('training %s for side %s', (scenario, userTeam, fields) => {
  // Training begins at the end of normal time, whatever the scenario.
  expect(testMatch({ scenario, userTeam })).toMatchObject({ clock: 2160, half: 1, ...fields });
});
