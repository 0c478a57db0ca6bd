import { fileURLToPath } from 'node:url';
import type { CareerState } from '#carreira';
import { playUntil } from '../../src/carreira/player.fixture.ts';
import { inPage } from '../testing/browser.ts';
import type { RemoteBenchmark } from './main.ts';

const served = (path: string) => `/@fs${fileURLToPath(new URL(path, import.meta.url))}`;

/** The match screen with its arena and television; the debug overlay's place hands out the session. */
const PROGRAM = `
  import { publish } from '${served('../../src/common/index.ts')}';
  import { TolvarBroadcast } from '${served('../../src/broadcast/index.ts')}';
  import { createVelboApp } from '${served('../../src/match/screen/velboApp.ts')}';
  function setUp() {
    publish('VelboDebug', { on: true, draw: (view, renderer, session) => { globalThis.session = session; } });
    publish('TolvarBroadcast', TolvarBroadcast);
    globalThis.app = createVelboApp(document.getElementById('match'));
    document.body.classList.remove('shell-open');
    for (const id of ['zt-intro', 'shell']) document.getElementById(id)?.remove();
  }
  export const PROGRAM = [{ name: 'VelboApp', essential: true, setUp }];`;

/** Times the work of each frame and leaves the graphics card's part out. */
const TIME_FRAMES = `
  globalThis.frameTimes = [];
  const request = requestAnimationFrame.bind(globalThis);
  globalThis.requestAnimationFrame = (frame) => request((now) => {
    const start = performance.now();
    frame(now);
    frameTimes.push(performance.now() - start);
  });
  for (const draw of ['drawElements', 'drawArrays', 'drawElementsInstanced', 'drawArraysInstanced']) {
    WebGL2RenderingContext.prototype[draw] = () => {};
  }`;

/** Seven a side have come on by then, in regulation seconds. */
const SEVEN_A_SIDE = 400;

const frameTimes = () =>
  inPage(PROGRAM, async (page, open) => {
    await page.addInitScript(TIME_FRAMES);
    await open();
    await page.waitForFunction('globalThis.app');
    await page.evaluate(`app.prepare(['R8N', 'KIV'])`);
    await page.evaluate(`app.start({ mode: 'watch', seed: 1 })`);
    await page.waitForFunction('globalThis.session');
    await page.evaluate(`while (session.engine.clock < ${SEVEN_A_SIDE}) session.stepFixed(1);
      frameTimes.length = 0;`);
    await page.waitForFunction('frameTimes.length >= 300');
    return page.evaluate<number[]>('frameTimes');
  });

/** The career's screens alone. */
const CAREER = `
  import { publish } from '${served('../../src/common/index.ts')}';
  import { createCareerScreens } from '${served('../../src/careerScreens/index.ts')}';
  function setUp() {
    publish('GameShell', { gestao: () => null, formationsFor: () => ({}) });
    globalThis.screens = createCareerScreens();
    for (const id of ['zt-intro', 'shell']) document.getElementById(id)?.remove();
  }
  export const PROGRAM = [{ name: 'CarreiraUI', essential: false, setUp }];`;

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
  inPage(CAREER, async (page, open) => {
    await open();
    await page.waitForFunction('globalThis.screens');
    await page.evaluate(`screens.open(${JSON.stringify(career)}, '${screen}')`);
    return page.evaluate<number[]>(REDRAW);
  });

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
  {
    name: 'frame',
    measures: 'a frame of a watched match in a browser, without the graphics card',
    times: frameTimes,
  },
  ...REDRAWN.map(([screen, career]) => ({
    name: `career, ${screen}`,
    measures: 'a redraw after a tap, with the page laid out',
    times: () => redrawTimes(screen, career),
  })),
];
