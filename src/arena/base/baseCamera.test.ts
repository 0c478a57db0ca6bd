import { PerspectiveCamera, Vector3 } from 'three';
import { expect, test } from 'vitest';
import { type CameraMode, FOV, fogFor, frameView, type Shot } from './baseCamera.ts';
import type { DrawnView } from './drawnView.ts';

/** The parts of a view that the camera reads: the ball lies on the centre spot. */
const view = (fields: object = {}): DrawnView =>
  ({
    mode: 'watch',
    stage: 'live',
    phase: 'normal1',
    ball: { x: 25, y: 16, z: 0, vx: 0, vy: 0 },
    players: [],
    setPiece: null,
    ...fields,
  }) as unknown as DrawnView;

/** Where a point of the arena is in the picture: 1 is the edge. */
function onScreen({ eye, target }: Shot, aspect: number, x: number, y: number, z: number): Vector3 {
  const camera = new PerspectiveCamera(FOV, aspect, 0.1, 1000);
  camera.position.copy(eye);
  camera.lookAt(target.x, target.y, target.z);
  camera.updateMatrixWorld();
  return new Vector3(x, y, z).project(camera);
}

const WIDE = 16 / 9;

test('the broadcast camera stands 72.9 m away and sees the whole pitch', () => {
  const shot = frameView(view(), 'tv', WIDE, null, 0);
  expect(shot.distance).toBeCloseTo(72.9, 1);
  for (const x of [-25, 25]) {
    for (const z of [-16, 16]) {
      const corner = onScreen(shot, WIDE, x, 0, z);
      expect(Math.max(Math.abs(corner.x), Math.abs(corner.y))).toBeLessThan(0.9);
    }
  }
});

test.each<[CameraMode, number, object]>([
  ['action', 0.5, {}],
  ['action', 2.2, { ball: { x: 49, y: 1, z: 0, vx: 20, vy: 9 } }],
  ['tactical', 1, { ball: { x: 1, y: 31, z: 0, vx: 0, vy: 0 } }],
  ['tv', WIDE, { replay: {}, ball: { x: 48, y: 16, z: 1, vx: 25, vy: 0 } }],
])(
  'in %s at aspect %f the ball is in the picture, even before the aim has followed',
  (mode, aspect, fields) => {
    const now = view(fields);
    const shot = frameView(now, mode, aspect, { x: -20, y: 0, z: 10 }, 1 / 60);
    const ball = onScreen(shot, aspect, now.ball.x - 25, now.ball.z, now.ball.y - 16);
    expect(Math.max(Math.abs(ball.x), Math.abs(ball.y))).toBeLessThan(0.95);
  },
);

test('dice, set pieces and replays come closer in every mode', () => {
  const { distance } = frameView(view(), 'action', WIDE, null, 0);
  for (const mode of ['tv', 'action', 'tactical'] as const) {
    const penalty = { stage: 'setpiece-live', setPiece: { purpose: 'normal' } };
    const missed = { stage: 'setpiece-result' };
    for (const fields of [{ replay: {} }, { stage: 'dice-roll' }, penalty, missed]) {
      const shot = frameView(view(fields), mode, WIDE, null, 0);
      expect(shot.distance).toBeLessThan(0.8 * distance);
      expect(shot.eye.y / shot.distance).toBeLessThan(0.6);
    }
  }
});

test('an upright window is not lost in the fog', () => {
  expect(fogFor(60)).toEqual({ near: 70, far: 170 });
  const { distance } = frameView(view(), 'tv', 0.5, null, 0);
  expect(distance).toBeGreaterThan(170);
  expect(fogFor(distance).near).toBeGreaterThan(distance - 5);
});
