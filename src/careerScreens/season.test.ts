import { expect } from 'vitest';
import { pageTest } from '#testing';
import { playUntil } from '../carreira/player.fixture.ts';
import { openCareer } from '../shell/career/career.fixture.ts';
import { openGame, tap } from '../shell/game.fixture.ts';
import { makeRobot } from './robot.fixture.ts';

/** After so many taps, the page is opened anew. */
const VISIT = 40;
/** More than any of the ways takes. */
const MOST = 300;

pageTest.for([
  { from: 'a new career', to: 'partida' },
  { from: 'the last matches', to: 'temporada' },
])('taps on whatever is there lead from $from to "$to"', async ({ to }, { page, site }) => {
  const errors: Error[] = [];
  page.on('pageerror', (error) => errors.push(error));
  if (to === 'temporada') {
    const late = playUntil(({ comp }) => comp.kind === 'cup' && comp.stage === 'sf');
    await openCareer(page, site, late);
  } else {
    await openGame(page, site);
    await tap(page, /^Carreira/, /^Assumir o/);
  }
  const club = () => page.evaluate(() => find('CarreiraUI')!.state()!.c.user);
  const first = await club();
  // Whoever is dismissed goes on elsewhere.
  const arrived = async () =>
    (await page.locator(`.car-screen.${to}`).count()) > 0 || (await club()) !== first;
  const robot = makeRobot(page, 1);
  for (let taps = 1; taps <= MOST && !(await arrived()); taps++) {
    await robot();
    if (taps % VISIT > 0 || (await arrived())) continue;
    await page.reload();
    await tap(page, /^Carreira/);
  }
  expect(errors).toEqual([]);
  expect(await arrived()).toBe(true);
});
