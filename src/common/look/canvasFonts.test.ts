import { fileURLToPath } from 'node:url';
import { expect } from 'vitest';
import { APP_PAGE, pageTest as test } from '#testing';

const module = `/@fs${fileURLToPath(new URL('canvasFonts.ts', import.meta.url))}`;

test('canvases have their fonts, and nobody waits for scripts that he can’t read', async ({
  page,
  site,
}) => {
  const files: string[] = [];
  page.on('request', (request) => {
    const [file] = request.url().match(/[\w-]+\.woff2?/) ?? [];
    if (file) files.push(file);
  });
  // A bare page, beside the game's.
  await page.goto(new URL('asset-status.json', site + APP_PAGE).href);
  await page.evaluate(`import('${module}').then(({ loadFonts }) => loadFonts())`);
  expect(files.sort()).toEqual([
    'anton-latin-400-normal.woff2',
    'barlow-condensed-latin-700-normal.woff2',
    'inter-latin-wght-normal.woff2',
    'space-grotesk-latin-wght-normal.woff2',
  ]);
});
