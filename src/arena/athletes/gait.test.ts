import { expect, test } from 'vitest';
import { GAITS } from '../assetContract.ts';
import type { GaitTable } from './actor.ts';
import { GAIT_ORDER, gaitWeights } from './gait.ts';

const table = Object.fromEntries(
  Object.entries(GAITS).map(([name, entry]) => [name, { ...entry, start: 0 }]),
) as GaitTable;

test('a speed takes one pure cycle, and two only in the middle between them', () => {
  const { Walk, Jog } = GAITS;
  const between = (share: number) => Walk.speed + share * (Jog.speed - Walk.speed);
  expect(gaitWeights(table, Walk.speed)).toMatchObject({ Walk: 1, stride: Walk.stride });
  expect(gaitWeights(table, between(0.3))).toMatchObject({ Walk: 1, Jog: 0 });
  const half = gaitWeights(table, between(0.5));
  expect(half.Walk).toBeCloseTo(0.5);
  expect(half.stride).toBeCloseTo((Walk.stride + Jog.stride) / 2);
  expect(gaitWeights(table, between(0.7))).toMatchObject({ Walk: 0, Jog: 1 });
  expect(gaitWeights(table, 12)).toMatchObject({ Sprint: 1 });
  for (let speed = 0; speed < 10; speed += 0.1) {
    const weights = gaitWeights(table, speed);
    const sum = GAIT_ORDER.reduce((all, name) => all + weights[name], weights.Idle);
    expect(sum).toBeCloseTo(1);
  }
});
