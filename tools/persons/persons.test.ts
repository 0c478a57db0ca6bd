import { expect, test } from 'vitest';
import { inProcesses } from '../testing/processes.ts';
import type { HabitName } from './habits.ts';
import type { Outcome, Trial } from './match.ts';

test.each<[HabitName, number]>([
  // Never shoots.
  ['runs at goal', 8],
  // Holds the shot button all the way.
  ['charges until he is near', 3],
])('who always %s loses %i of 12 matches at least', async (habit, losses) => {
  const module = new URL('match.ts', import.meta.url);
  const person: Trial = { habit, difficulty: 'medio', losses, matches: 12 };
  const [matches] = await inProcesses<Trial, Outcome[]>(module, 'playToLose', [person]);
  expect(matches!.filter(({ won }) => !won)).toHaveLength(losses);
  // He did play.
  expect(matches!.some(({ score }) => score[0] > 0)).toBe(true);
});
