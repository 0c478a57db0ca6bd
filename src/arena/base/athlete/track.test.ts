import { Vector3 } from 'three';
import { expect, test } from 'vitest';
import { medirPasso, newTrack, virar } from './track.ts';

const FRAME = 1 / 60;

/** A figure that has run along X at 6 m/s for a second. */
function runner() {
  const track = newTrack();
  const place = new Vector3();
  for (let i = 0; i < 60; i++) {
    medirPasso(track, place, FRAME);
    virar(track, Math.PI / 2, FRAME);
    place.x += 6 * FRAME;
  }
  return { track, place };
}

test('the speed is that of the drawn way, also when frames repeat', () => {
  const { track, place } = runner();
  expect(track.vTela).toBeCloseTo(6, 1);
  // A replay at half the frames: every place is drawn twice.
  for (let i = 0; i < 60; i++) {
    if (i % 2 === 0) place.x += 6 * FRAME * 2;
    medirPasso(track, place, FRAME);
  }
  expect(track.vTela).toBeCloseTo(6, 0);
});

test.each([
  [1.4, false],
  [1.6, true],
])('a leap of %f m starts afresh: %s', (leap, fresh) => {
  const { track, place } = runner();
  place.x += leap;
  medirPasso(track, place, FRAME);
  virar(track, -Math.PI / 2, FRAME);
  expect(track.saltou).toBe(fresh);
  expect(track.vTela === 0).toBe(fresh);
  expect(track.yaw === -Math.PI / 2).toBe(fresh);
});

test('a figure turns the short way round and stands still in a pause', () => {
  const { track, place } = runner();
  virar(track, Math.PI - 0.1, 1);
  virar(track, -Math.PI + 0.1, FRAME);
  expect(track.giro).toBeCloseTo(0.2, 2);
  const before = structuredClone(track);
  medirPasso(track, place, 0);
  virar(track, 0, 0);
  expect(track).toEqual(before);
});
