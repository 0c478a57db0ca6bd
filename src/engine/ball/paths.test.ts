/*
 * Checks that BallPath reuses the points it has worked out and starts anew when the ball differs.
 * The first test counts calls of the step function, the second compares a reused path with a fresh
 * one.
 */
import { expect, test } from 'vitest';
import { BallState } from '../state/index.ts';
import { ballFlight } from './flight.ts';
import { BallPath, type FlyingBall } from './paths.ts';

const STEP = 1 / 30;
const newPath = () => new BallPath(STEP, ballFlight);

test('a path is worked out once, as far as it is read, for everybody who reads it', () => {
  let steps = 0;
  const path = new BallPath(STEP, (ball, dt) => {
    steps++;
    ballFlight(ball, dt);
  });
  const ball = Object.assign(new BallState(), { z: 1, vx: 9, vz: 3 });
  // The clone is deep, so a change to the nested spin would show as well.
  const untouched = structuredClone({ ...ball });
  const first = { ...path.from(ball).at(9) };
  expect(path.from(ball).at(4).t).toBeCloseTo(5 * STEP);
  expect(path.from(ball).at(9)).toEqual(first);
  // Index 9 needs ten steps; index 4 and the second reading of 9 add none.
  expect(steps).toBe(10);
  path.from(ball).at(11);
  expect(steps).toBe(12);
  expect({ ...ball }).toEqual(untouched);
});

test('whatever changes in the ball, its path is the new one', () => {
  const path = newPath();
  const ball = Object.assign(new BallState(), { x: 20, y: 16, z: 0.4, vx: 9, vy: 1, vz: 3 });
  const changes: Partial<FlyingBall>[] = [
    { x: 21 },
    { y: 15 },
    { z: 0.1 },
    { vx: -9 },
    { vy: 2 },
    { vz: 2 },
    { spin: { top: 4, side: 0 } },
    { spin: { top: 4, side: 3 } },
    { shot: true },
  ];
  for (const change of changes) {
    // Copied, because the next path writes into the same point objects.
    const before = { ...path.from(ball).at(40) };
    Object.assign(ball, change);
    expect(path.from(ball).at(40)).not.toEqual(before);
    expect(path.at(40)).toEqual(newPath().from(ball).at(40));
  }
});
