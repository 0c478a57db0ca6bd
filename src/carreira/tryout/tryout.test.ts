import { beforeEach, expect, test } from 'vitest';
import { POSITIONS } from '#clubs';
import type { ArenaResult } from '#competition';
import { protectedCareer } from '../draft/draft.fixture.ts';
import type { CareerState, PlayedTryout, PoolEntry } from '../state/index.ts';
import * as CarreiraTryout from './index.ts';

const { build, gameData, simulate, starters, statOf, teamOf, teamOfPlayer } = CarreiraTryout;

let c: CareerState;
let tryout: PlayedTryout;
beforeEach(() => {
  c = protectedCareer();
  tryout = build(c) as PlayedTryout;
  c.date = '2026-02-02';
});

const namesOf = (letter: string) => Object.values(teamOf(c, letter)!.names).flat();
const pairsOf = ({ games }: PlayedTryout) => games.map(({ home, away }) => home + away).join(' ');

/** A pool of so many copies of its first athletes, `keepers` of them in goal. */
function resize(size: number, keepers: number) {
  const entries = Object.values(c.draft.pool);
  const keeper = entries.find(({ pos }) => pos === 'GOL')!;
  const others = entries.filter(({ pos }) => pos !== 'GOL');
  c.draft.pool = {};
  for (let i = 0; i < size; i++) {
    const source: PoolEntry = i < keepers ? keeper : others[i % others.length]!;
    const nome = `Atleta ${i}`;
    c.draft.pool[nome] = { ...source, player: { ...source.player, nome } };
  }
  c.tryout = null;
}

test.each([
  { size: 27, keepers: 2, pairs: null },
  { size: 28, keepers: 0, pairs: null },
  { size: 28, keepers: 1, pairs: 'AB CD AC BD' },
  { size: 40, keepers: 4, pairs: 'AB CD AC BD' },
  { size: 41, keepers: 6, pairs: 'AB CD EF AD BE CF' },
  { size: 76, keepers: 8, pairs: 'AB CD EF GH AE BF CG DH' },
  { size: 200, keepers: 9, pairs: 'AB CD EF GH IJ AF BG CH DI EJ' },
])('$size athletes with $keepers keepers play $pairs', ({ size, keepers, pairs }) => {
  resize(size, keepers);
  const built = build(c)!;
  expect([built.skipped ? null : pairsOf(built), build(c)]).toEqual([pairs, built]);
  if (built.skipped) {
    expect([CarreiraTryout.today(c), CarreiraTryout.next(c), simulate(c, 'TO1')]).toEqual([
      ...[[], null, null],
    ]);
    return;
  }
  for (const { id } of built.games) {
    expect(simulate(c, id)?.result).toBeTruthy();
    const lineups = gameData(c, id)!.teams.map((team) => team.starters.GOL.length);
    expect(lineups).toEqual([1, 1]);
  }
  expect(Object.keys(built.stats).length).toBeGreaterThanOrEqual(Math.min(size, 100));
});

test('teams are as strong as each other, position by position', () => {
  for (const pos of POSITIONS) {
    const counts = tryout.teams.map(({ names }) => names[pos].length);
    expect(Math.max(...counts) - Math.min(...counts)).toBeLessThanOrEqual(1);
  }
  expect(tryout.teams.flatMap(({ abbr }) => namesOf(abbr)).toSorted()).toEqual(
    Object.keys(c.draft.pool).toSorted(),
  );
});

test('the second game is for those who missed the first, and nobody plays who has been promoted', () => {
  simulate(c, 'TO1');
  const team = teamOf(c, 'A')!;
  expect(team.first).toHaveLength(7);
  const missed = namesOf('A').filter((nome) => !team.first.includes(nome));
  const second = Object.values(starters(c, team, true)).flat();
  expect(second).toHaveLength(7);
  const outfield = missed.filter((nome) => c.draft.pool[nome]!.pos !== 'GOL');
  expect(second).toEqual(expect.arrayContaining(outfield));

  const gone = second[1]!;
  delete c.draft.pool[gone];
  const [row] = gameData(c, 'TO5', true)!.teams;
  const squad = Object.values(row.roster).flat();
  const numbers = squad.map(({ numero }) => numero).toSorted((a, b) => a - b);
  expect(numbers).toEqual(Array.from({ length: namesOf('A').length - 1 }, (_, i) => i + 1));
  expect([squad.some(({ nome }) => nome === gone), row.name]).toEqual([false, 'Time A']);
  expect(Object.values(row.starters).flat()).toHaveLength(7);
});

test('a game counts once, on its day, in numbers, leaders and standings', () => {
  expect(CarreiraTryout.today(c)).toHaveLength(4);
  expect([CarreiraTryout.stopped(c), CarreiraTryout.next(c)]).toEqual([false, '2026-02-02']);
  CarreiraTryout.markStop(c);
  expect(CarreiraTryout.stopped(c)).toBe(true);
  for (const { id } of CarreiraTryout.pending(c)) simulate(c, id);
  const before = JSON.stringify(c);
  expect([simulate(c, 'TO1'), simulate(c, 'TO99')]).toEqual([null, null]);
  expect(JSON.stringify(c)).toBe(before);
  expect([CarreiraTryout.next(c), CarreiraTryout.done(c)]).toEqual(['2026-02-06', false]);

  const leaders = CarreiraTryout.leaders(c, 100);
  expect(leaders).toHaveLength(56);
  const best = tryout.games.slice(0, 4).map(({ result }) => result!.mvp!.nota);
  expect(leaders[0]!.media).toBe(Math.max(...best));
  expect(leaders.every(({ nome, team }) => teamOfPlayer(c, nome) === team)).toBe(true);
  const table = CarreiraTryout.table(c);
  expect(table.map(({ v }) => v)).toEqual([1, 1, 1, 1, 0, 0, 0, 0]);
  expect(table.reduce((sum, { gp, gc }) => sum + gp - gc, 0)).toBe(0);
});

test.each(['known', 'new'])('keepers are rated like everybody else where all are %s', (who) => {
  const athletes = Object.values(c.draft.pool).map(({ player }) => player);
  if (who === 'new') for (const athlete of athletes) Object.assign(athlete, { jogos: 0, gols: 0 });
  for (const { id } of tryout.games) simulate(c, id);
  const leaders = CarreiraTryout.leaders(c, 100);
  const mean = (keepers: boolean) => {
    const rows = leaders.filter(({ pos }) => (pos === 'GOL') === keepers);
    return rows.reduce((sum, { media }) => sum + media!, 0) / rows.length;
  };
  expect(Math.abs(mean(true) - mean(false))).toBeLessThan(1);
});

test('who has been watched is known, and the best of equals is the home side’s', () => {
  const [host, guest] = [namesOf('A')[5]!, namesOf('B')[5]!];
  const line = { entrou: true, minutos: 40, pos: 'ATA', finalizacoesCertas: 4 };
  const result = {
    teams: ['A', 'B'],
    score: [1, 0],
    winner: 0,
    shootout: null,
    scorers: [
      { team: 'A', name: host, how: 'jogo', points: 1 },
      { team: 'A', name: 'Presidente', how: 'presidente', points: 1 },
    ],
    playerStats: { b: { ...line, side: 'B', name: guest }, a: { ...line, side: 'A', name: host } },
  } as unknown as ArenaResult;
  const game = CarreiraTryout.fromArena(c, 'TO1', result)!;
  expect(game).toMatchObject({ watched: true, result: { scorers: [{ name: host, team: 'A' }] } });
  expect(game.result!.mvp).toEqual({ nome: host, team: 'A', nota: 7 });
  expect(Object.keys(c.market.seen)).toEqual([host, guest]);
  expect([teamOf(c, 'A')!.first, teamOf(c, 'B')!.first]).toEqual([[host], [guest]]);
  expect(statOf(c, guest)).toEqual({ j: 1, g: 0, a: 0, def: 0, gs: 0, ns: 7, nn: 1 });
});
