import { expect, test } from 'vitest';
import { submit } from '../human/submit.ts';
import { carried, rival, rivalKeeper, steered } from '../play/branch.fixture.ts';
import { physics } from '../play/physics.ts';
import { happened, stage } from '../play/stage.fixture.ts';
import { dist, GB, GT, PARAMS } from '../state/index.ts';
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

test.each([
  ['nobody is near', 30, 0],
  ['somebody stands on it', 5.8, 0],
  ['somebody runs at him and tackles', 5.8, -1],
  ['somebody stands in his way', 5.2, 0],
])('he goes to a ball on the turf and picks it up, though %s', (_, x, stick) => {
  const { m, men } = stage(
    { x: 5.7, y: 16, vx: -2 },
    { keeper: true, x: 4.6, y: 16 },
    rival(x, 16),
  );
  const [keeper, person] = men;
  Object.assign(m, { mode: 'play', userTeam: 1, control: person!.id });
  Object.assign(m.input, { x: stick, y: 0 });
  let reach = Infinity;
  for (let i = 0; i < 180 && !keeper!.holding; i++) {
    reach = dist(keeper!, m.ball);
    m.elapsed += PARAMS.STEP;
    physics(m, PARAMS.STEP);
    expect(m.ball.owner).toBe(keeper!.id);
    submit(m, { kind: 'tackle' });
  }
  expect(keeper!.holding).toBe(true);
  expect(reach).toBeLessThan(0.8);
  expect(happened(m)).not.toContain('tackle-attempt');
});
