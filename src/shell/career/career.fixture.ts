import type { Page } from 'playwright-core';
import { Carreira } from '#carreira';
import { makeCareer } from '../../carreira/career.fixture.ts';
import { openGame, tap } from '../game.fixture.ts';

/** Opens the game on a device with one career and goes on with it; unless told otherwise, before its first round. */
export async function openCareer(page: Page, site: string, career = makeCareer()): Promise<void> {
  const saved = [Carreira.KEY, JSON.stringify(career)] as const;
  await page.addInitScript(([key, text]) => {
    if (localStorage.length === 0) localStorage.setItem(key, text);
  }, saved);
  await openGame(page, site);
  await tap(page, /^Carreira/);
}
