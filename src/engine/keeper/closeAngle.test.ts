import { expect, test } from 'vitest';
import { carried, type Role, rival, rivalKeeper, steered } from '../play/branch.fixture.ts';
import { keeperBranch } from './keeper.ts';

/** A skill at which his way off the line is neither stretched nor shortened. */
const EVEN = 0.45 / 0.7;

test.each([
  ['as far as he gets back before a lob', EVEN, 20, 3.825],
  ['near', EVEN, 14, 11],
  ['nearer', EVEN, 10, 7.8],
  ['near, and nobody is better at coming out', 1, 14, 11],
])('he meets a carrier who is through: %s', (_, skill, away, out) => {
  const { m, others } = carried({ x: 49 - away, y: 16 }, { ...rivalKeeper(49, 16), skill });
  m.ball.x = 50 - away;
  expect(50 - steered(m, others[0]!, keeperBranch).x).toBeCloseTo(out, 5);
});

test('he closes the angle less when a mate guards the lane', () => {
  const outFor = (...mates: Role[]) => {
    const { m, others } = carried(
      { x: 39.4, y: 8 },
      { ...rivalKeeper(49, 16), skill: EVEN },
      ...mates,
    );
    return 49.4 - steered(m, others[0]!, keeperBranch).x;
  };
  expect(outFor()).toBeCloseTo(4.2 * (1 - 10 / 16), 5);
  expect(outFor(rival(42, 9))).toBeCloseTo(4.2 * (1 - 10 / 13) * 0.45, 5);
});

test('he stands ready once the shot is prepared, and only then', () => {
  const { m, carrier, others } = carried(
    { x: 40, y: 8, vx: 5 },
    rivalKeeper(48.2, 14.9),
    rival(42, 9),
  );
  const keeper = others[0]!;
  const spot = steered(m, keeper, keeperBranch);
  Object.assign(keeper, { x: spot.x + 0.4, y: spot.y });
  steered(m, keeper, keeperBranch);
  expect(keeper.set).toBe(false);
  carrier.action = {
    id: '',
    kind: 'shoot',
    elapsed: 0,
    duration: 0.55,
    contact: 0.14,
    contacted: false,
    targetX: 51.45,
    targetY: 16,
    speed: 30,
    receiver: null,
  };
  steered(m, keeper, keeperBranch);
  expect(keeper).toMatchObject({ set: true, gkState: 'SET' });
});
