/*
 * Lets each kind of manager live through two seasons in processes of their own making, and checks
 * that none gets stuck and that squads are large enough at their first League game.
 */
import { expect, test } from 'vitest';
import { inProcesses } from '../testing/processes.ts';
import type { Outcome, Tenure } from './career.ts';
import { MANAGERS, type ManagerName } from './managers.ts';

test('whatever a manager does, his career goes on and the League stays full', async () => {
  const module = new URL('career.ts', import.meta.url);
  const tenures = (Object.keys(MANAGERS) as ManagerName[]).map((manager, number): Tenure => {
    return { manager, seasons: 2, number };
  });
  const outcomes = await inProcesses<Tenure, Outcome>(module, 'manage', tenures);
  for (const { stuck, seasons } of outcomes) {
    expect(stuck).toBeNull();
    expect(seasons).toHaveLength(2);
    // smallest is the least of all clubs' squads, so this covers the whole League and not just the
    // manager's club.
    for (const { smallest } of seasons) expect(smallest).toBeGreaterThanOrEqual(12);
  }
});
