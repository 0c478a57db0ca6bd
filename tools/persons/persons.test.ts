import { expect, test } from 'vitest';
import { inProcesses } from '../testing/processes.ts';
import type { Outcome, Trial } from './match.ts';

test('who only runs at goal and never shoots wins 4 of 12 matches at most', async () => {
  const module = new URL('match.ts', import.meta.url);
  // With the eighth defeat it is certain.
  const runner: Trial = { habit: 'runs at goal', difficulty: 'medio', losses: 8, matches: 12 };
  const [matches] = await inProcesses<Trial, Outcome[]>(module, 'playToLose', [runner]);
  expect(matches!.filter(({ won }) => !won)).toHaveLength(8);
  // He did play.
  expect(matches!.some(({ score }) => score[0] > 0)).toBe(true);
});
