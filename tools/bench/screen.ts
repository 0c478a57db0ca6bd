/*
 * Takes its times inside a browser page, since frames and layout exist only there. Match
 * benchmarks open match.page.ts, wait for the arena, skip ahead and collect the length of each
 * frame; career benchmarks open career.page.ts with a career played this far in Node and redraw
 * one screen a hundred times. Each hands back a list of milliseconds, of which the bench takes the
 * median.
 */
import type { CareerState } from '#carreira';
import { playUntil } from '../../src/carreira/player.fixture.ts';
import { DRAW_NOTHING, inPage } from '../testing/browser.ts';
import type { RemoteBenchmark } from './main.ts';

/** Times each frame until its picture stands. */
const TIME_FRAMES = `
  globalThis.frameTimes = [];
  const request = requestAnimationFrame.bind(globalThis);
  globalThis.requestAnimationFrame = (frame) => request((now) => {
    const start = performance.now();
    frame(now);
    const gl = document.querySelector('#arena-mount canvas')?.getContext('webgl2');
    gl?.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
    frameTimes.push(performance.now() - start);
  });`;

/** Seven a side have come on by then, in regulation seconds. */
const SEVEN_A_SIDE = 400;

/** Without a graphics card a picture takes up to a second. */
const PATIENCE = { timeout: 120_000 };

/** Of a match in the plain arena ("current") or in the modelled hall ("blender"). */
const frameTimes = (arena: 'current' | 'blender', { drawn = false, frames = 300 } = {}) =>
  inPage(new URL('match.page.ts', import.meta.url), async (page, open) => {
    await page.setViewportSize({ width: 844, height: 390 });
    // Added before the page opens, so that requestAnimationFrame is already wrapped when the
    // page's own code first asks for a frame.
    await page.addInitScript(drawn ? TIME_FRAMES : DRAW_NOTHING + TIME_FRAMES);
    // Without this file the page settles for the plain arena and reports "current"; the wait below
    // would otherwise be for the wrong hall.
    if (arena === 'current') await page.route('**/asset-status.json', (route) => route.abort());
    await open();
    await page.waitForFunction('globalThis.app');
    await page.evaluate(`app.prepare(['R8N', 'KIV'])`);
    await page.waitForSelector(`body[data-ready="${arena}"]`, PATIENCE);
    await page.evaluate(`app.start({ mode: 'watch', seed: 1 })`);
    await page.waitForFunction('globalThis.session');
    // Steps through the early game without drawing it, then empties the list, so that frames from
    // loading and from the smaller teams don't count.
    await page.evaluate(`while (session.engine.clock < ${SEVEN_A_SIDE}) session.stepFixed(1);
      frameTimes.length = 0;`);
    await page.waitForFunction(`frameTimes.length >= ${frames}`, undefined, PATIENCE);
    return page.evaluate<number[]>('frameTimes');
  });

/** Draws a screen anew, and has the page lay it out. */
const REDRAW = `
  const times = [];
  for (let i = 0; i < 100; i++) {
    const start = performance.now();
    screens.render();
    document.body.getBoundingClientRect();
    times.push(performance.now() - start);
  }
  times;`;

const redrawTimes = (screen: string, career: CareerState) =>
  inPage(new URL('career.page.ts', import.meta.url), async (page, open) => {
    await open();
    await page.waitForFunction('globalThis.screens');
    // The career goes into the script as JSON text, so only what JSON can hold reaches the page.
    await page.evaluate(`screens.open(${JSON.stringify(career)}, '${screen}')`);
    // The script ends with the expression `times`, and its value is what evaluate returns.
    return page.evaluate<number[]>(REDRAW);
  });

/**
 * Both careers are played on import, once, and shared: each page gets its own copy through the
 * JSON.
 */
const midSeason = playUntil(({ date }) => date > '2026-04-01');
const draftDay = playUntil(({ date }) => date === '2026-02-11');
/** The screens on which a career is lived, and those that show most. */
const REDRAWN = [
  ['central', midSeason],
  ['elenco', midSeason],
  ['mercado', midSeason],
  ['estatisticas', midSeason],
  ['draft', draftDay],
] as const;

export const benchmarks: RemoteBenchmark[] = [
  ...(['current', 'blender'] as const).flatMap((arena) => {
    const place = arena === 'current' ? 'plain arena' : 'modelled hall';
    return [
      {
        name: `frame, ${place}`,
        measures: 'a frame of a watched match in a browser, without the graphics card',
        times: () => frameTimes(arena),
      },
      {
        name: `picture, ${place}`,
        measures: 'the same with its picture, drawn without a graphics card',
        // Far fewer frames than the 300 above, because each picture can take up to a second: 25 of
        // them stay well within the 120 seconds of patience.
        times: () => frameTimes(arena, { drawn: true, frames: 25 }),
      },
    ];
  }),
  ...REDRAWN.map(([screen, career]) => ({
    name: `career, ${screen}`,
    measures: 'a redraw after a tap, with the page laid out',
    times: () => redrawTimes(screen, career),
  })),
];
