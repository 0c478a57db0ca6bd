import type { Page, Request } from 'playwright-core';
import { expect } from 'vitest';
import { pageTest, serveBuilt } from '#testing';

/** What a page had to complain of, and how many files it still waits for. */
function listenTo(page: Page) {
  const complaints: string[] = [];
  const loading = new Set<Request>();
  page.on('console', (message) => complaints.push(`${message.type()}: ${message.text()}`));
  page.on('pageerror', (error) => complaints.push(String(error)));
  page.on('request', (request) => loading.add(request));
  page.on('requestfinished', (request) => loading.delete(request));
  page.on('requestfailed', (request) => {
    loading.delete(request);
    complaints.push(`${request.failure()?.errorText}: ${request.url()}`);
  });
  page.on('response', (response) => {
    if (response.status() >= 400) complaints.push(`${response.status()}: ${response.url()}`);
  });
  return { complaints, loading };
}

pageTest('the built game runs in any folder, and misses nothing', async ({ browser }) => {
  const { site, close } = await serveBuilt();
  const phone = { viewport: { width: 640, height: 360 }, hasTouch: true, isMobile: true };
  const page = await browser.newPage(phone);
  const { complaints, loading } = listenTo(page);
  const tap = async (...names: (string | RegExp)[]) => {
    for (const name of names) {
      await page.getByRole('button', { name }).locator('visible=true').first().tap();
    }
  };
  await page.goto(site);
  await page.waitForSelector('[data-ready=blender]');
  await tap('Amistoso', /^OKR/, /^TZM/, 'Sortear carta', /^Jogar/);
  await page.waitForSelector('.is-playing[data-ready=blender] [data-stage=live]');

  await page.reload();
  await tap(/^Carreira/, /^Assumir o/, /^Avançar/, /Aceitar a meta/);
  await page.getByText('Aceitou').waitFor();
  await expect.poll(() => loading.size).toBe(0);
  await page.reload();
  await tap(/^Carreira R8N/);
  expect(complaints).toEqual([]);
  await page.close();
  await close();
});
