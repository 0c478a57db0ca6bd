/*
 * What becomes of managers who each have a way of their own, and of the League that they work in.
 * npm run managers -- 48 10 sens    # careers of each, their seasons, part of a manager's name
 *
 * A League has nine rounds, in which much is luck: the mean place of 12 careers is good to 0.3, that of
 * 48 to 0.15.
 */
import { availableParallelism } from 'node:os';
import { inProcesses } from '../testing/processes.ts';
import { mean, type Outcome, type Season, type Tenure } from './career.ts';
import { MANAGERS, type ManagerName } from './managers.ts';

const [careers = '12', length = '10', part = ''] = process.argv.slice(2);
const names = (Object.keys(MANAGERS) as ManagerName[]).filter((name) => name.includes(part));

const between = (values: readonly number[]): string => {
  const [least, usual, most] = [Math.min(...values), mean(values), Math.max(...values)];
  return `${least.toFixed(1)} to ${most.toFixed(1)} (mean ${usual.toFixed(1)})`;
};

for (const manager of names) {
  const tenures = Array.from({ length: Number(careers) }, (_, number): Tenure => {
    return { manager, seasons: Number(length), number };
  });
  const outcomes = await inProcesses<Tenure, Outcome>(
    new URL('career.ts', import.meta.url),
    'manage',
    tenures,
    Math.ceil(availableParallelism() / 3),
  );
  const seasons = outcomes.flatMap((outcome) => outcome.seasons);
  const of = (field: keyof Season) => seasons.map((season) => season[field]);
  const cash = mean(outcomes.map((outcome) => outcome.cash)) / 1e6;
  const dismissals = outcomes.reduce((sum, outcome) => sum + outcome.dismissals, 0);
  const places = of('place');
  const titles = places.filter((place) => place === 1).length;
  console.log(
    `${manager}: place ${mean(places).toFixed(2)}, ${titles} titles, ${dismissals} dismissals, ${cash.toFixed(1)} million left
  squads of ${Math.min(...of('smallest'))} at least, rated ${between(of('mean'))}, in condition ${between(of('condition'))}, ${between(of('transfers'))} transfers`,
  );
  for (const { stuck } of outcomes) if (stuck) console.log(`  stuck on ${stuck}`);
}
