/* A program for the loader's tests: its modules write down their names when they are set up. */

declare global {
  /** The test's: what the program consists of. */
  var entries: { name: string; essential?: boolean; broken?: boolean }[];
  /** Names in their order, each with the share that the bar showed. */
  var seen: string[];
}

globalThis.seen = [];

export const PROGRAM = entries.map(({ name, essential = false, broken }) => ({
  name,
  essential,
  setUp() {
    const bar = document.querySelector<HTMLElement>('.progress')!;
    seen.push(`${name} ${Number(bar.style.getPropertyValue('--share')).toFixed(2)}`);
    if (broken) throw new Error(name);
  },
}));
