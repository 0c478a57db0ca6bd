import { expect, test } from 'vitest';
import type { CeremonyMoment } from '#broadcast';
import type { ViewPlayer } from '#engine';
import { PRESIDENT } from '../../assetContract.ts';
import type { DrawnView } from '../drawnView.ts';
import { ceremonyScene } from './scene.ts';

/** A president at his run-up, at the goal that his side attacks. */
const sceneAt = (dir: 1 | -1, time: number) => {
  const taker = { id: 'P', team: 0, x: 25 + 13.7 * dir, y: 15.5 } as ViewPlayer;
  const view = {
    dir: [dir, -dir],
    ball: { x: 25 + 16 * dir, y: 16 },
    setPiece: { taker: 'P' },
    players: [taker],
  } as unknown as DrawnView;
  const { shot, view: shown } = ceremonyScene(view, { kind: 'president', time } as CeremonyMoment)!;
  return { shot, ...shown.players[0]! };
};

test.each([1, -1] as const)('he stands where the match has him when his walk ends (%d)', (dir) => {
  const times = [PRESIDENT.cut, 8, PRESIDENT.stop, PRESIDENT.length];
  const way = times.map((time) => sceneAt(dir, time));
  const left = way.map(({ x, y }) => Math.hypot(x - 25 - 13.7 * dir, y - 15.5));
  expect(left.map(Math.round)).toEqual([7, 4, 0, 0]);
  for (const { fx, shot } of way.slice(2)) {
    expect(Math.sign(fx)).toBe(dir);
    // The camera looks over his shoulder.
    expect(Math.sign(shot.target.x - shot.eye.x)).toBe(dir);
  }
});
