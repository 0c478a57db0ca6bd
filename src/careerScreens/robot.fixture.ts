import type { Page } from 'playwright-core';
import { generator } from '#common';

/** What leads out of the career, into a match that takes its time, or nowhere. */
const LEFT_ALONE = ['menu', 'ajustes', 'taticas']
  .map((place) => `[data-nav="${place}"]`)
  .concat('[data-newcareer]', '[data-tactics]', '[data-to-watch]', '[data-dr="pause"]')
  .concat('[data-play]:not([data-play="sim"])')
  .join();

/** What brings the career forward, the surest way first. */
const FORWARD = [
  '[data-dialog-close]',
  '[data-opt], [data-play="sim"]',
  '[data-prot-ok], [data-dr="start"], [data-drpick], [data-droffer], [data-d13ok]',
  '[data-go]',
];

/** Where a thumb could go: each control that is to be seen, enabled and under nothing else. */
function findSpots([leftAlone, forward]: readonly [string, readonly string[]]) {
  const controls = [...document.querySelectorAll<HTMLElement>('#car button:enabled')].flatMap(
    (control) => {
      const { x, y, width, height } = control.getBoundingClientRect();
      const middle = { x: x + width / 2, y: y + height / 2 };
      const hit = document.elementFromPoint(middle.x, middle.y)?.closest('button');
      return hit === control ? [{ control, middle }] : [];
    },
  );
  const find = (marks: string) => controls.find(({ control }) => control.matches(marks));
  // The other clubs pick by themselves, slowly or fast.
  if (find('[data-dr="pause"]')) {
    const pace = find('[data-dr="fast"]');
    return pace?.control.textContent === 'Rápido' && [{ ...pace.middle, rank: 0 }];
  }
  const matchDay = find('[data-play="sim"]') !== undefined;
  const spots = controls.flatMap(({ control, middle }) => {
    if (control.matches(leftAlone) || (matchDay && control.matches('[data-go]'))) return [];
    const rank = forward.findIndex((marks) => control.matches(marks));
    return { ...middle, rank: rank < 0 ? forward.length : rank };
  });
  return spots.length > 0 && spots;
}

/** Milliseconds between two looks at a page that offers nothing yet. */
const LOOK = 100;

/** Share of the taps that bring the career forward. */
const PURPOSE = 0.85;

/** Somebody who taps whatever he sees, and often the way forward. */
export function makeRobot(page: Page, seed: number) {
  const random = generator(seed);
  return async function tap(): Promise<void> {
    const found = await page.waitForFunction(findSpots, [LEFT_ALONE, FORWARD] as const, {
      polling: LOOK,
    });
    const all = (await found.jsonValue()) as Exclude<ReturnType<typeof findSpots>, false>;
    const any = all[Math.floor(random() * all.length)]!;
    const forward = all.reduce((best, spot) => (spot.rank < best.rank ? spot : best));
    const { x, y } = random() < PURPOSE ? forward : any;
    await page.mouse.click(x, y);
    // The days pass a moment later.
    await page.waitForFunction(() => !document.querySelector('#car .busy'));
  };
}
