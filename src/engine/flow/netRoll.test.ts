import { expect, test } from 'vitest';
import { liveMatch } from '../match.fixture.ts';
import { PARAMS } from '../state/index.ts';
import { netRoll } from './netRoll.ts';

test('the net holds a hard shot, which falls and comes to rest inside', () => {
  for (const [x, outward] of [
    [0, -1],
    [50, 1],
  ] as const) {
    const m = liveMatch();
    const { ball } = m;
    Object.assign(ball, { owner: null, x, y: 18, z: 1.5, vx: outward * 30, vy: 9, vz: 3 });
    for (let t = 0; t < 1.4; t += PARAMS.STEP) {
      netRoll(m, PARAMS.STEP);
      const depth = (ball.x - x) * outward;
      expect(depth).toBeGreaterThanOrEqual(-0.11 - 1e-9);
      expect(depth).toBeLessThanOrEqual(1.5);
      expect(ball.y).toBeGreaterThanOrEqual(13.3);
      expect(ball.y).toBeLessThanOrEqual(18.7);
    }
    expect(ball).toMatchObject({ z: 0, vz: 0 });
  }
});

test('it touches no other ball', () => {
  const m = liveMatch();
  Object.assign(m.ball, { owner: null, x: 30, vx: 5 });
  netRoll(m, 1);
  expect(m.ball.x).toBe(30);
});
