import { expect, test } from 'vitest';
import { inProcesses } from '../testing/processes.ts';
import { RUNS, type RunName } from './runs.ts';

test('a person has a fair chance in the shootout, whatever his trick', async () => {
  const runs = Object.keys(RUNS) as RunName[];
  const module = new URL('shootouts.ts', import.meta.url);
  const rates = await inProcesses<RunName, number>(module, 'converted', runs);
  rates.forEach((rate, i) => {
    expect(rate, runs[i]).toBeGreaterThan(0.2);
    expect(rate, runs[i]).toBeLessThan(0.8);
  });
  const mean = rates.reduce((sum, rate) => sum + rate, 0) / rates.length;
  expect(mean).toBeGreaterThan(0.4);
  expect(mean).toBeLessThan(0.7);
});
