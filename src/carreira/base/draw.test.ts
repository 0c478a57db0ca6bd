import { expect, test } from 'vitest';
import { rnd } from './index.ts';

/** How far two sequences of draws go together, from -1 to 1. */
function correlation(pairs: readonly (readonly [number, number])[]): number {
  const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / pairs.length;
  const [one, other] = [mean(pairs.map(([x]) => x)), mean(pairs.map(([, y]) => y))];
  const together = mean(pairs.map(([x, y]) => (x - one) * (y - other)));
  const spread = (of: number[]) => Math.sqrt(mean(of.map((gap) => gap ** 2)));
  return together / (spread(pairs.map(([x]) => x - one)) * spread(pairs.map(([, y]) => y - other)));
}

test.each([
  [
    'the counter at the end',
    (i: number) => [`L${i}`, 'ast', 0],
    (i: number) => [`L${i}`, 'ast', 1],
  ],
  ['two short words', (i: number) => [`L${i}`, 'ps'], (i: number) => [`L${i}`, 'pc']],
  ['the season', (i: number) => ['1:L1-1', `n${i}`], (i: number) => ['2:L1-1', `n${i}`]],
  ['a day', (i: number) => ['alvo', i, '2026-02-01'], (i: number) => ['alvo', i, '2026-02-02']],
])('draws whose keys differ only in %s have nothing to do with each other', (_, key, next) => {
  const c = { seed: 7 };
  const pairs = Array.from(
    { length: 4000 },
    (_, i) => [rnd(c, ...key(i)), rnd(c, ...next(i))] as const,
  );
  expect(Math.abs(correlation(pairs))).toBeLessThan(0.06);
  const tenths = Array(10).fill(0);
  for (const [draw] of pairs) tenths[Math.floor(draw * 10)]++;
  expect(Math.max(...tenths) - Math.min(...tenths)).toBeLessThan(130);
});
