import { expect, test } from 'vitest';
import { length, type PlayerRecord } from '../state/index.ts';
import { firstTouch } from './firstTouch.ts';
import { happened, stage } from './stage.fixture.ts';

/** A ball from the right reaches an athlete who has just taken it. */
function receive(role: Partial<PlayerRecord>, speed: number, z = 0, vz = 0) {
  const { m, men } = stage({ x: 10.5, y: 16 }, { x: 10, y: 16, ...role });
  const p = men[0]!;
  m.ball.owner = p.id;
  const calls = m.rng.calls;
  firstTouch(m, p, { vx: -speed, vy: 0, z, vz });
  expect(m.rng.calls).toBe(calls);
  return { m, p, ball: m.ball };
}

test('a slow ball lies dead at his foot, a faster one is brought along', () => {
  expect(happened(receive({}, 2.9).m)).toEqual([]);
  const { m, ball } = receive({}, 3);
  expect(happened(m)).toEqual(['first-touch']);
  expect(length(ball.vx, ball.vy)).toBeGreaterThan(0);
});

test.each([
  ['a pass', 0.5, 10, 0, 0.86],
  ['a hard pass', 0.5, 20, 0, 0.76],
  ['a high pass', 0.5, 10, 1.5, 0.77],
  ['a hard pass to a master', 1, 20, 0, 0.86],
  ['a thunderbolt to a beginner', 0, 40, 1, 0.5],
])('%s is absorbed by technique, force and height', (_, skill, speed, z, absorb) => {
  const { m } = receive({ skill }, speed, z);
  expect(m.events).toMatchObject([{ absorb, speed, height: z }]);
});

test('only a master sends every ball where he wants', () => {
  const astray = (skill: number, index: number) => {
    const { ball } = receive({ skill, index, x: 10.5 }, 10);
    return Math.abs(Math.atan2(ball.vy, ball.vx));
  };
  const errors = Array.from({ length: 40 }, (_, i) => astray(0, i));
  expect(Math.max(...errors)).toBeGreaterThan(0.3);
  expect(Math.max(...errors)).toBeLessThanOrEqual(0.5);
  for (let i = 0; i < 40; i++) expect(astray(1, i)).toBeCloseTo(0);
});

test('a ball from the air drops to his foot', () => {
  const { ball, p } = receive({ dribble: null }, 8, 1.2, -4);
  expect(ball.z).toBe(1.2);
  expect(ball.vz).toBeCloseTo(-0.8);
  expect(p.dribble).toBeNull();
});
