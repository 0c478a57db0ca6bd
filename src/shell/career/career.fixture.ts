import type { Page } from 'playwright-core';
import { Carreira } from '#carreira';
import { makeCareer } from '../../carreira/career.fixture.ts';
import { openGame, tap } from '../game.fixture.ts';

/** Opens the game on a device with one career, the day before its first round, and goes on with it. */
export async function openCareer(page: Page, site: string): Promise<void> {
  const saved = [Carreira.KEY, JSON.stringify(makeCareer())] as const;
  await page.addInitScript(([key, text]) => {
    if (localStorage.length === 0) localStorage.setItem(key, text);
  }, saved);
  await openGame(page, site);
  await tap(page, /^Carreira/);
}
