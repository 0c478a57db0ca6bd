/* Stands in for the game's program in the pages that tests and tools open. */
import type * as game from '../../src/app/program.ts';
import { load } from './modules.ts';

declare global {
  /** Path of the module whose `PROGRAM` is set up instead of the game's. */
  var program: string | undefined;
}

export const { PROGRAM } = globalThis.program
  ? ((await load(globalThis.program)) as unknown as typeof game)
  : await import('../../src/app/program.ts');
