import type { Page } from 'playwright-core';
import { APP_PAGE, replaceProgram, STILL_GAME } from '#testing';

/** Opens the game without its splash, and waits for the menu or another screen. */
export async function openGame(page: Page, site: string, screen = 'menu'): Promise<void> {
  await replaceProgram(page, STILL_GAME);
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.goto(site + APP_PAGE);
  await at(page, screen);
}

/** Waits for a screen of the shell, or for the match when it is "". */
export const at = (page: Page, screen: string) =>
  page.waitForSelector(`#shell[data-screen="${screen}"]`, { state: 'attached' });

/** Has a match stand still once it has opened: a goal would close what lies over it. */
export async function freezeMatch(page: Page): Promise<void> {
  await page.waitForSelector('#btn-president:enabled');
  await page.evaluate(() => {
    session.step = () => 0;
  });
}

/** Taps buttons one after the other, each named as the user reads it. */
export async function tap(page: Page, ...names: (string | RegExp)[]): Promise<void> {
  for (const name of names) {
    await page.getByRole('button', { name }).locator('visible=true').first().click();
  }
}

/** Waits until what has just appeared takes presses; a click does so by itself. */
export const takesPresses = (page: Page) => page.waitForSelector('body:not(.holds-presses)');
