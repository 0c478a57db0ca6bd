import { expect, test } from 'vitest';
import { inProcesses } from '#testing';

test('a save with one damaged value is refused, or can be played on for a season', async () => {
  const seeds = Array.from({ length: 32 }, (_, i) => i);
  const module = new URL('damagedLife.fixture.ts', import.meta.url);
  const faults = await inProcesses<number, string | null>(module, 'playDamaged', seeds, 3);
  expect(faults.filter((fault) => fault !== null)).toEqual([]);
});
