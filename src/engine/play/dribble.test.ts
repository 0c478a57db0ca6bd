import { expect, test } from 'vitest';
import { dribbleMove } from './dribble.ts';
import { stage } from './stage.fixture.ts';

test.each([
  ['sharply aside', 5, 2, [0, 1], 'cut', -1],
  ['past a near rival, slowly', 2, 2, [1, 0.1], 'stepover', -1],
  ['past a near rival at speed', 5, 2, [1, -0.1], 'feint', 1],
  ['towards a far rival', 5, 4, [1, 0], 'pace', 1],
  ['away from a rival behind', 5, -2, [1, 0], 'pace', 1],
] as const)('%s: the gesture fits', (_, vx, ahead, [dx, dy], move, side) => {
  const { m, men } = stage({}, { x: 10, y: 16, vx }, { team: 1, x: 10 + ahead, y: 16 });
  m.ball.owner = men[0]!.id;
  dribbleMove(m, men[0]!, men[1]!, dx, dy);
  expect(m.events).toMatchObject([{ kind: 'dribble-move', move, side }]);
  expect(men[0]!.move).toMatchObject({ kind: move, side });
});

test.each([
  ['a beginner', 0, 2, 0.25],
  ['a master', 1, 2, 0.05],
  ['a beginner whom nobody marks', 0, 3, 0],
])('%s spoils his share of dribbles', (_, skill, distance, share) => {
  const { m, men } = stage({}, { x: 10, y: 16, skill }, { team: 1, x: 10 + distance, y: 16 });
  const [p, rival] = men;
  m.ball.owner = p!.id;
  let spoilt = 0;
  for (let i = 0; i < 4000; i++) {
    const before = m.rng.calls;
    dribbleMove(m, p!, rival!, 1, 0);
    expect(m.rng.calls - before).toBe(p!.dribbleErr ? 2 : 1);
    if (p!.dribbleErr) spoilt++;
  }
  expect(Math.abs(spoilt / 4000 - share)).toBeLessThan(0.02);
});

test('without the ball there is nothing to dribble', () => {
  const { m, men } = stage({}, { x: 10, y: 16 });
  dribbleMove(m, men[0]!, null, 1, 0);
  expect(m.events).toEqual([]);
});
