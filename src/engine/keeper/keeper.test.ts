import { expect, test } from 'vitest';
import { carried, rival, rivalKeeper, steered } from '../play/branch.fixture.ts';
import { GB, GT } from '../state/index.ts';
import { keeperBranch } from './keeper.ts';

test.each([
  [8, 0.6],
  [15, 1.02],
  [30, 3.25],
  [40, 4.5],
])('with the ball %d m away at a mate he stands %d m off his line', (away, depth) => {
  const { m, others } = carried(rival(50 - away, 16), rivalKeeper(49, 16));
  expect(50 - steered(m, others[0]!, keeperBranch).x).toBeCloseTo(depth, 1);
});

test.each([0, 1] as const)('at either end he halves the angle between ball and posts', (half) => {
  const line = half === 0 ? 50 : 0;
  const { m, others } = carried(rival(Math.abs(line - 12), 10), rivalKeeper(25, 16));
  m.half = half;
  const spot = steered(m, others[0]!, keeperBranch);
  const angleTo = (x: number, y: number) => Math.atan2(y - m.ball.y, Math.abs(x - m.ball.x));
  const own = angleTo(spot.x, spot.y);
  expect(own - angleTo(line, GT)).toBeCloseTo(angleTo(line, GB) - own, 6);
});
