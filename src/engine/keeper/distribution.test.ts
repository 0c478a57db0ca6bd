import { expect, test } from 'vitest';
import { type Role, rivalKeeper } from '../play/branch.fixture.ts';
import { stage } from '../play/stage.fixture.ts';
import { active, type Match, PARAMS } from '../state/index.ts';
import { step } from '../step.ts';
import { keeperOnBall, lookUp } from './distribution.ts';

/** A keeper with the ball in his hands, 1 m before his own goal. */
function holding(attack: string | null, ...others: Role[]) {
  const { m, men } = stage(
    { x: 1, y: 16, z: 1 },
    {
      keeper: true,
      x: 1,
      y: 16,
      holding: true,
      instr: { attack, defense: null, markTarget: null },
    },
    ...others,
  );
  m.ball.owner = men[0]!.id;
  return { m, keeper: men[0]! };
}

const draws = (m: Match) => m.rng.calls;

test('without the ball he refuses before any draw', () => {
  const { m, keeper } = holding(null, { x: 12, y: 10 });
  m.ball.owner = null;
  const before = draws(m);
  expect(keeperOnBall(m, keeper, active(m))).toBe(false);
  expect(draws(m)).toBe(before);
});

test('he looks for the free mate, near or far as he is told', () => {
  const near = { x: 8, y: 14 };
  const far = { x: 19, y: 27 };
  const marked = { team: 1, x: 19, y: 23 } as const;
  const goesNear = (attack: string | null, ...rivals: Role[]) => {
    const { m, keeper } = holding(attack, near, far, ...rivals, rivalKeeper(49, 16));
    expect(keeperOnBall(m, keeper, active(m))).toBe(true);
    return m.ball.vy < 0;
  };
  expect(goesNear(null)).toBe(false);
  expect(goesNear(null, marked)).toBe(true);
  expect(goesNear(null, marked, { x: 12, y: 30, subOut: true })).toBe(true);
  const inTheLane = { team: 1, x: 9, y: 20 } as const;
  expect(goesNear(null, inTheLane)).toBe(true);
  expect(goesNear('lancar', inTheLane)).toBe(true);
  expect(goesNear('lancar', marked)).toBe(false);
  expect(goesNear('na-meta')).toBe(true);
});

test('with his back to the pitch he gets up, turns to a mate and throws to him', () => {
  const { m, keeper } = holding(null, { x: 13, y: 22 }, { team: 1, x: 11, y: 12 });
  Object.assign(keeper, { fx: -1, down: PARAMS.GK_DOWN });
  const thrown = () => m.events.find((event) => event.kind === 'pass');
  const heights: number[] = [];
  let looks = { x: 0, y: 0 };
  while (!thrown() && m.elapsed < 5) {
    looks = { x: keeper.fx, y: keeper.fy };
    if (keeper.down > PARAMS.GK_GETUP) heights.push(m.ball.z);
    step(m);
  }
  expect(Math.max(...heights.slice(1))).toBeLessThan(0.3);
  expect(thrown()).toMatchObject({ player: keeper.id, kick: 'gk-throw' });
  const speed = Math.hypot(m.ball.vx, m.ball.vy);
  expect((looks.x * m.ball.vx + looks.y * m.ball.vy) / speed).toBeGreaterThan(0.9);
});

test('he waits while nobody is free, but not for ever', () => {
  const { m, keeper } = holding(null, { x: 13, y: 16 }, { team: 1, x: 8, y: 16 });
  expect(lookUp(m, keeper, active(m))).toBe(false);
  keeper.carry = 3;
  expect(lookUp(m, keeper, active(m))).toBe(true);
});

test('alone he clears up the middle without a draw', () => {
  const { m, keeper } = holding(null, rivalKeeper(49, 16));
  const before = draws(m);
  expect(keeperOnBall(m, keeper, active(m))).toBe(true);
  expect(draws(m)).toBe(before);
  expect(m.ball.vx).toBeGreaterThan(5);
  expect(m.ball.vy).toBe(0);
});

test('he plays it to nobody beside or behind him', () => {
  for (const y of [10, 16, 22]) {
    const { m, keeper } = holding(null, { x: 2.9, y }, rivalKeeper(49, 16));
    expect(keeperOnBall(m, keeper, active(m))).toBe(true);
    expect(m.ball.vx).toBeGreaterThan(5);
  }
});

test.each([
  ['shoots', 42, true],
  ['does not shoot', 47, false],
])('near the other goal he %s with its keeper at x = %d', (_, x, shoots) => {
  const { m, keeper } = holding(null, { x: 35, y: 10 }, rivalKeeper(x, 16));
  Object.assign(keeper, { x: 30 });
  Object.assign(m.ball, { x: 30 });
  keeperOnBall(m, keeper, active(m));
  expect(m.ball.shot).toBe(shoots);
});
