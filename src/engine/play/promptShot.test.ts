/*
 * Checks from which places a shot is taken without thinking, and that the random source is used
 * just when one is.
 */
import { expect, test } from 'vitest';
import { active } from '../state/index.ts';
import { carried, type Role, rival } from './branch.fixture.ts';
import { promptShot } from './promptShot.ts';

test.each<[string, Role, others: Role[], fires: boolean]>([
  ['near the goal', { x: 44, y: 16 }, [], true],
  ['near it, but turned away', { x: 44, y: 16, fx: -1 }, [], false],
  ['on the line, even turned away', { x: 50, y: 17, fx: -1 }, [rival(49.9, 16)], true],
  ['farther out with a free view', { x: 37, y: 16 }, [], true],
  ['farther out with a body in the way', { x: 37, y: 16 }, [rival(39, 16)], false],
  ['too far out', { x: 33.9, y: 16 }, [], false],
  ['too far aside', { x: 44, y: 22.6 }, [], false],
])('%s', (_, shooter, others, fires) => {
  // A carry of 0.3 passes the 0.25 that the farther shots ask for.
  const { m, carrier } = carried({ ...shooter, carry: 0.3 }, ...others);
  const draws = m.rng.calls;
  const aim = promptShot(m, carrier, active(m));
  expect(aim !== null).toBe(fires);
  // A refusal that drew would shift every later random result of the match.
  expect(m.rng.calls - draws).toBe(fires ? 1 : 0);
  if (aim) expect(aim.x).toBeCloseTo(51.45);
});
