import { expect, test } from 'vitest';
import { converted, RUNS } from './shootouts.ts';

test('a person has a fair chance in the shootout, whatever his trick', () => {
  const rates = Object.entries(RUNS).map(([name, run]) => [name, converted(run, 12)] as const);
  for (const [name, rate] of rates) {
    expect(rate, name).toBeGreaterThan(0.2);
    expect(rate, name).toBeLessThan(0.8);
  }
  const mean = rates.reduce((sum, [, rate]) => sum + rate, 0) / rates.length;
  expect(mean).toBeGreaterThan(0.4);
  expect(mean).toBeLessThan(0.7);
});
