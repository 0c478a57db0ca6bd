import { expect, test } from 'vitest';
import { inProcesses } from '#testing';
import type { Measures } from './measures.fixture.ts';

test('bodies are where the play has them: feet on the turf and at the ball, hands on what they save', async () => {
  const module = new URL('measures.fixture.ts', import.meta.url);
  const matches = [5, 6, 7, 8, 9, 10].map((seed) => ({ seed, seconds: 100 }));
  const measured = await inProcesses<unknown, Measures>(module, 'measurePlay', matches, 3);
  /** How many of all that were measured, in all matches, are over their limit. */
  const share = (what: keyof Measures, least: number): number => {
    const sum = (part: 'over' | 'all') =>
      measured.reduce((total, measures) => total + measures[what][part], 0);
    expect(sum('all'), what).toBeGreaterThan(least);
    return sum('over') / sum('all');
  };
  expect(share('stood', 100_000)).toBeLessThan(0.001);
  expect(share('sunk', 100_000)).toBeLessThan(0.0001);
  expect(share('stoops', 100)).toBe(0);
  expect(share('turns', 100_000)).toBeLessThan(0.00001);
  expect(share('kicks', 80)).toBeLessThan(0.1);
  for (const { kicks } of measured) expect(Math.abs(kicks.worst)).toBeLessThan(0.3);
  // Some shots come before his hands are up.
  expect(share('saves', 20)).toBeLessThan(0.15);
  // Heads reach for balls that are half a metre away.
  expect(share('headers', 2)).toBeLessThan(0.5);
  expect(share('holds', 100)).toBeLessThan(0.05);
});
