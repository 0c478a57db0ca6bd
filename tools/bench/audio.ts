import { inPage } from '../testing/browser.ts';
import type {} from './audio.page.ts';
import type { RemoteBenchmark } from './main.ts';

const frameTimes = () =>
  inPage(new URL('audio.page.ts', import.meta.url), async (page, open) => {
    await open();
    await page.waitForFunction('globalThis.soundTimes');
    // Without a tap there is no sound.
    await page.mouse.click(1, 1);
    return page.evaluate(() => soundTimes());
  });

export const benchmarks: RemoteBenchmark[] = [
  {
    name: 'frame',
    measures: 'a frame of a watched match in a browser, all that sounds in it',
    times: frameTimes,
  },
];
