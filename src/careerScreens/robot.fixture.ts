import type { Page } from 'playwright-core';
import { generator } from '#common';

/** What leads out of the career or into a match that takes its time. */
const LEFT_ALONE = ['menu', 'ajustes', 'taticas']
  .map((place) => `[data-nav="${place}"]`)
  .concat('[data-newcareer]', '[data-tactics]', '[data-play]:not([data-play="sim"])')
  .join();

/** Where a thumb could go: each control that is to be seen, enabled and under nothing else. */
function findSpots(leftAlone: string) {
  const matchDay = document.querySelector('[data-play="sim"]') !== null;
  const controls = [...document.querySelectorAll<HTMLElement>('#car button:enabled')];
  const spots = controls.flatMap((control) => {
    const { x, y, width, height } = control.getBoundingClientRect();
    const middle = { x: x + width / 2, y: y + height / 2 };
    const hit = document.elementFromPoint(middle.x, middle.y)?.closest('button');
    const advance = control.hasAttribute('data-go');
    if (hit !== control || control.matches(leftAlone) || (advance && matchDay)) return [];
    const forward = control.matches('[data-opt], [data-play]') ? 2 : Number(advance);
    return { ...middle, forward };
  });
  return spots.length > 0 && spots;
}

/** Share of the taps that bring the career forward. */
const FORWARD = 0.85;

/** Somebody who taps whatever he sees, and often the way forward. */
export function makeRobot(page: Page, seed: number) {
  const random = generator(seed);
  return async function tap(): Promise<void> {
    const found = await page.waitForFunction(findSpots, LEFT_ALONE);
    const all = (await found.jsonValue()) as Exclude<ReturnType<typeof findSpots>, false>;
    const any = all[Math.floor(random() * all.length)]!;
    const forward = all.reduce((best, spot) => (spot.forward > best.forward ? spot : best));
    const { x, y } = random() < FORWARD ? forward : any;
    await page.mouse.click(x, y);
  };
}
