import { expect, test } from 'vitest';
import { stage } from '../play/stage.fixture.ts';
import { length, PARAMS } from '../state/index.ts';
import { runStep, runTime } from './running.ts';

const DT = PARAMS.STEP;

test.each([
  [10, 0, 6.75],
  [1, 0, 6.75],
  [20, 5, 8],
  [4, 9, 6],
  [0, 3, 6],
  [-2, 3, 6],
])('%d m from %d m/s up to %d m/s take as long as they are run', (d, u, top) => {
  const acc = 4.92;
  const h = 1e-4;
  let run = 0;
  let time = 0;
  for (let v = Math.min(u, top); run < d; v = Math.min(top, v + acc * h)) {
    run += v * h;
    time += h;
  }
  expect(runTime(d, u, top, acc)).toBeCloseTo(time, 2);
});

test('an athlete reaches the speed he wants, and no more', () => {
  const { m, men } = stage({}, {});
  const p = men[0]!;
  let last = 0;
  for (let t = 0; t < 3; t += DT) {
    runStep(m, p, 0, 7, DT);
    expect(p.vx).toBeCloseTo(0);
    expect(p.vy).toBeGreaterThanOrEqual(last);
    last = p.vy;
  }
  expect(p.vy).toBe(7);
  for (let t = 0; t < 1; t += DT) runStep(m, p, 0, 0, DT);
  expect(length(p.vx, p.vy)).toBe(0);
});

test('nobody turns on the spot at speed: he slows down and takes a curve', () => {
  const { m, men } = stage({}, { vx: 8 });
  const p = men[0]!;
  runStep(m, p, -8, 0, DT);
  expect(Math.abs(Math.atan2(p.vy, p.vx))).toBeCloseTo((PARAMS.KIN_LAT / 8) * DT);
  expect(length(p.vx, p.vy)).toBeCloseTo(8 - PARAMS.KIN_DEC * DT);

  let seconds = 0;
  for (; p.vx > -7.9 && seconds < 5; seconds += DT) runStep(m, p, -8, 0, DT);
  expect(seconds).toBeGreaterThan(0.8);
  expect(seconds).toBeLessThan(3);
});

test('a half turn goes the same way after the state was stored and read back', () => {
  const run = (vy: number) => {
    const { m, men } = stage({}, { vx: 6, vy });
    runStep(m, men[0]!, -6, 0, DT);
    return men[0]!.vy;
  };
  expect(run(-0)).toBe(run(0));
});
