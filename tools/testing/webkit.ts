import { type SpawnOptions, spawn } from 'node:child_process';
import { once } from 'node:events';
import { type AddressInfo, createServer } from 'node:net';
import type { Readable } from 'node:stream';
import { text } from 'node:stream/consumers';
import { onTestFinished, vi } from 'vitest';
import { PATIENCE } from './browser.ts';

/** Starts a program that ends with the test, however that ends. */
async function start(program: string, args: string[], options: SpawnOptions) {
  const started = spawn(program, args, options);
  onTestFinished(() => void started.kill());
  await once(started, 'spawn');
  return started;
}

async function freePort(): Promise<number> {
  const server = createServer().listen(0, '127.0.0.1');
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  server.close();
  return port;
}

/** In the page: the element that shows a text, or is labelled so, if no part of that is hidden. */
function findInSight(name: string): Element | null {
  const wanted = `//text()[normalize-space()="${name}"] | //*[@aria-label="${name}"]`;
  const found = document.evaluate(wanted, document, null, XPathResult.ORDERED_NODE_ITERATOR_TYPE);
  for (let node = found.iterateNext(); node; node = found.iterateNext()) {
    const element = node instanceof Element ? node : node.parentElement!;
    const range = document.createRange();
    range.selectNodeContents(node);
    const boxes = [...range.getClientRects()].filter(({ width }) => width > 0);
    const shows = (x: number, y: number) => element.contains(document.elementFromPoint(x, y));
    const isWhole = ({ left, right, top, height }: DOMRect) =>
      [0.25, 0.75]
        .map((share) => top + share * height)
        .every((y) => shows(left + 1, y) && shows(right - 1, y));
    if (boxes.length > 0 && boxes.every(isWhole)) return element;
  }
  return null;
}

/** Opens a window of WebKit for the test that is running, on a display of its own. */
export async function launchWebKit(width: number, height: number) {
  // The display takes the first number that is free, and says which.
  const display = await start('Xvfb', ['-displayfd', '3', '-screen', '0', '1280x800x24'], {
    stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
  });
  const number = await text(display.stdio[3] as Readable);
  const port = await freePort();
  await start('WebKitWebDriver', [`--port=${port}`], {
    env: {
      ...process.env,
      DISPLAY: `:${number.trim()}`,
      LIBGL_ALWAYS_SOFTWARE: '1',
      // Without a graphics card, a single point of a texture seen edge-on can take minutes with it.
      MESA_EXTENSION_OVERRIDE: '-GL_EXT_texture_filter_anisotropic',
    },
    stdio: 'ignore',
  });

  async function ask(method: 'GET' | 'POST', path: string, body?: object) {
    const url = `http://127.0.0.1:${port}/session${path}`;
    const response = await fetch(url, {
      method,
      body: JSON.stringify(body),
      signal: AbortSignal.timeout(PATIENCE),
    });
    const { value } = await response.json();
    if (!response.ok) throw new Error(`${value.error}: ${value.message}`);
    return value;
  }
  const until = <Result>(work: () => Promise<Result>) =>
    vi.waitFor(work, { timeout: PATIENCE, interval: 200 });

  const { sessionId } = await until(() => ask('POST', '', { capabilities: {} }));
  const window = `/${sessionId}`;
  await ask('POST', `${window}/window/rect`, { width, height });

  /** Calls a function in the page. */
  const run = <Args extends unknown[], Result>(
    work: (...args: Args) => Result,
    ...args: Args
  ): Promise<Result> =>
    ask('POST', `${window}/execute/sync`, { script: `return (${work})(...arguments)`, args });

  /** What the driver calls an element. */
  async function find(name: string): Promise<string> {
    const element = await run(findInSight, name);
    if (!element) throw new Error(`"${name}" is not in sight, or not all of it`);
    return Object.values(element)[0];
  }

  return {
    run,
    open: (url: string) => ask('POST', `${window}/url`, { url }),
    reload: () => ask('POST', `${window}/refresh`, {}),
    /** The window's own Back, which passes over what `history.back()` does not. */
    back: () => ask('POST', `${window}/back`, {}),
    /** Waits until a text is in sight. */
    see: (name: string) => until(() => find(name)),
    /** Taps one after the other, each once it is in sight. */
    async tap(...names: string[]) {
      for (const name of names) {
        await until(async () => ask('POST', `${window}/element/${await find(name)}/click`, {}));
      }
    },
    picture: async () => Buffer.from(await ask('GET', `${window}/screenshot`), 'base64'),
  };
}
