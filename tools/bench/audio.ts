import { fileURLToPath } from 'node:url';
import { inPage } from '../testing/browser.ts';
import type { RemoteBenchmark } from './main.ts';

const SHOW = fileURLToPath(new URL('../../src/audio/show.fixture.ts', import.meta.url));

/** Seven a side have come on by then, in regulation seconds. */
const SEVEN_A_SIDE = 400;
/** The browser's clock is too coarse for one frame. */
const FRAMES = 30;

/** Plays a match in real time and adds up what its sound takes. */
const PLAY = `(async () => {
  const { Show } = await import('/@fs${SHOW}');
  const show = new Show({ pass() {} });
  const update = show.audio.update.bind(show.audio);
  show.audio.update = () => {};
  while (show.match.clock < ${SEVEN_A_SIDE}) show.match.step();
  show.moments.length = 0;
  let spent = 0;
  show.audio.update = (...frame) => {
    const start = performance.now();
    update(...frame);
    spent += performance.now() - start;
  };
  const times = [];
  for (let frame = 1; times.length < 30; frame++) {
    await new Promise(requestAnimationFrame);
    show.play(1 / 60);
    if (frame % ${FRAMES} > 0) continue;
    times.push(spent / ${FRAMES});
    spent = 0;
  }
  return times;
})()`;

const frameTimes = () =>
  inPage('export const PROGRAM = [];', async (page, open) => {
    await open();
    // Without a tap there is no sound.
    await page.mouse.click(1, 1);
    return page.evaluate<number[]>(PLAY);
  });

export const benchmarks: RemoteBenchmark[] = [
  {
    name: 'frame',
    measures: 'a frame of a watched match in a browser, all that sounds in it',
    times: frameTimes,
  },
];
