import type { Page } from 'playwright-core';
import { APP_PAGE, replaceProgram } from '#testing';
import type { MatchRequest } from './request.ts';
import type {} from './teamSelect.page.ts';

/** Opens the game with nothing but the selection, asked for a match. */
export async function open(
  page: Page,
  site: string,
  request?: Partial<MatchRequest>,
): Promise<void> {
  await replaceProgram(page, new URL('teamSelect.page.ts', import.meta.url));
  await page.goto(site + APP_PAGE);
  await page.waitForFunction('globalThis.selection');
  await page.evaluate((wanted) => selection.openMatch(wanted), request);
}

/** Presses a button of what lies on top, which comes last on the page. */
export const press = (page: Page, name: string) =>
  page.getByRole('button', { name }).last().click();
