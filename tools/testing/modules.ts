/* Runs in the pages that tests and tools open: what only they have a page run is built with the game. */

const MODULES = import.meta.glob<Record<string, unknown>>(
  ['./src/**/*.page.ts', './tools/**/*.page.ts'],
  { base: '../..' },
);

/** A module by its path from the project's folder. */
export async function load(path: string): Promise<Record<string, unknown>> {
  const module = MODULES[path];
  if (!module) throw new Error(`Pages have only modules that are called *.page.ts, not ${path}`);
  return module();
}
