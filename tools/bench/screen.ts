import { fileURLToPath } from 'node:url';
import { APP_PAGE, launchBrowser, serve } from '../testing/browser.ts';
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

async function frameTimes(): Promise<number[]> {
  const { site, close } = await serve();
  const browser = await launchBrowser();
  const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  await page.addInitScript(TIME_FRAMES);
  await page.route('**/src/app/program.ts*', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: PROGRAM }),
  );
  await page.goto(site + APP_PAGE);
  await page.waitForFunction('globalThis.app');
  await page.evaluate(`app.prepare(['R8N', 'KIV'])`);
  await page.evaluate(`app.start({ mode: 'watch', seed: 1 })`);
  await page.waitForFunction('globalThis.session');
  await page.evaluate(`while (session.engine.clock < ${SEVEN_A_SIDE}) session.stepFixed(1);
    frameTimes.length = 0;`);
  await page.waitForFunction('frameTimes.length >= 300');
  const times: number[] = await page.evaluate('frameTimes');
  await browser.close();
  await close();
  return times;
}

export const benchmarks: RemoteBenchmark[] = [
  {
    name: 'frame',
    measures: 'a frame of a watched match in a browser, without the graphics card',
    times: frameTimes,
  },
];
