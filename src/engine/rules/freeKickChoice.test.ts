import { expect, test } from 'vitest';
import { liveMatch } from '../match.fixture.ts';
import { athlete, CY } from '../state/index.ts';
import { applyFoul } from './foul.ts';
import { fkDecide } from './freeKickChoice.ts';
import { penaltyAim } from './penaltyAim.ts';

test.each([
  [0, 15.85, 1.925, 2.55],
  [1, 15.85, 2.275, 2.55],
  [1, 16.15, -2.55, -2.275],
])('a penalty of a taker of %d, with the keeper at y = %d', (penalti, keeperY, low, high) => {
  const m = liveMatch();
  const taker = athlete(m, 'AZU-7')!;
  taker.attrs!.penalti = penalti;
  athlete(m, 'RUB-1')!.y = keeperY;
  const { calls } = m.rng;
  const aims = Array.from({ length: 500 }, () => penaltyAim(m, taker).y - CY);
  expect(m.rng.calls - calls).toBe(1000);
  expect(Math.min(...aims)).toBeGreaterThanOrEqual(low - 1e-9);
  expect(Math.max(...aims)).toBeLessThanOrEqual(high + 1e-9);
  expect(Math.max(...aims) - Math.min(...aims)).toBeGreaterThan((high - low) * 0.95);
});

/** What the computer makes of a hundred free kicks at a distance from the goal. */
function choices(x: number, mates: boolean) {
  const count: Record<string, number> = {};
  for (let seed = 1; seed <= 100; seed++) {
    const m = liveMatch({ seed });
    const attacker = Object.assign(athlete(m, 'AZU-7')!, { x, y: 16 });
    for (const p of m.players) if (p.team === 0 && p !== attacker && !mates) p.active = false;
    const defender = athlete(m, 'RUB-2')!;
    applyFoul(m, { attacker, defender, committed: false, behind: false, speed: 3, card: 'none' });
    const { calls } = m.rng;
    expect(fkDecide(m, attacker)).toBe(false);
    expect(m.rng.calls).toBe(calls);
    m.stage = 'live';
    expect(fkDecide(m, attacker)).toBe(true);
    expect(m.rng.calls - calls).toBeLessThanOrEqual(3);
    const option = m.fk!.option!;
    count[option] = (count[option] ?? 0) + 1;
    if (option === 'chute') expect(m.fk!.style).not.toBeNull();
  }
  return count;
}

test('near the goal he mostly shoots, from afar he passes, alone he clears', () => {
  expect(choices(36, true).chute).toBeGreaterThan(75);
  const fromMidway = choices(25, true).chute;
  expect(fromMidway).toBeGreaterThan(5);
  expect(fromMidway).toBeLessThan(40);
  const far = choices(20, true);
  expect(far.chute).toBeUndefined();
  expect(far.curto).toBeGreaterThan(30);
  expect(choices(20, false)).toEqual({ afasta: 100 });
});
