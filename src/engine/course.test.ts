/*
 * Plays seeds 1 and 2 for 24,000 steps in a browser page and here, and expects the sampled
 * positions to match exactly.
 */
import { expect } from 'vitest';
import { caller, pageTest } from '#testing';
import type * as fixture from './course.page.ts';
import { course } from './course.page.ts';

const inPage = caller<typeof fixture>(new URL('./course.page.ts', import.meta.url));

pageTest('a match goes the same way in a browser of another make', async ({ page, site }) => {
  for (const seed of [1, 2]) {
    expect(await inPage(page, site, 'course', seed, 24_000)).toEqual(course(seed, 24_000));
  }
});
