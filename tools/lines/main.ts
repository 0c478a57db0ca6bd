/*
 * What athletes do in the arena, and in the matches that a career simulates: a season should look the
 * same either way.
 * npm run lines -- 3    # Leagues of 45 games
 */
import { availableParallelism } from 'node:os';
import { POSITIONS } from '#clubs';
import { inProcesses } from '../testing/processes.ts';
import type { Game } from './season.ts';

const [leagues = '2'] = process.argv.slice(2);
/**
 * With 3 the seeds are 1, 2 and 3: one League for each.
 */
const seeds = Array.from({ length: Number(leagues) }, (_, i) => i + 1);
/**
 * The function is named by a string, so renaming playBothWays in season.ts means changing it here
 * too. The last argument is a third of the processors, rounded up: 8 give 3, and it can't fall to
 * 0.
 */
const seasons = await inProcesses<number, Game[]>(
  new URL('season.ts', import.meta.url),
  'playBothWays',
  seeds,
  Math.ceil(availableParallelism() / 3),
);

const COUNTERS = [
  ...(['gols', 'assistencias', 'defesas', 'defesasDificeis', 'golsSofridos', 'desarmes'] as const),
  ...(['passes', 'passesCertos', 'amarelos', 'vermelhos'] as const),
];

/** A game's mean of each figure. */
function figures(games: readonly Game[]): Map<string, number> {
  // The lines of both clubs are put together, yet perGame divides by games and not by lines: 12
  // goals in 3 games give 4, whoever scored them.
  const lines = games.flatMap((game) => game.lines);
  const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);
  const perGame = (values: readonly number[]) => sum(values) / games.length;
  return new Map([
    ['points', perGame(games.map(({ points }) => points))],
    ['shootouts', perGame(games.map(({ shootout }) => Number(shootout)))],
    ['injuries', perGame(games.map(({ injuries }) => injuries))],
    ...COUNTERS.map((counter) => [counter, perGame(lines.map(({ st }) => st[counter]))] as const),
    ...POSITIONS.map((position) => {
      // Ratings are a mean over the athletes' lines instead, since a game can have several at one
      // position.
      const ratings = lines.filter(({ pos }) => pos === position).map(({ rating }) => rating);
      return [`rating ${position}`, sum(ratings) / ratings.length] as const;
    }),
  ]);
}

const ways = (['arena', 'simulated'] as const).map((way) =>
  figures(seasons.flat().filter((game) => game.way === way)),
);
console.log(`${'a game'.padEnd(18)}   arena   simulated`);
// Both maps come from figures and so have the same keys; ways[0] is the arena, ways[1] the
// simulation.
for (const [figure, arena] of ways[0]!) {
  const [one, other] = [arena, ways[1]!.get(figure)!].map((value) => value.toFixed(2).padStart(8));
  console.log(`${figure.padEnd(18)}${one}${other}`);
}
