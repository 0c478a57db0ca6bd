import { expect } from 'vitest';
import { APP_PAGE, pageTest } from '#testing';

pageTest('the entry page leads to the game and leaves no history entry', async ({ page, site }) => {
  await page.goto(site);
  await page.waitForURL(/velbo-nimbra-mvp/);
  expect(await page.title()).toBe('Torvane');
  expect(await page.evaluate(() => history.length)).toBe(2);
});

pageTest('the first paint knows the device', async ({ browser, site }) => {
  const devices = [
    { width: 844, height: 390, hasTouch: true, native: false, classes: 'touch phone' },
    { width: 390, height: 844, hasTouch: true, native: false, classes: 'touch phone portrait' },
    { width: 1000, height: 601, hasTouch: true, native: false, classes: 'touch' },
    { width: 844, height: 390, hasTouch: false, native: false, classes: '' },
    { width: 844, height: 390, hasTouch: false, native: true, classes: 'touch phone native-app' },
  ];
  for (const { width, height, hasTouch, native, classes } of devices) {
    const context = await browser.newContext({
      viewport: { width, height },
      hasTouch,
      isMobile: hasTouch,
    });
    const page = await context.newPage();
    if (native) await page.addInitScript('globalThis.TorvaneNative = {}');
    // The page's own script must do: no module has arrived yet.
    await page.route('**/src/**', (route) => route.abort());
    await page.goto(site + APP_PAGE);
    expect(await page.evaluate(() => document.documentElement.className)).toBe(classes);
    await context.close();
  }
});

pageTest('letters grow with those of other pages, by a quarter at most', async ({ page, site }) => {
  const settings = await page.context().newCDPSession(page);
  for (const [standard, scale, size] of [
    [18, '1.125', '18px'],
    [20, '1.25', '20px'],
    [24, '1.5', '20px'],
  ] as const) {
    await settings.send('Page.setFontSizes', { fontSizes: { standard } });
    await page.goto(site + APP_PAGE);
    const style = await page.evaluate(() => {
      const root = getComputedStyle(document.documentElement);
      return [root.getPropertyValue('--font-scale'), root.fontSize];
    });
    expect(style).toEqual([scale, size]);
  }
});
