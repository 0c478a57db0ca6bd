import { expect, test } from 'vitest';
import { inProcesses } from '#testing';
import type { Game, Outcome } from './match.ts';

test('who only runs at goal and never shoots wins 4 of 12 matches at most', async () => {
  const games = Array.from(
    { length: 12 },
    (_, number): Game => ({ habit: 'runs at goal', difficulty: 'medio', number }),
  );
  const module = new URL('match.ts', import.meta.url);
  const matches = await inProcesses<Game, Outcome>(module, 'play', games);
  expect(matches.filter(({ won }) => won).length).toBeLessThanOrEqual(4);
  // He did play.
  expect(matches.some(({ score }) => score[0] > 0)).toBe(true);
});
