import { expect, test } from 'vitest';
import { runTime, runTop } from '../motion/running.ts';
import { stage } from '../play/stage.fixture.ts';
import { dist, type Match, PARAMS, type PlayerRecord, type Point } from '../state/index.ts';
import { etaToBall, interceptPoint, latePoint, receivePoint } from './intercept.ts';

/** Whether he comes within `reach` of a place by the time `t`. */
function isThere(p: PlayerRecord, place: Point, reach: number, speed: number, t: number): boolean {
  const d = dist(p, place);
  const along = (p.vx * (place.x - p.x) + p.vy * (place.y - p.y)) / (d || 1);
  return runTime(d - reach, along, speed, 0.6 * PARAMS.KIN_ACC) <= t;
}

test('an athlete meets a rolling ball at the first place where he is in time', () => {
  const speed = 6;
  let met = 0;
  for (let i = 0; i < 300; i++) {
    const angle = i * 2.4;
    const { m, men } = stage(
      { x: 25, y: 16, vx: 7 * Math.cos(angle), vy: 7 * Math.sin(angle) },
      { x: 12 + (i % 26), y: 4 + (i % 23), vx: 3 * Math.sin(i), vy: 3 * Math.cos(i) },
    );
    const p = men[0]!;
    const found = interceptPoint(m, p, speed);
    const { x, y, vx, vy } = m.ball;
    let expected: (Point & { t: number }) | null = null;
    let rolled = 0;
    for (let step = 1; step <= 60 && !expected; step++) {
      // Each step covers what the drag has left of the speed.
      rolled += 0.05 * Math.exp(-PARAMS.DRAG_ROLL * 0.05 * (step - 1));
      const place = { x: x + vx * rolled, y: y + vy * rolled, t: step * 0.05 };
      if (place.x < 0 || place.x > 50 || place.y < 0 || place.y > 32) break;
      if (isThere(p, place, 0.8 * PARAMS.REACH, speed, place.t)) expected = place;
    }
    expect(found === null).toBe(expected === null);
    if (!found || !expected) continue;
    met++;
    expect(found.t).toBeCloseTo(expected.t);
    expect(dist(found, expected)).toBeLessThan(1e-6);
  }
  expect(met).toBeGreaterThan(100);
});

test.each([
  ['nobody who all but stands', { x: 10, y: 16, vx: 3 }, 0.5],
  ['nobody when it leaves the pitch first', { x: 10, y: 30, vy: 20 }, 6],
  ['no head at a high ball', { x: 10, y: 16, z: 9, vz: 14 }, 6],
])('the ball is met by %s', (_, ball, speed) => {
  const { m, men } = stage(ball, { x: 16, y: 16 });
  expect(interceptPoint(m, men[0]!, speed)).toBeNull();
});

test('a keeper reaches higher than a head', () => {
  const ball = { x: 10, y: 16, z: 2.7, vz: 0.5 };
  const { m, men } = stage(ball, { x: 10.5, y: 16 }, { x: 10.5, y: 16, keeper: true });
  const [head, keeper] = men.map((p) => interceptPoint(m, p, 6)!.t);
  expect(keeper).toBeLessThan(head!);
});

test('a ball that nobody meets in time is chased to where he is least late', () => {
  const { m, men } = stage({ x: 25, y: 20, vy: 12 }, { x: 31, y: 28 });
  const p = men[0]!;
  expect(interceptPoint(m, p, 6)).toBeNull();
  const { y, late } = latePoint(m, p, 6)!;
  expect(y).toBeGreaterThan(26);
  expect(late).toBeGreaterThan(0);
  m.ball.owner = p.id;
  expect(latePoint(m, p, 6)).toBeNull();
});

test('the time to the ball counts running, turning round, and the ball running away', () => {
  const eta = (athlete: Partial<PlayerRecord>, ball = {}) => {
    const { m, men } = stage({ x: 20, y: 16, ...ball }, { x: 12, y: 16, ...athlete });
    return etaToBall(m, men[0]!, null);
  };
  const standing = eta({});
  expect(eta({ vx: 5 })).toBeLessThan(standing);
  expect(eta({ vx: -5 })).toBeGreaterThan(standing + 0.5);
  expect(eta({}, { vx: 4 })).toBeGreaterThan(standing);
  // Out of reach within the horizon it is timed by its distance.
  expect(eta({}, { x: 45, vx: 20 })).toBeGreaterThan(PARAMS.INTERCEPT_HORIZON);
});

test('a carrier is timed by where he takes the ball', () => {
  const { m, men } = stage({ x: 20, y: 16, vx: 5 }, { x: 20, y: 16 }, { team: 1, x: 28, y: 16 });
  const [carrier, p] = men as [PlayerRecord, PlayerRecord];
  m.ball.owner = carrier.id;
  const speed = runTop(m, p);
  const gap = 28 - 21.5 - PARAMS.REACH;
  expect(etaToBall(m, p, carrier)).toBeCloseTo(gap / speed + speed / (1.2 * PARAMS.KIN_ACC));
});

const meeting = (m: Match, q: PlayerRecord) => {
  const { pt, ...rest } = receivePoint(m, q);
  return { ...rest, x: pt!.x, z: pt!.z, t: pt!.t };
};

test('a receiver takes the ball with his foot where he can, and with his head where he must', () => {
  // It comes down 10 m on.
  const lob = { x: 10, y: 16, z: 0.1, vx: 7, vz: 8 };
  const { m, men } = stage(lob, { x: 20, y: 16 });
  const byFoot = meeting(m, men[0]!);
  expect(byFoot).toMatchObject({ onTime: true });
  expect(byFoot.z).toBeLessThanOrEqual(PARAMS.TOUCH_Z);

  // Farther on there is no pitch left to take it on.
  m.ball.x = 40.8;
  men[0]!.x = 49.4;
  const byHead = meeting(m, men[0]!);
  expect(byHead).toMatchObject({ onTime: true });
  expect(byHead.z).toBeGreaterThan(PARAMS.TOUCH_Z);
});

test('a receiver who comes too late runs to where he misses the ball by the least', () => {
  const { m, men } = stage({ x: 10, y: 16, vx: 15, vz: 4 }, { x: 14, y: 31 });
  const { onTime, eta, t, x, landing } = meeting(m, men[0]!);
  expect(onTime).toBe(false);
  expect(eta).toBeGreaterThan(t);
  expect(x).toBeGreaterThan(14);
  expect(landing!.x).toBeGreaterThan(18);
  expect(landing!.x).toBeLessThan(23);
});

test('a receiver on the run meets the ball where he needn’t stop for it', () => {
  // Played 4 m ahead of him, from behind and aside.
  const { m, men } = stage({ x: 12, y: 10, vx: 14.4, vy: 7 }, { x: 20, y: 16, vx: 6 });
  const { onTime, x, t } = meeting(m, men[0]!);
  expect(onTime).toBe(true);
  expect((x - 20) / t).toBeGreaterThan(3);
});
