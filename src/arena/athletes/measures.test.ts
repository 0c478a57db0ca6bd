import { expect, test } from 'vitest';
import { inProcesses } from '#testing';
import type { Measures } from './measures.fixture.ts';

test('bodies are where the play has them: feet on the turf and at the ball, hands on what they save', async () => {
  const module = new URL('measures.fixture.ts', import.meta.url);
  const matches = [9, 10].map((seed) => ({ seed, seconds: 100 }));
  const measured = await inProcesses<unknown, Measures>(module, 'measurePlay', matches, 2);
  for (const { stood, sunk, stoops, kicks, saves, holds, headers, turns } of measured) {
    const share = ({ over, all }: Measures['stood']) => over / all;
    expect(share(stood)).toBeLessThan(0.001);
    expect(share(sunk)).toBeLessThan(0.0001);
    expect(stoops).toMatchObject({ over: 0 });
    expect(share(turns)).toBeLessThan(0.00001);
    expect(kicks.all).toBeGreaterThan(15);
    expect(share(kicks)).toBeLessThan(0.15);
    expect(Math.abs(kicks.worst)).toBeLessThan(0.2);
    expect(saves).toMatchObject({ over: 0 });
    expect(share(headers)).toBeLessThan(0.3);
    expect(saves.all).toBeGreaterThan(2);
    expect(holds.all).toBeGreaterThan(20);
    expect(share(holds)).toBeLessThan(0.1);
  }
});
