/*
 * How many matches are won by persons who have one habit each.
 * npm run persons -- medio,dificil 60 runs 1000    # difficulties, matches in a cell, part of a habit's name, first match
 */
import { availableParallelism } from 'node:os';
import { type Difficulty, NimbraEngine } from '#engine';
import { inProcesses } from '../testing/processes.ts';
import { HABITS, type HabitName } from './habits.ts';
import type { Game, Outcome } from './match.ts';

const [difficulties = 'medio', matches = '30', part = '', first = '0'] = process.argv.slice(2);
const levels = difficulties.split(',') as Difficulty[];
const known = Object.keys(NimbraEngine.PARAMS.DIFFICULTY);
// A match would take an unknown one for the middle one.
if (!levels.every((level) => known.includes(level))) {
  throw new Error(`Difficulties are ${known.join(', ')}`);
}
const habits = (Object.keys(HABITS) as HabitName[]).filter((name) => name.includes(part));
const numbers = Array.from({ length: Number(matches) }, (_, i) => Number(first) + i);

const share = (outcomes: Outcome[]): string => {
  const won = outcomes.filter((outcome) => outcome.won).length;
  return `${Math.round((100 * won) / outcomes.length)} %`.padStart(5);
};
const goals = (outcomes: Outcome[], side: 0 | 1): string =>
  (outcomes.reduce((sum, { score }) => sum + score[side], 0) / outcomes.length).toFixed(1);

for (const habit of habits) {
  for (const difficulty of levels) {
    const games = numbers.map((number): Game => ({ habit, difficulty, number }));
    // A third of the machine: it takes minutes, and others have work to do.
    const outcomes = await inProcesses<Game, Outcome>(
      new URL('match.ts', import.meta.url),
      'play',
      games,
      Math.ceil(availableParallelism() / 3),
    );
    const shootouts = outcomes.filter(({ shootout }) => shootout);
    const duels =
      shootouts.length > 0 ? `, ${shootouts.length} shootouts: ${share(shootouts)}` : '';
    console.log(
      `${share(outcomes)} won  ${difficulty}: ${habit} (goals ${goals(outcomes, 0)} to ${goals(outcomes, 1)}${duels})`,
    );
  }
}
