import { expect, test } from 'vitest';
import { rivalKeeper, steered } from '../play/branch.fixture.ts';
import { stage } from '../play/stage.fixture.ts';
import { keeperBranch } from './keeper.ts';

test.each([
  ['leaves a loose ball to an attacker who is there as soon', false, 5, false],
  ['goes for it when he is clearly first', false, 7, true],
  ['keeps going for it once he is on his way', true, 5, true],
])('he %s', (_, sweeping, attacker, goes) => {
  const { m, men } = stage(
    { x: 44, y: 16 },
    { ...rivalKeeper(49, 16), sweeping },
    { x: 44 - attacker, y: 16 },
  );
  m.ball.last = men[1]!.id;
  steered(m, men[0]!, keeperBranch);
  expect(men[0]!.sweeping).toBe(goes);
});

test.each([
  ['lets it run out after an opponent', 0, 'LET_GO'],
  ['fetches it after a mate, who would give a corner', 1, 'SWEEP'],
])('when the ball rolls wide of his post he %s', (_, last, state) => {
  const { m, men } = stage({ x: 44, y: 21, vx: 6, vy: 1 }, rivalKeeper(49, 17), { x: 20, y: 16 });
  m.ball.last = men[1 - last]!.id;
  steered(m, men[0]!, keeperBranch);
  expect(men[0]!.gkState).toBe(state);
});
