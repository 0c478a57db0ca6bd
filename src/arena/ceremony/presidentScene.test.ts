/*
 * Samples the president's scene at four times, for both directions of attack, to check how far he
 * still has to go and which way he and the camera look.
 */
import { expect, test } from 'vitest';
import type { MatchView, ViewPlayer } from '#engine';
import { PRES, presidentScene } from './presidentScene.ts';

/** A president at his run-up, at the goal that his side attacks. */
const sceneAt = (dir: 1 | -1, seconds: number) => {
  const taker = { team: 0, x: 25 + 13.7 * dir, y: 15.5 } as ViewPlayer;
  const view = { dir: [dir, -dir], ball: { x: 25 + 16 * dir, y: 16 } } as unknown as MatchView;
  return presidentScene(view, taker, seconds);
};

test.each([1, -1] as const)('he stands where the match has him when his walk ends (%d)', (dir) => {
  const way = [PRES.cut, 8, PRES.stop, PRES.end].map((t) => sceneAt(dir, t));
  // At 8 s he has 7 × (1 − 2.37 / 5.15) ≈ 3.8 m left, which rounds to 4. From PRES.stop on the
  // rest is held at 0.
  const left = way.map(({ x, y }) => Math.hypot(x - 25 - 13.7 * dir, y - 15.5));
  expect(left.map(Math.round)).toEqual([7, 4, 0, 0]);
  // Just the last two times. Between PRES.reverse and PRES.back the camera looks from the goal,
  // the other way.
  for (const { fx, shot } of way.slice(2)) {
    expect(Math.sign(fx)).toBe(dir);
    // The camera looks over his shoulder.
    expect(Math.sign(shot.target.x - shot.eye.x)).toBe(dir);
  }
});
