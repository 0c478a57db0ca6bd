import { Object3D, Vector3 } from 'three';
import { expect, test } from 'vitest';
import type { MatchView } from '#engine';
import { BallSquash } from './ballSquash.ts';

/** How much of its height the ball has lost in the first frame after it fell so fast, in m/s. */
function squashed(fall: number, now: { z?: number; owner?: string } = {}): number {
  const squash = new BallSquash();
  const root = new Object3D();
  const show = (ball: object) =>
    squash.update(root, new Vector3(3, 0.2, 4), { ball } as Pick<MatchView, 'ball'>, 0.01);
  show({ vz: -fall, z: 0.1, owner: null });
  show({ vz: 5, z: 0, owner: null, ...now });
  return 1 - root.scale.y;
}

test.each([
  ['a hard bounce', squashed(8), 0.112],
  ['a harder one', squashed(12), 0.16],
  ['a soft one', squashed(2), 0],
  ['in the air', squashed(8, { z: 1 }), 0],
  ['at somebody’s feet', squashed(8, { owner: 'A' }), 0],
])('%s', (_, lost, expected) => expect(lost).toBeCloseTo(expected, 5));

test('a squashed ball stays on the ground and is soon round again', () => {
  const squash = new BallSquash();
  const root = new Object3D();
  const place = new Vector3(3, 0.2, 4);
  const show = (vz: number) =>
    squash.update(root, place, { ball: { vz, z: 0, owner: null } } as never, 0.05);
  show(-8);
  show(5);
  root.updateMatrixWorld();
  const bottom = new Vector3(3, 0.06, 4).applyMatrix4(root.matrixWorld);
  expect(bottom.distanceTo(new Vector3(3, 0.06, 4))).toBeLessThan(1e-9);
  show(5);
  show(5);
  expect(root.scale.y).toBe(1);
});
