import { expect, test } from 'vitest';
import { play } from './match.ts';

test('who only runs at goal and never shoots wins 4 of 12 matches at most', () => {
  const matches = Array.from({ length: 12 }, (_, number) =>
    play({ habit: 'runs at goal', difficulty: 'medio', number }),
  );
  expect(matches.filter(({ won }) => won).length).toBeLessThanOrEqual(4);
  // He did play.
  expect(matches.some(({ score }) => score[0] > 0)).toBe(true);
});
