import { expect, test } from 'vitest';
import { type ArenaResult, type Fixture, type PlayerStats, ratings } from '#competition';
import { makeCareer } from '../career.fixture.ts';
import type { CareerState } from '../state/index.ts';
import { afterFixture } from './index.ts';

type Stats = Partial<PlayerStats> & { name: string };

/** A game of the user's club in the arena, with these athletes of its own on the pitch. */
function playInArena(c: CareerState, own: Stats[], more: Partial<Fixture & ArenaResult> = {}) {
  const { round = 1, injuries = [], id = 'X' } = more;
  const teams = ['KIV', 'QVM'] as const;
  const result = { score: [1, 0], winner: 0, shootout: null, scorers: [], lineups: null };
  const fixture = { id, home: 'QVM', away: 'KIV', round: round || undefined, result } as unknown;
  const stats = own.map((athlete) => {
    const { pos } = c.ath[athlete.name]!;
    return [`A:${athlete.name}`, { pos, side: 'A', entrou: true, minutos: 36, ...athlete }];
  });
  const arena = { ...result, teams, injuries, playerStats: Object.fromEntries(stats) } as unknown;
  const R = ratings(c.world);
  return afterFixture(c, fixture as Fixture, arena as ArenaResult, { R });
}

function squad() {
  const c = makeCareer();
  const { GOL, ZAG, MEI, ATA } = c.world.teams.find(({ abbr }) => abbr === 'KIV')!.roster;
  const [keeper, back, mid, striker] = [GOL, ZAG, MEI, ATA].map((list) => list[0]!.nome);
  return { c, keeper: keeper!, back: back!, mid: mid!, striker: striker!, bench: MEI[1]!.nome };
}

test('a match costs condition by position and minutes, and brings rhythm, bonds and chemistry', () => {
  const { c, keeper, back, mid, striker, bench } = squad();
  const own = [
    { name: keeper },
    { name: back, minutos: 12 },
    { name: mid, minutos: 0 },
    { name: striker, gols: 2 },
  ];
  playInArena(c, [...own, { name: bench, entrou: false }]);
  const shape = (nome: string) => {
    const { cond, pront, bond, sem, tot } = c.ath[nome]!;
    return [cond, pront, bond, sem, tot.j];
  };
  expect([keeper, back, mid, striker, bench].map(shape)).toEqual([
    [91, 0.8, 42, 0, 1],
    [93.3, 0.5667, 42, 0, 1],
    [100, 0.45, 42, 0, 1],
    [80, 0.8, 48, 0, 1],
    [100, 0.45, 39, 1, 0],
  ]);
  expect(Object.values(c.chem.KIV!)).toEqual([52, 52, 52]);
});

test.each([
  { yel: 2, amarelos: 1, games: 1, left: 3 },
  { yel: 0, amarelos: 2, games: 1, left: 2 },
  { yel: 1, amarelos: 2, games: 1, left: 3 },
  { yel: 0, amarelos: 1, games: 0, left: 1 },
  { yel: 2, amarelos: 1, vermelhos: 1, games: 2, left: 3 },
  { yel: 2, amarelos: 1, round: 0, games: 0, left: 2 },
  { yel: 0, amarelos: 2, vermelhos: 1, round: 0, games: 2, left: 0 },
])('cards ban: %o', ({ yel, amarelos, vermelhos = 0, round = 1, games, left }) => {
  const { c, back } = squad();
  c.ath[back]!.yel = yel;
  const effects = playInArena(c, [{ name: back, amarelos, vermelhos }], { round });
  expect(effects!.bans).toEqual(games ? [{ nome: back, club: 'KIV', games }] : []);
  expect([c.ath[back]!.susp, c.ath[back]!.yel]).toEqual([games, left]);
});

test('whoever serves a ban or is hurt has not been left out', () => {
  const { c, keeper, back, mid } = squad();
  c.ath[back]!.susp = 1;
  const injuries = [0, 1].map((minute) => ({ team: 'KIV', name: mid, minute }));
  const effects = playInArena(c, [{ name: keeper }, { name: mid }], { injuries });
  expect(effects!.injuries).toMatchObject([{ nome: mid, club: 'KIV' }]);
  expect([c.ath[mid]!.injN, c.ath[back]!.susp]).toEqual([1, 0]);

  playInArena(c, [{ name: keeper }], { id: 'Y' });
  expect([back, mid].map((nome) => c.ath[nome]!.bond)).toEqual([39, 42]);
  expect([back, mid].map((nome) => c.ath[nome]!.sem)).toEqual([1, 0]);
});

test('the same game counts again in another season, and in the other competition', () => {
  const { c, keeper } = squad();
  const counts = () => playInArena(c, [{ name: keeper }]) !== null;
  const first = [counts(), counts()];
  c.season++;
  const next = [counts(), counts()];
  c.comp = { ...c.comp, kind: 'cup' } as CareerState['comp'];
  expect([...first, ...next, counts()]).toEqual([true, false, true, false, true]);
});
