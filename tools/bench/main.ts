/*
 * Every other file of this folder is a subject and exports `benchmarks`, but for `*.page.ts`.
 * npm run bench -- competition    # this subject only
 */
import { readdirSync } from 'node:fs';
import { register } from 'node:module';
import { basename } from 'node:path';

export interface Benchmark {
  name: string;
  /** What one run does. */
  measures: string;
  run: () => unknown;
}

/** One that takes its own times, in milliseconds, since they fall elsewhere: in a browser, say. */
export interface RemoteBenchmark extends Omit<Benchmark, 'run'> {
  times: () => Promise<number[]>;
}

const SAMPLES = 15;
/** Milliseconds that a sample lasts at least, so that the clock's steps don't matter. */
const SAMPLE_TIME = 20;
/** Milliseconds of runs before the first that counts: code is slow until it has been compiled. */
const WARM_UP = 500;

/** Milliseconds that each of `runs` runs takes. */
function sample({ run }: Benchmark, runs: number): number {
  const start = performance.now();
  for (let i = 0; i < runs; i++) run();
  return (performance.now() - start) / runs;
}

function take(benchmark: Benchmark): number[] {
  const start = performance.now();
  while (performance.now() - start < WARM_UP) benchmark.run();
  let runs = 1;
  while (sample(benchmark, runs) * runs < SAMPLE_TIME) runs *= 2;
  return Array.from({ length: SAMPLES }, () => sample(benchmark, runs));
}

const median = (times: number[]): number =>
  times.sort((a, b) => a - b)[Math.floor(times.length / 2)]!;

/** Styles are for browsers: here their files are empty. */
const WITHOUT_STYLES = `export const load = (url, context, next) =>
  url.endsWith('.css')
    ? { format: 'module', source: '', shortCircuit: true }
    : next(url, context);`;
register(`data:text/javascript,${encodeURIComponent(WITHOUT_STYLES)}`);

const subjects = readdirSync(new URL('.', import.meta.url))
  .map((file) => basename(file, '.ts'))
  .filter((subject) => subject !== 'main' && !subject.endsWith('.page'));
const [wanted] = process.argv.slice(2);
if (wanted && !subjects.includes(wanted)) {
  console.error(`No "${wanted}" here; there are: ${subjects.join(', ')}`);
  process.exit(1);
}
for (const subject of wanted ? [wanted] : subjects) {
  const { benchmarks }: { benchmarks: (Benchmark | RemoteBenchmark)[] } = await import(
    `./${subject}.ts`
  );
  for (const benchmark of benchmarks) {
    const times = 'times' in benchmark ? await benchmark.times() : take(benchmark);
    const time = median(times).toPrecision(3).padStart(8);
    console.log(`${time} ms  ${subject}: ${benchmark.name} (${benchmark.measures})`);
  }
}
