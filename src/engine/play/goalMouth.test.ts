import { expect, test } from 'vitest';
import { aberturaDaMeta, valorDaChance } from './goalMouth.ts';
import { type Spots, scene } from './testScene.ts';

const from = (x: number, y: number, opponents: Spots = {}) => {
  const m = scene({ 'AZU-7': [x, y], ...opponents });
  const draws = m.rng.calls;
  const opening = aberturaDaMeta(m, 0, x, y, 'AZU-7');
  expect(m.rng.calls).toBe(draws);
  return opening;
};

test('an empty goal lies open; only its angle closes it', () => {
  const near = from(42, 16);
  expect(near).toMatchObject({ meta: 50, distancia: 8, fracao: 1, livre: true });
  expect(near.largura).toBeCloseTo(5.3);
  expect(near.alvoY).toBeCloseTo(16);
  expect(near.angulo).toBeCloseTo((2 * Math.atan(2.65 / 8) * 180) / Math.PI);
  expect(from(38, 16).livre).toBe(false);
  expect(from(50, 16).angulo).toBeCloseTo(180);
});

test.each<[string, Spots, fracao: number]>([
  ['a mate', { 'AZU-6': [45, 16] }, 1],
  ['an opponent level with the shooter', { 'RUB-3': [42, 16.5] }, 1],
  ['one behind him', { 'RUB-3': [41, 16] }, 1],
  ['one right in front of him', { 'RUB-3': [43, 16] }, 0],
  ['one near a post', { 'RUB-3': [49, 18.5] }, 21 / 25],
  ['a keeper passed, but within reach of the ball', { 'RUB-1': [41.4, 16] }, 0],
  ['a keeper passed for good', { 'RUB-1': [40, 16] }, 1],
])('%s leaves its share of the goal open', (_, opponents, fracao) => {
  expect(from(42, 16, opponents).fracao).toBeCloseTo(fracao);
});

test('of two gaps alike the aim is the first', () => {
  expect(from(42, 16, { 'RUB-3': [48, 16] }).alvoY).toBeLessThan(16);
});

test('a chance is worth its angle, and less from afar', () => {
  const m = scene({ 'AZU-7': [45.5, 16] });
  const worth = (x: number) => valorDaChance(m, 0, x, 16, null);
  const angle = (x: number) => aberturaDaMeta(m, 0, x, 16, null).angulo;
  expect(worth(45.5)).toBeCloseTo(angle(45.5));
  expect(worth(40)).toBeCloseTo(angle(40) / 2.2);
});
