import type { TestProject } from 'vitest/node';
import { findChromium } from './programs.ts';
import { serve } from './site.ts';

declare module 'vitest' {
  interface ProvidedContext {
    /** Address of the served game, with a closing "/"; empty where no page can be opened. */
    site: string;
  }
}

/** One server for all page tests: the game is built once. */
export default async function setUp({ provide }: TestProject) {
  if (!findChromium() && process.env.CI !== 'true') {
    console.log('No Chromium on PATH or in CHROMIUM: the tests that need a page are skipped.');
    provide('site', '');
    return;
  }
  const { site, close } = await serve();
  provide('site', site);
  return close;
}
