/*
 * Checks that walking does not look like skating. A figure is moved over the ground at a fixed
 * speed while `walk` and `strike` pose it, and the lower foot's horizontal movement per step is
 * compared with that speed. The phase advances by distance over stride length, just as `moveTo`
 * does it.
 */
import { Group, Vector3 } from 'three';
import { expect, test } from 'vitest';
import { strideLength, walk } from './gait.ts';
import { relaxed, strike } from './posture.ts';
import { ANKLE, makeJoints } from './skeleton.ts';

const STEP = 1 / 120;

/**
 * Moves a figure for two seconds and measures how fast a foot on the ground slides: the median share
 * of the figure's own speed.
 */
function sliding(speed: number, ahead: number, aside: number): number {
  const joints = makeJoints();
  const root = new Group().add(joints.at('hips'));
  const posture = relaxed();
  const feet = [joints.at('foot', 0), joints.at('foot', 1)];
  const last = feet.map(() => new Vector3());
  const slides: number[] = [];
  let phase = 0;
  for (let time = 0; time < 2; time += STEP) {
    root.position.z += speed * ahead * STEP;
    root.position.x += speed * aside * STEP;
    phase += (2 * Math.PI * speed * STEP) / strideLength(speed);
    walk(posture, { phase, speed, ahead, aside, surge: 0, sway: 0 });
    strike(posture, joints);
    root.updateMatrixWorld(true);
    const places = feet.map((foot) => foot.getWorldPosition(new Vector3()));
    const low = places[0]!.y < places[1]!.y ? 0 : 1;
    const moved = places[low]!.clone().sub(last[low]!).setY(0).length();
    // The first step has no earlier place to compare with, and a foot higher than 2 cm above its
    // standing height carries nothing. At 1.4 m/s the body moves 11.7 mm a step, so the 0.15 limit
    // allows 1.75 mm.
    if (time > 0 && places[low]!.y < ANKLE + 0.02) slides.push(moved / STEP / speed);
    for (const [i, place] of places.entries()) last[i]!.copy(place);
  }
  expect(slides.length).toBeGreaterThan(40);
  return slides.sort((a, b) => a - b)[Math.floor(slides.length / 2)]!;
}

test.each([
  ['walking', 1.4, 1, 0],
  ['jogging', 3.5, 1, 0],
  ['sprinting', 8, 1, 0],
  ['running backwards', 2.5, -1, 0],
  ['stepping aside', 1.8, 0, 1],
])('%s, the foot that carries the body stands on the ground', (_, speed, ahead, aside) => {
  expect(sliding(speed, ahead, aside)).toBeLessThan(0.15);
});
