import { expect } from 'vitest';
import { pageTest } from '#testing';
import { openCareer } from '../shell/career/career.fixture.ts';
import { tap } from '../shell/game.fixture.ts';
import { makeRobot } from './robot.fixture.ts';

const TAPS = 400;
/** After so many, the page is opened anew. */
const VISIT = 40;

/** Milliseconds for all of them. */
const PATIENCE = 240_000;

pageTest(
  'taps on whatever is there lead through a season',
  async ({ page, site }) => {
    const errors: Error[] = [];
    page.on('pageerror', (error) => errors.push(error));
    await openCareer(page, site);
    const robot = makeRobot(page, 1);
    const season = () => page.evaluate(() => find('CarreiraUI')!.state()!.c.season);
    for (let taps = 1; taps <= TAPS && (await season()) === 1; taps++) {
      await robot();
      if (taps % VISIT > 0) continue;
      await page.reload();
      await tap(page, /^Carreira/);
    }
    expect(errors).toEqual([]);
    expect(await season()).toBe(2);
  },
  PATIENCE,
);
