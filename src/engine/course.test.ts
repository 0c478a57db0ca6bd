import { expect } from 'vitest';
import { pageTest } from '#testing';
import { course } from './course.fixture.ts';

const FIXTURE = new URL('./course.fixture.ts', import.meta.url).pathname;

pageTest('a match goes the same way in a browser of another make', async ({ page, site }) => {
  await page.goto(`${site}public/duvessa/assets/data/teams.json`);
  const played = (seed: number) =>
    page.evaluate(`import('/@fs${FIXTURE}').then(({ course }) => course(${seed}, 24000))`);
  // The server breaks off the first call of all while it prepares the packages that it meets.
  await played(1).catch(() => {});
  for (const seed of [1, 2]) expect(await played(seed)).toEqual(course(seed, 24_000));
});
