import { expect, test } from 'vitest';
import { dist, R } from '../state/index.ts';
import { keeperCover, runSpot, viewOfGoal, wallSize, wallSlots } from './freeKickWall.ts';

test.each([
  ['12 m straight in front', 38, 16, 3],
  ['15 m away at 45°', 39.4, 5.4, 1],
  ['17 m straight in front', 33, 16, 2],
  ['21 m away', 29, 16, 1],
  ['25 m away', 25, 16, 0],
  ['10 m away at 70°', 46.6, 25.4, 0],
])('the wall for a free kick %s', (_, x, y, men) => {
  expect(wallSize(viewOfGoal(x, y, R))).toBe(men);
});

test('the wall covers the near post and the keeper the rest', () => {
  const view = viewOfGoal(38, 16, R);
  expect(view).toMatchObject({ dist: 12, ang: 0, context: 'ataque', side: 1 });
  const slots = wallSlots(view, 3);
  expect(dist(slots[0]!, view.spot)).toBeCloseTo(5.3);
  // On the line to a point inside the post at y = 19.
  expect((slots[0]!.y - 16) / (slots[0]!.x - 38)).toBeCloseTo(2.1 / 12);
  expect(dist(slots[0]!, slots[2]!)).toBeCloseTo(1);
  expect(slots[2]!.y).toBeLessThan(slots[0]!.y);
  const { x, y, covers } = keeperCover(view, 3);
  expect([x, y]).toEqual([expect.closeTo(49.3), expect.closeTo(14.5)]);
  expect(covers).toEqual([13, expect.closeTo(15.3)]);
  expect(runSpot(view, true)).toEqual({ x: expect.closeTo(36.6), y: expect.closeTo(15.65) });
});

test('it is the same from the other side and towards the other goal', () => {
  const [slot] = wallSlots(viewOfGoal(33, 12, R), 1);
  const [mirrored] = wallSlots(viewOfGoal(17, 20, 0), 1);
  expect(mirrored).toEqual({ x: expect.closeTo(50 - slot!.x), y: expect.closeTo(32 - slot!.y) });
  expect(keeperCover(viewOfGoal(33, 12, R), 2).covers?.[1]).toBe(19);
});

test('nothing is planned beyond the lines', () => {
  const view = viewOfGoal(50, 31.8, R);
  expect(view.spot).toEqual({ x: 49, y: 31 });
  expect(runSpot(view, false).y).toBeLessThanOrEqual(31.4);
});
