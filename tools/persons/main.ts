/*
 * How many matches are won by persons who have one habit each.
 * npm run persons -- medio,dificil 60 runs    # difficulties, matches in a cell, part of a habit's name
 */
import { fork } from 'node:child_process';
import { once } from 'node:events';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';
import type { Difficulty } from '#engine';
import { HABITS, type HabitName } from './habits.ts';
import type { Game, Outcome } from './match.ts';

const [difficulties = 'medio', matches = '30', part = ''] = process.argv.slice(2);
const levels = difficulties.split(',') as Difficulty[];
const habits = (Object.keys(HABITS) as HabitName[]).filter((name) => name.includes(part));
const numbers = Array.from({ length: Number(matches) }, (_, i) => i);

const cells = habits.flatMap((habit) =>
  levels.map((difficulty) => ({ habit, difficulty, outcomes: [] as Outcome[] })),
);
const games = cells.flatMap(({ habit, difficulty, outcomes }) =>
  numbers.map((number) => ({ game: { habit, difficulty, number } satisfies Game, outcomes })),
);

/** Plays one match after another in a process of its own, as long as there are any. */
async function work(): Promise<void> {
  const worker = fork(fileURLToPath(new URL('worker.ts', import.meta.url)));
  for (let next = games.pop(); next; next = games.pop()) {
    worker.send(next.game);
    const [outcome] = await once(worker, 'message');
    next.outcomes.push(outcome);
  }
  worker.disconnect();
}
// A third of the machine: it takes minutes, and others have work to do.
await Promise.all(Array.from({ length: Math.ceil(availableParallelism() / 3) }, work));

const share = (outcomes: Outcome[]): string => {
  const won = outcomes.filter((outcome) => outcome.won).length;
  return `${Math.round((100 * won) / outcomes.length)} %`.padStart(5);
};
const goals = (outcomes: Outcome[], side: 0 | 1): string =>
  (outcomes.reduce((sum, { score }) => sum + score[side], 0) / outcomes.length).toFixed(1);

for (const { habit, difficulty, outcomes } of cells) {
  const shootouts = outcomes.filter(({ shootout }) => shootout);
  const duels = shootouts.length > 0 ? `, ${shootouts.length} shootouts: ${share(shootouts)}` : '';
  console.log(
    `${share(outcomes)} won  ${difficulty}: ${habit} (goals ${goals(outcomes, 0)} to ${goals(outcomes, 1)}${duels})`,
  );
}
