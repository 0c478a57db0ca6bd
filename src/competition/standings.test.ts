import { expect, test } from 'vitest';
import { makeClubs } from './clubs.fixture.ts';
import { newCup } from './cup.ts';
import type { Fixture } from './records.ts';
import { roundRobin } from './schedule.ts';
import { table } from './standings.ts';

/** Reads "A 3x1 B"; a "p" at the end stands for a shootout won by the first club. */
function played(text: string): Fixture {
  const [home = '', score = '', away = '', shootout] = text.split(' ');
  const [own = 0, other = 0] = score.split('x').map(Number);
  const result = {
    score: [own, other] as [number, number],
    winner: shootout || own > other ? (0 as const) : (1 as const),
    shootout: shootout ? ([3, 2] as [number, number]) : null,
    source: 'sim' as const,
    scorers: [],
    lineups: null,
  };
  return { id: text, home, away, result };
}

const circle = ['A 2x1 B', 'B 4x1 C', 'C 3x1 A'];
test.each([
  ['points first', ['A 1x0 B', 'A 1x0 C', 'B 9x0 C'], 'ABC'],
  [
    'the game between two level clubs',
    ['B 1x0 A', 'A 9x0 C', 'A 9x0 D', 'B 1x0 C', 'D 1x0 B'],
    'BADC',
  ],
  ['two that never met: wins without a shootout', ['A 9x9 C p', 'B 1x0 D'], 'BACD'],
  ['two that never met: goal difference', ['A 2x0 C', 'B 3x0 D'], 'BACD'],
  ['two that never met: goals', ['A 2x0 C', 'B 3x1 D'], 'BADC'],
  ['nothing at all: the name', ['B 2x0 D', 'A 2x0 C'], 'ABCD'],
  ['a circle of three: goal difference inside it', circle, 'BCA'],
  ['the same, whatever happened outside it', [...circle, 'A 9x0 D', 'B 1x0 D', 'C 1x0 D'], 'BCAD'],
  ['a game with a stranger counts for nobody', ['A 1x0 X', 'X 1x0 C', 'B 1x0 C'], 'BAC'],
])('the table goes by %s', (_, games, order) => {
  const clubs = [...order].sort().reverse();
  const rows = table(clubs, games.map(played));
  expect(rows.map(({ abbr }) => abbr).join('')).toBe(order);
  expect(rows.map(({ pos }) => pos)).toEqual(clubs.map((_, i) => i + 1));
});

test('wins without a shootout can be left out of the tie-breaks', () => {
  const order = (games: string[], noMatchball: boolean) =>
    table([...'ABCDE'], games.map(played), { noMatchball })
      .map(({ abbr }) => abbr)
      .join('');
  const apart = ['A 1x1 C p', 'E 1x0 A', 'B 1x0 D', 'E 5x0 B'];
  expect([order(apart, false), order(apart, true)]).toEqual(['EBACD', 'EABCD']);
  expect([order(circle, false), order(circle, true)]).toEqual(['BCADE', 'BCADE']);
});

test('a row tells its games and the last five results', () => {
  const games = ['A 1x0 B', 'B 2x0 A', 'A 3x3 B p', 'A 1x0 B', 'B 1x0 A', 'B 1x0 A', 'A 1x0 B'];
  expect(table(['A', 'B'], games.map(played)).find(({ abbr }) => abbr === 'A')).toEqual({
    ...{ abbr: 'A', j: 7, v: 4, d: 3, gp: 6, gc: 7, sg: -1, pts: 4, mb: 3, pos: 1 },
    form: ['V', 'V', 'D', 'D', 'V'],
  });
});

test('the round robin goes round in a circle', () => {
  const rounds = roundRobin([...'ABCDEFGHIJ'], 3);
  expect(roundRobin([...'ABCDEFGHIJ'], 3)).toEqual(rounds);
  expect(roundRobin([...'ABCDEFGHIJ'], 4)).not.toEqual(rounds);
  const [first = []] = rounds;
  const places = [...first.map(([home]) => home), ...first.map(([, away]) => away).reverse()];
  const text = (round: number) =>
    rounds[round]!.map((game) => game.map((abbr) => places.indexOf(abbr) + 1).join('-')).join(' ');
  expect(text(1)).toBe('9-1 8-10 7-2 6-3 5-4');
  expect(text(2)).toBe('1-8 9-7 10-6 2-5 3-4');
  expect(text(8)).toBe('1-2 3-10 4-9 5-8 6-7');
  const pairs = rounds.flat().map((game) => game.toSorted().join(''));
  expect([rounds.length, new Set(pairs).size]).toEqual([9, 45]);
  expect(roundRobin([...'ABCDE'], 3).map((round) => round.length)).toEqual([2, 2, 2, 2, 2]);
});

test('a Cup groups the clubs under its heads and lets the resting ones meet', () => {
  const { groups, rounds } = newCup(makeClubs(), { seed: 9, heads: ['XXX', 'KIV', 'R8N', 'HYT'] });
  expect([groups.A[0], groups.B[0]]).toEqual(['KIV', 'R8N']);
  expect(new Set([...groups.A, ...groups.B]).size).toBe(10);
  const place = (abbr: string) => groups.A.indexOf(abbr) + groups.B.indexOf(abbr) + 2;
  const text = rounds.map((games) =>
    games.map(({ id, home, away }) => `${id}:${place(home)}${place(away)}`).join(' '),
  );
  expect(text).toEqual([
    'CA1-1:25 CA1-2:34 CB1-1:25 CB1-2:34 CC1:11',
    'CA2-1:15 CA2-2:23 CB2-1:15 CB2-2:23 CC2:44',
    'CA3-1:14 CA3-2:53 CB3-1:14 CB3-2:53 CC3:22',
    'CA4-1:13 CA4-2:42 CB4-1:13 CB4-2:42 CC4:55',
    'CA5-1:12 CA5-2:45 CB5-1:12 CB5-2:45 CC5:33',
  ]);
});
