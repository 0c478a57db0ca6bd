import { expect, test } from 'vitest';
import { freeBallStep } from '../play/freeBall.ts';
import { happened, stage } from '../play/stage.fixture.ts';
import { PARAMS } from '../state/index.ts';
import { ballFlight, isFlying, predictBall } from './flight.ts';
import type { FlyingBall } from './paths.ts';

const { STEP } = PARAMS;

const aBall = (ball: Partial<FlyingBall>): FlyingBall => ({
  x: 25,
  y: 16,
  z: 0,
  vx: 0,
  vy: 0,
  vz: 0,
  spin: { top: 0, side: 0 },
  shot: false,
  ...ball,
});

/** Flies until the first contact with the turf. */
function land(ball: FlyingBall): FlyingBall {
  do ballFlight(ball, STEP);
  while (ball.z > 0);
  return ball;
}

test('a dropped ball bounces lower each time until it settles', () => {
  const ball = aBall({ z: 6 });
  const rebounds: number[] = [];
  while (isFlying(ball)) rebounds.push(land(ball).vz);
  // 0.58 of the speed of a fall from 6 m, a little less for the air.
  expect(rebounds[0]).toBeGreaterThan(6);
  expect(rebounds[0]).toBeLessThan(0.58 * Math.sqrt(2 * 9.81 * 6));
  for (let i = 1; i < rebounds.length - 1; i++) {
    expect(rebounds[i]! / rebounds[i - 1]!).toBeCloseTo(0.58, 1);
  }
  expect(rebounds.at(-2)).toBeGreaterThan(PARAMS.BOUNCE_MIN);
  expect(ball).toMatchObject({ x: 25, y: 16, z: 0, vz: 0 });
});

test('spin bends a flight to the left of its travel, makes it dip, and speeds up its bounce', () => {
  const kick = { vx: 20, vz: 5 };
  const plain = land(aBall(kick));
  const curled = land(aBall({ ...kick, spin: { top: 0, side: 12 } }));
  const dipping = land(aBall({ ...kick, spin: { top: 12, side: 0 } }));
  expect(plain.y).toBe(16);
  expect(curled.y).toBeGreaterThan(17);
  expect(dipping.x).toBeLessThan(plain.x - 3);
  expect(dipping.vx).toBeGreaterThan(plain.vx);
  expect(land(aBall({ vy: 20, vz: 5, spin: { top: 0, side: 12 } })).x).toBeLessThan(24);
});

test('a rolling ball comes to a full stop, but not while a drop is disputed', () => {
  const { m } = stage({ x: 10, y: 16, vx: 1.4 });
  const { m: drop } = stage({ x: 10, y: 16, vx: 1.4 });
  drop.stage = 'drop';
  for (let i = 0; i < 5 * 120; i++) {
    freeBallStep(m, [], STEP);
    freeBallStep(drop, [], STEP);
  }
  expect(m.ball.vx).toBe(0);
  expect(drop.ball.vx).toBeCloseTo(1.4 * Math.exp(-0.58 * 5));
});

test('the first contact of a dropped ball is noted', () => {
  const { m } = stage({ z: 0.05, vz: -1 });
  m.stage = 'drop';
  m.dropLanded = false;
  freeBallStep(m, [], STEP);
  expect(m.dropLanded).toBe(false);
  for (let i = 0; i < 10; i++) freeBallStep(m, [], STEP);
  expect(m.dropLanded).toBe(true);
});

test('a predicted path is the path that the ball takes', () => {
  const kick = { x: 5, y: 9, vx: 13, vy: 4, vz: 6, spin: { top: 9, side: -7 }, shot: true };
  const { m } = stage(kick);
  const path = predictBall(m, 3, STEP);
  expect(path.filter((point) => point.bounce).length).toBeGreaterThan(2);
  for (const { x, y, z } of path) {
    freeBallStep(m, [], STEP);
    expect(m.ball).toMatchObject({ x, y, z });
  }
  expect(happened(m)).toEqual([]);
});

test('a predicted path ends where the ball rests or is lost, and nowhere when it is carried', () => {
  const { m, men } = stage({ x: 10, y: 16 }, {});
  expect(predictBall(m)).toEqual([{ x: 10, y: 16, z: 0, t: 1 / 60, bounce: false }]);

  Object.assign(m.ball, { vy: 20 });
  const lost = predictBall(m, 3);
  expect(lost.at(-1)!.y).toBeGreaterThan(33);
  expect(lost.at(-2)!.y).toBeLessThanOrEqual(33);

  m.ball.owner = men[0]!.id;
  expect(predictBall(m)).toEqual([]);
});
