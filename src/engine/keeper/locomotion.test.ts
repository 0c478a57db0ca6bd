import { expect, test } from 'vitest';
import { stage } from '../play/stage.fixture.ts';
import type { BallState, PlayerRecord } from '../state/index.ts';
import { gkLocomotion, turnKeeper } from './locomotion.ts';

/** The keeper of the goal at x = 50 looks at a ball in front of him. */
function facing(ball: Partial<BallState> = {}, role: Partial<PlayerRecord> = {}) {
  const { m, men } = stage(
    { x: 30, y: 16, ...ball },
    { team: 1, keeper: true, x: 46, y: 16, fx: -1, ...role },
  );
  return { m, keeper: men[0]! };
}

test.each([
  ['forward', -5, 0, 5, 'GK_RUSH'],
  ['to the side', 0, 5, 3.8, 'GK_SHUFFLE_LEFT'],
  ['diagonally back', 3.5, 3.5, 3.5, 'GK_DIAGONAL_RETREAT'],
  ['backwards', 5, 0, 3, 'GK_BACKPEDAL'],
])('%s he goes at a speed of its own', (_, vx, vy, speed, state) => {
  const { m, keeper } = facing();
  const gait = gkLocomotion(m, keeper, vx, vy);
  expect(Math.hypot(gait.vx, gait.vy)).toBeCloseTo(speed, 1);
  expect(gait.state).toBe(state);
});

test('he sprints after a ball that has passed him, and turns round for one behind his back', () => {
  const past = facing({ x: 47, y: 13, vx: 3 });
  expect(gkLocomotion(past.m, past.keeper, 5, 0)).toEqual({
    vx: 5,
    vy: 0,
    state: 'GK_RECOVER_RUN',
  });
  const behind = facing({ x: 47, y: 13 });
  expect(gkLocomotion(behind.m, behind.keeper, 2, 0)).toEqual({
    vx: 0.7,
    vy: 0,
    state: 'GK_PIVOT',
  });
});

test.each([
  ['a ball at his side', {}, 7],
  ['a ball behind him', { x: 48, y: 16.5 }, 14],
  ['a shot', { x: 40, y: 10, vx: 15, vy: 15, shot: true }, 22],
])('he turns to %s at most so fast', (_, ball, rate) => {
  const { m, keeper } = facing({ x: 46, y: 12, ...ball });
  const before = Math.atan2(keeper.fy, keeper.fx);
  turnKeeper(m, keeper, 0.01);
  const turned = Math.atan2(keeper.fy, keeper.fx) - before;
  expect(Math.abs(Math.atan2(Math.sin(turned), Math.cos(turned)))).toBeCloseTo(rate * 0.01, 6);
});
