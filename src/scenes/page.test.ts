import { expect } from 'vitest';
import { APP_PAGE, pageTest } from '#testing';

const PAGE = APP_PAGE.replace('index', 'scenes');

pageTest(
  'a play is chosen, taken to its contact and moved on by a picture',
  async ({ page, site }) => {
    await page.goto(site + PAGE);
    const press = (name: string) => page.getByRole('button', { name }).click();
    await press('Toques na condução');
    await press('Ver contato');
    await page.waitForSelector('li:text("Toque na bola")');
    const time = () => page.textContent('.readouts .figure');
    const before = await time();
    await press('Avançar 1 quadro');
    await page.waitForFunction(
      (old) => document.querySelector('.figure')?.textContent !== old,
      before,
    );
    await press('Recomeçar');
    await page.waitForSelector('.figure:text("0,000 s")');
    expect(await page.locator('li').count()).toBe(0);
  },
);

pageTest('without its clubs the page says so and can do nothing', async ({ page, site }) => {
  await page.route('**/teams.json', (route) => route.abort());
  await page.goto(site + PAGE);
  await page.waitForSelector('text=Falha: ');
  expect(await page.locator('.plays button:enabled, .actions button:enabled').count()).toBe(0);
});
