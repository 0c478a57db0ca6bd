import { readdirSync, readFileSync } from 'node:fs';
import type { BrowserContext, Page } from 'playwright-core';
import { expect, onTestFinished } from 'vitest';
import { DRAW_CALLS, launchBrowser, pageTest, serveBuilt } from '#testing';

/** For a page's start: of the arena, one picture in twenty is drawn. */
const DRAW_RARELY = `
  let frame = 0;
  const count = () => requestAnimationFrame(count, frame++);
  count();
  for (const call of ${JSON.stringify(DRAW_CALLS)}) {
    const draw = WebGL2RenderingContext.prototype[call];
    WebGL2RenderingContext.prototype[call] = function (...what) {
      if (frame % 20 === 0) draw.apply(this, what);
    };
  }`;

/** What iPhones lack, or had not yet in Safari 16.4, the oldest that the build is made for. */
const NOT_ON_IPHONES = [
  ...['requestIdleCallback', 'Navigator.prototype.vibrate', 'ScreenOrientation.prototype.lock'],
  ...['Element.prototype.checkVisibility', 'Element.prototype.requestFullscreen'],
  ...['HTMLElement.prototype.showPopover', 'Document.prototype.startViewTransition'],
  ...['URL.canParse', 'AbortSignal.any', 'Promise.withResolvers', 'Object.groupBy'],
];

/** Without a graphics card the browser has to read each picture back, and says so. */
const NO_CARD = /GPU stall due to ReadPixels/;
/** What becomes of files on their way when the page is left. */
const GIVEN_UP = 'net::ERR_ABORTED';

/** Everything that pages say in the console, and every file that they miss. */
function complaintsOf(context: BrowserContext): string[] {
  const complaints: string[] = [];
  context.on('console', (message) => {
    if (!NO_CARD.test(message.text())) complaints.push(`${message.type()}: ${message.text()}`);
  });
  context.on('weberror', (error) => complaints.push(String(error.error())));
  context.on('requestfailed', (request) => {
    const reason = request.failure()?.errorText;
    if (reason !== GIVEN_UP) complaints.push(`${reason}: ${request.url()}`);
  });
  context.on('response', (response) => {
    if (response.status() >= 400) complaints.push(`${response.status()}: ${response.url()}`);
  });
  return complaints;
}

/** Classes that the game's style sheets speak of, but for those of the staged plays' own page. */
function styledClasses(): string[] {
  const sheets = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
    (file) => file.endsWith('.css') && !file.startsWith('scenes'),
  );
  const texts = sheets.map((file) => readFileSync(`src/${file}`, 'utf8'));
  return texts.flatMap((text) => text.match(/\.[a-z][\w-]*(?=[^;{}]*\{)/g) ?? []);
}

const stylesOf = (page: Page) =>
  page.evaluate(() =>
    [...document.styleSheets]
      .flatMap(({ cssRules }) => [...cssRules])
      .map(({ cssText }) => cssText)
      .join(),
  );

pageTest('what players get runs in any folder, lacks nothing and keeps a career', async () => {
  const { site, close } = await serveBuilt();
  onTestFinished(close);
  const browser = await launchBrowser();
  onTestFinished(() => browser.close());
  const phone = { viewport: { width: 640, height: 360 }, hasTouch: true, isMobile: true };
  const context = await browser.newContext(phone);
  context.setDefaultTimeout(300_000);
  await context.addInitScript(DRAW_RARELY);
  await context.addInitScript(NOT_ON_IPHONES.map((name) => `delete ${name};`).join(''));
  const complaints = complaintsOf(context);
  const page = await context.newPage();
  const tap = async (...names: (string | RegExp)[]) => {
    for (const name of names) {
      await page.getByRole('button', { name }).locator('visible=true').first().tap();
    }
  };

  await page.goto(site);
  await tap(/^Carreira/, /^Assumir o/, /^Avançar/, 'Aceitar a meta');
  await page.getByText('Sua resposta').waitFor();
  await page.reload();
  await tap(/^Carreira/, /^Avançar/, /^Diretoria/);
  await page.getByText('Sua resposta').waitFor();

  await tap('Mais', /^Menu principal/, 'Amistoso', /^OKR/, /^TZM/, 'Sortear carta', /^Jogar/);
  await page.waitForSelector('.is-playing[data-ready=blender] [data-stage=live]');
  expect(complaints).toEqual([]);
  const styles = await stylesOf(page);
  expect(styledClasses().filter((name) => !styles.includes(name))).toEqual([]);
});
