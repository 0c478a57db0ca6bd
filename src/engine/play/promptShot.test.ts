import { expect, test } from 'vitest';
import { active } from '../state/index.ts';
import { promptShot } from './promptShot.ts';
import { type Spots, scene, who } from './testScene.ts';

test.each<[string, at: [number, number], fx: number, Spots, fires: boolean]>([
  ['near the goal', [44, 16], 1, {}, true],
  ['near it, but turned away', [44, 16], -1, {}, false],
  ['on the line, even turned away', [50, 17], -1, { 'RUB-3': [49.9, 16] }, true],
  ['farther out with a free view', [37, 16], 1, {}, true],
  ['farther out with a body in the way', [37, 16], 1, { 'RUB-3': [39, 16] }, false],
  ['too far out', [33.9, 16], 1, {}, false],
  ['too far aside', [44, 22.6], 1, {}, false],
])('%s', (_, at, fx, opponents, fires) => {
  const m = scene({ 'AZU-7': at, ...opponents });
  const p = Object.assign(who(m, 'AZU-7'), { fx, fy: 0, carry: 0.3 });
  const draws = m.rng.calls;
  const aim = promptShot(m, p, active(m));
  expect(aim !== null).toBe(fires);
  expect(m.rng.calls - draws).toBe(fires ? 1 : 0);
  if (aim) expect(aim.x).toBeCloseTo(51.45);
});
