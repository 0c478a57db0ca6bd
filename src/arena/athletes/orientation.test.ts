import { expect, test } from 'vitest';
import { orient } from './orientation.ts';

/** Somebody at the origin who moves at `speed` along x; the ball lies in a direction from his way. */
const turned = (speed: number, bearing: number, away = 10, keeper = false) => {
  const ball = { x: away * Math.cos(bearing), y: away * Math.sin(bearing) };
  const facing = { fx: Math.cos(bearing), fy: Math.sin(bearing) };
  const place = { x: 0, y: 0, vx: speed, vy: 0, transit: null };
  const athlete = { ...place, ...facing, keeper, gkLoco: null };
  return orient(athlete, ball, speed, 0, false);
};
const ALONG = Math.PI / 2;
const { PI } = Math;

test.each([
  ['stands and faces the ball', 0, 2, { yaw: ALONG - 2 }],
  ['walks backwards from it', 2, PI, { back: true }],
  ['steps aside, the ball on his left', 3, -PI / 2, { shuffle: true, side: -1 }],
  ['steps aside, the ball on his right', 3, PI / 2, { shuffle: true, side: 1 }],
  ['runs past it and turns his trunk', 4, -PI / 2, { yaw: ALONG, twist: 1.2 }],
  ['runs away from it', 5, 3, { yaw: ALONG, twist: -1.2 }],
  ['hardly turns at speed', 7, -PI / 2, { yaw: ALONG, twist: 0.6 }],
  ['looks where he sprints', 9, -PI / 2, { yaw: ALONG, twist: 0.35 }],
] as const)('an outfielder %s', (_, speed, bearing, wanted) => {
  const got = turned(speed, bearing);
  for (const [name, value] of Object.entries(wanted)) {
    if (typeof value === 'number') expect(got[name as 'yaw'], name).toBeCloseTo(value);
    else expect(got[name as 'back'], name).toBe(value);
  }
});

test.each([
  ['is on his guard', 0, 0, 20, { set: true }],
  ['is at ease with the ball far away', 0, 0, 30, { set: false }],
  ['comes out', 2, 0, 20, { back: false, shuffle: false }],
  ['goes back', 2, PI, 20, { back: true }],
  ['takes the steps that are nearer to his way', 2, 2, 20, { back: false, shuffle: true, side: 1 }],
  ['and those', 2, 2.5, 20, { back: true, shuffle: false }],
] as const)('a keeper %s', (_, speed, bearing, away, wanted) => {
  expect(turned(speed, bearing, away, true)).toMatchObject(wanted);
});

test('whoever goes off walks ahead, with his back to the play', () => {
  const leaver = { x: 10, y: -1, vx: 0, vy: -1.6, fx: 0, fy: -1, keeper: false, gkLoco: null };
  const got = orient({ ...leaver, transit: 'out' }, { x: 30, y: 16 }, 1.6, 0, false);
  expect(got).toMatchObject({ yaw: PI, twist: 0, back: false });
});
