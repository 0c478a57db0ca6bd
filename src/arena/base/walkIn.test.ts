/*
 * Checks that a walk advances by the dt handed to each follow call, and that it is dropped as soon
 * as a view no longer qualifies.
 */
import { expect, test } from 'vitest';
import type { DrawnView } from './baseCamera.ts';
import { WalkIn } from './walkIn.ts';

/** A president at the penalty that he is about to take. */
const view = (fields: object = {}): DrawnView =>
  ({
    stage: 'setpiece-ready',
    setPiece: { purpose: 'president', taker: 'president' },
    players: [
      { id: 'keeper', x: 50, y: 16 },
      { id: 'president', x: 39, y: 15 },
    ],
    ...fields,
  }) as unknown as DrawnView;

test('a president takes 5.2 s from the centre spot to his penalty, the keeper none', () => {
  const walkIn = new WalkIn();
  // One WalkIn adds these up to 0, 2.6 and 5.2 s. Half the time eases to 0.5, so x is 25 + 14 ×
  // 0.5 = 32 and y is 15.5.
  const places = [0, 2.6, 2.6].map((dt) => {
    const [keeper, president] = walkIn.follow(view(), dt).players;
    expect(keeper).toMatchObject({ x: 50, y: 16 });
    return [president!.x, president!.y, walkIn.underWay];
  });
  expect(places).toEqual([
    [25, 16, true],
    [32, 15.5, true],
    [39, 15, false],
  ]);
});

test.each([
  ['a replay', { replay: true }],
  ['the kick itself', { stage: 'setpiece-live' }],
  ['an athlete’s penalty', { setPiece: { purpose: 'card-penalty', taker: 'president' } }],
])('nobody walks in %s', (_, fields) => {
  const walkIn = new WalkIn();
  const shown = view(fields);
  // A second of walking first, so that the next call has a walk to break off. toBe then demands
  // the very view passed in, not an equal copy.
  walkIn.follow(view(), 1);
  expect(walkIn.follow(shown, 0.1)).toBe(shown);
  expect(walkIn.underWay).toBe(false);
});
