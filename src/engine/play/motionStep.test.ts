/*
 * Runs the movement of athletes together with `resolveBodies`, which parts those who overlap.
 * `run` repeats the order that matters: each man moves first, then the bodies are parted, then the
 * caller's check sees the result. Some cases call only one of the two, to test braking or spacing
 * alone. Expected speeds and gaps are written as numbers, so a change of the tuning parameters can
 * fail them.
 */
import { expect, test } from 'vitest';
import { resolveBodies } from '../motion/bodies.ts';
import {
  dist,
  type FreeKickState,
  type Match,
  PARAMS,
  type PlayerRecord,
  random,
} from '../state/index.ts';
import { motionStep } from './motionStep.ts';
import { stage, steerTo, stepOf } from './stage.fixture.ts';

const DT = PARAMS.STEP;

/** Lets everybody run to his point for some seconds. */
function run(m: Match, seconds: number, points: [number, number][], each?: () => void): void {
  // With `seconds` equal to `DT` the loop runs exactly once, which the entrant's case uses for a
  // single step.
  for (let t = 0; t < seconds; t += DT) {
    // Built anew in each pass, so that the step reflects the positions the last one left. Points
    // are matched to men by their place in its active list.
    const step = stepOf(m);
    step.active.forEach((p, i) => {
      motionStep(m, p, step, steerTo(...points[i]!));
    });
    resolveBodies(m, step.active, step.owner);
    each?.();
  }
}

test('two who run into each other pass and arrive', () => {
  const { m, men } = stage({ x: 40 }, { x: 10, y: 16 }, { x: 20, y: 16 });
  let nearest = Number.POSITIVE_INFINITY;
  run(
    m,
    4,
    [
      [20, 16],
      [10, 16],
    ],
    () => {
      nearest = Math.min(nearest, dist(men[0]!, men[1]!));
    },
  );
  // The gap is checked after every step, not just at the end; the small tolerance allows for
  // rounding.
  expect(nearest).toBeGreaterThanOrEqual(PARAMS.BODY_SPACE - 1e-6);
  expect(men[0]!.x).toBeCloseTo(20, 0);
  expect(men[1]!.x).toBeCloseTo(10, 0);
});

// He stops 0.1 m short, so 0.9 m are left to brake in and the speed is the root of 2 × braking ×
// 0.9. Braking at 4 gives about 2.68 m/s and at 8.5 about 3.91; without braking he keeps his 6.
test.each<[string, Partial<PlayerRecord>, number]>([
  ['holds his zone and trots', {}, Math.sqrt(2 * 4 * 0.9)],
  ['covers and brakes late', { covering: true }, Math.sqrt(2 * 8.5 * 0.9)],
  ['goes for the free ball and never brakes', { chasing: true }, 6],
])('a metre before his point an athlete %s', (_, role, speed) => {
  const { m, men } = stage({ x: 40 }, { x: 10, y: 16, vx: 6, ...role });
  const p = men[0]!;
  for (let step = 0; step < 60; step++) {
    // Put back before each step, so the distance stays one metre while his velocity settles.
    p.x = 10;
    motionStep(m, p, stepOf(m), steerTo(11, 16));
  }
  expect(p.vx).toBeCloseTo(speed, 3);
});

test.each<[string, number, Partial<PlayerRecord>, Partial<PlayerRecord>, number]>([
  ['mates part', 0.3, {}, {}, 0.6],
  ['opponents part', 0.3, {}, { team: 1 }, 0.6],
  ['a tackler comes closer', 0.3, {}, { team: 1, action: tackling() }, 0.45],
  ['centres on one point have no way apart', 0, {}, {}, 0],
  ['nobody is pulled together', 0.7, {}, {}, 0.7],
])('%s', (_, apart, one, two, after) => {
  const { m, men } = stage({}, { x: 10, y: 16, ...one }, { x: 10 + apart, y: 16, ...two });
  resolveBodies(m, men, null);
  expect(dist(men[0]!, men[1]!)).toBeCloseTo(after);
});

// Half a metre is less than the usual gap of 0.6 m, so the men would be pushed apart if they were
// not listed in the wall.
test('a wall stands shoulder to shoulder', () => {
  const { m, men } = stage({ x: 15 }, { x: 10, y: 15 }, { x: 10, y: 15.5 }, { x: 10, y: 16 });
  m.fk = { wall: men.map((p) => p.id), kicked: true } as FreeKickState;
  resolveBodies(m, men, null);
  expect(men.map((p) => p.y)).toEqual([15, 15.5, 16]);
});

test('who stands beyond the edge walks in and is not thrown', () => {
  const { m, men } = stage({}, { x: 20, y: -0.5, justIn: 1 }, { x: 20.4, y: 0.35 });
  const [entrant, thrower] = men;
  resolveBodies(m, men, null);
  run(m, DT, [
    [20, 5],
    [20, 5],
  ]);
  // After one step he is still outside: he has to walk over the line, not be set on the pitch at
  // once. The man beside him must hardly move either.
  expect(entrant!.y).toBeLessThan(0);
  expect(thrower!.y).toBeCloseTo(0.35, 1);

  run(m, 1.5, [
    [16, 5],
    [24, 5],
  ]);
  for (const p of men) expect(p.y).toBeGreaterThan(0.6);
});

test('in a crowd nobody leaves the pitch or moves farther than he can run', () => {
  const roles = Array.from({ length: 12 }, (_, i) => ({
    team: (i % 2) as 0 | 1,
    x: 2 + i * 4,
    y: 5 + i,
  }));
  const { m, men } = stage({ x: 25, y: 16, vx: 3 }, ...roles);
  const before = men.map((p) => ({ x: p.x, y: p.y }));
  let farthest = 0;
  let out = 0;
  for (let round = 0; round < 10; round++) {
    // Targets reach from -5 to 55 and from -4 to 36, so many lie off the pitch and tempt the men
    // over its edges.
    const points = men.map((): [number, number] => [random(m) * 60 - 5, random(m) * 40 - 4]);
    run(m, 1.5, points, () => {
      men.forEach((p, i) => {
        farthest = Math.max(farthest, dist(p, before[i]!));
        // Written as a negation so that a position that is not a number counts as out too.
        if (!(p.x >= 0.6 && p.x <= 49.4 && p.y >= 0.6 && p.y <= 31.4)) out++;
        // Renewed each time, so `farthest` is the longest move in a single step, pushes by other
        // bodies included.
        before[i] = { x: p.x, y: p.y };
      });
    });
  }
  expect(out).toBe(0);
  expect(farthest).toBeLessThan(0.3);
});

/**
 * A function declaration, so the table further up can already call it.
 */
function tackling(): PlayerRecord['action'] {
  return {
    ...{ id: '', kind: 'tackle', elapsed: 0, duration: 1, contact: 0.1, contacted: true },
    ...{ style: 'standing', side: 1, opponent: '', approachSpeed: 0, targetX: 0, targetY: 0 },
  };
}
