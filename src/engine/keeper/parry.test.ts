import { expect, test } from 'vitest';
import { flightPath } from '../ball/flight.ts';
import { stage } from '../play/stage.fixture.ts';
import { FIELD, PARAMS } from '../state/index.ts';
import { parry } from './parry.ts';

const { CY, W, GOAL_W } = FIELD;

/** Where the ball is when it leaves the pitch, or 1.5 s after a keeper has turned a shot away. */
function parried(depth: number, aside: number, z: number, offCentre = 0) {
  const y = CY + offCentre;
  const keeper = { team: 1, keeper: true, x: W - depth, y } as const;
  const { m, men } = stage({ x: W - depth - 0.3, y: y + aside, z, vx: 26, shot: true }, keeper);
  parry(m, men[0]!, 26);
  const path = flightPath(m.ball, 1 / 60);
  let i = 0;
  while (i < 90 && path.at(i).out <= 0) i++;
  return { ...path.at(i) };
}

test('nothing that a keeper turns away ends in his own goal', () => {
  for (const depth of [0.3, 1, 2.5, 5]) {
    for (const offCentre of [-2.6, -1, 0, 1, 2.6]) {
      for (const aside of [-1.6, -0.9, -0.2, 0.2, 0.9, 1.6]) {
        for (const z of [0.2, 1, 1.9]) {
          const { x, y, z: height } = parried(depth, aside, z, offCentre);
          const inMouth = Math.abs(y - CY) < GOAL_W / 2 && height < PARAMS.BAR_Z;
          expect(x >= W && inMouth, `${[depth, offCentre, aside, z]}`).toBe(false);
        }
      }
    }
  }
});

test.each<[string, Parameters<typeof parried>, 'behind' | 'aside']>([
  ['a high ball near his line goes over the bar', [1, 0.3, 1.9], 'behind'],
  ['a high ball far out goes aside', [5, 0.8, 1.9], 'aside'],
  ['what his fingertips reach goes round the near post', [3, 1.4, 0.5, 1.5], 'behind'],
  ['what he has before him goes aside', [3, 0.3, 0.5], 'aside'],
])('%s', (_, shot, to) => {
  const end = parried(...shot);
  expect(end.x > W ? 'behind' : 'aside').toBe(to);
  // Never back to whoever stands before the goal.
  if (to === 'aside') expect(Math.abs(end.y - CY)).toBeGreaterThan(GOAL_W / 2);
});
