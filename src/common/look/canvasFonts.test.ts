import { expect } from 'vitest';
import { caller, pageTest } from '#testing';
import type * as fonts from './canvasFonts.page.ts';

const inPage = caller<typeof fonts>(new URL('canvasFonts.page.ts', import.meta.url));

pageTest(
  'canvases have their fonts, and nobody waits for scripts that he can’t read',
  async ({ page, site }) => {
    const files: string[] = [];
    page.on('request', (request) => {
      const [, file] = request.url().match(/([\w-]+)-[\w-]{8}\.woff2?$/) ?? [];
      if (file) files.push(file);
    });
    await inPage(page, site, 'loadFonts');
    expect(files.sort()).toEqual([
      'anton-latin-400-normal',
      'barlow-condensed-latin-700-normal',
      'inter-latin-wght-normal',
      'space-grotesk-latin-wght-normal',
    ]);
  },
);

pageTest('a font that never comes holds nobody up', async ({ page, site }) => {
  await page.clock.install();
  await page.route('**/anton-*', () => {});
  const asked = page.waitForRequest('**/anton-*');
  const loading = inPage(page, site, 'loadFonts');
  await asked;
  await page.clock.runFor(20_000);
  await loading;
});
