import { expect, test } from 'vitest';
import { carried, type Role, rival, rivalKeeper } from './branch.fixture.ts';
import { aberturaDaMeta, valorDaChance } from './goalMouth.ts';

const from = (x: number, y: number, ...others: Role[]) => {
  const { m, carrier } = carried({ x, y }, ...others);
  const draws = m.rng.calls;
  const opening = aberturaDaMeta(m, 0, x, y, carrier.id);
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

test.each<[string, Role, fracao: number]>([
  ['a mate', { x: 45, y: 16 }, 1],
  ['an opponent level with the shooter', rival(42, 16.5), 1],
  ['one behind him', rival(41, 16), 1],
  ['one right in front of him', rival(43, 16), 0],
  ['one near a post', rival(49, 18.5), 21 / 25],
  ['a keeper passed, but within reach of the ball', rivalKeeper(41.4, 16), 0],
  ['a keeper passed for good', rivalKeeper(40, 16), 1],
])('%s leaves its share of the goal open', (_, other, fracao) => {
  expect(from(42, 16, other).fracao).toBeCloseTo(fracao);
});

test('of two gaps alike the aim is the first', () => {
  expect(from(42, 16, rival(48, 16)).alvoY).toBeLessThan(16);
});

test('a chance is worth its angle, and less from afar', () => {
  const { m } = carried({ x: 45.5, y: 16 });
  const worth = (x: number) => valorDaChance(m, 0, x, 16, null);
  const angle = (x: number) => aberturaDaMeta(m, 0, x, 16, null).angulo;
  expect(worth(45.5)).toBeCloseTo(angle(45.5));
  expect(worth(40)).toBeCloseTo(angle(40) / 2.2);
});
