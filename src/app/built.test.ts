import { readdirSync, readFileSync } from 'node:fs';
import type { BrowserContext, Page } from 'playwright-core';
import sharp from 'sharp';
import { beforeAll, expect, onTestFinished } from 'vitest';
import {
  DRAW_CALLS,
  launchBrowser,
  launchWebKit,
  pageTest,
  serveBuilt,
  webKitTest,
} from '#testing';

/** Of the arena, a picture every other second is drawn, and stays until the next. */
const DRAW_RARELY = `
  let last = 0;
  let draws = true;
  const renew = (now) => requestAnimationFrame(renew, (draws = now - last > 2000));
  renew(0);
  for (const call of ${JSON.stringify(['clear', ...DRAW_CALLS])}) {
    const draw = WebGL2RenderingContext.prototype[call];
    WebGL2RenderingContext.prototype[call] = function (...what) {
      if (!draws) return;
      last = performance.now();
      draw.apply(this, what);
    };
  }`;

/** What iPhones lack, or had not yet in Safari 16.4, the oldest that the build is made for. */
const NOT_ON_IPHONES = [
  ...['requestIdleCallback', 'Navigator.prototype.vibrate', 'ScreenOrientation.prototype.lock'],
  ...['Element.prototype.checkVisibility', 'Element.prototype.requestFullscreen'],
  ...['HTMLElement.prototype.showPopover', 'Document.prototype.startViewTransition'],
  ...['URL.canParse', 'AbortSignal.any', 'Promise.withResolvers', 'Object.groupBy'],
];

declare global {
  /** What the page has said in the console, its errors, and the files that its elements lacked. */
  var complaints: string[];
}

/** For WebKit, whose driver doesn't tell of them. */
const KEEP_COMPLAINTS = `
  globalThis.complaints = [];
  for (const way of ['debug', 'log', 'info', 'warn', 'error']) {
    const say = console[way];
    console[way] = (...what) => {
      complaints.push(what.join(' '));
      say.apply(console, what);
    };
  }
  const keep = ({ message, reason, target }) =>
    complaints.push(String(message ?? reason ?? target.src));
  addEventListener('error', keep, true);
  addEventListener('unhandledrejection', keep);`;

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

let site = '';

beforeAll(async () => {
  const built = await serveBuilt(DRAW_RARELY + KEEP_COMPLAINTS);
  site = built.site;
  return built.close;
}, 300_000);

pageTest('what players get runs in any folder, lacks nothing and keeps a career', async () => {
  const browser = await launchBrowser();
  onTestFinished(() => browser.close());
  const phone = { viewport: { width: 640, height: 360 }, hasTouch: true, isMobile: true };
  const context = await browser.newContext(phone);
  context.setDefaultTimeout(300_000);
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

/**
 * Without a graphics card, WebKit on a busy machine goes on once in a while showing what was there before
 * the arena, however often that draws. Nothing else is worth a second try.
 */
const NO_ARENA = 'no arena in the picture';
const SECOND_TRY = { retry: { count: 1, condition: new RegExp(NO_ARENA) } };
const IN_WEBKIT = 'in WebKit, which all iPhones use, texts are whole and buttons work';

webKitTest(IN_WEBKIT, SECOND_TRY, async () => {
  const { open, reload, back, run, see, tap, picture } = await launchWebKit(844, 428);
  /** Without its arena, the menu's picture comes to 2. */
  const entropy = async () => (await sharp(await picture()).stats()).entropy;
  const showsArena = () => expect.poll(entropy, { message: NO_ARENA }).toBeGreaterThan(4);

  await open(site);
  await tap('Como jogar');
  await see('Sem a bola');
  await back();
  await showsArena();

  await tap('Liga', 'Jogar com o R8N', 'Tabela');
  await see('WBN');

  await tap('Menu', 'Carreira', 'Assumir o R8N', 'Elenco', 'Falar com elenco');
  await tap('Focar no próximo jogo');
  await see('Falar com elenco');
  expect(await run(() => complaints)).toEqual([]);
  await reload();
  await tap('Carreira', 'Elenco', 'Falar com elenco');
  await see('Próxima conversa com o grupo em');

  await tap('Fechar', 'Mais', 'Menu principal', 'Amistoso', 'OKR', 'TZM', 'Sortear carta', 'Jogar');
  const stage = () =>
    document.querySelector<HTMLElement>('.is-playing [data-stage]')?.dataset.stage;
  await expect.poll(() => run(stage)).toBe('live');
  await showsArena();
  await tap('Pausar partida');
  await see('Continuar');
  expect(await run(() => complaints)).toEqual([]);
});
