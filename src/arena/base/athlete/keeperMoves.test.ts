/*
 * Plays a keeper's way up from the ground, frame by frame, for three directions of falling, with
 * and without the ball. It checks that he starts low and ends upright, that his head never jumps,
 * and that his lowest joint stays near the ground.
 */
import { Group, Vector3 } from 'three';
import { expect, test } from 'vitest';
import { PARAMS, type ViewPlayer } from '#engine';
import { walk } from './gait.ts';
import { type Fall, keep } from './keeperMoves.ts';
import { relaxed, strike } from './posture.ts';
import { makeJoints } from './skeleton.ts';

const STANDING = { phase: 0, speed: 0, ahead: 1, aside: 0, surge: 0, sway: 0 };

/** Heights of a keeper's head and of his lowest joint, sixty times a second until he is up. */
function gettingUp(fall: Fall, holding: boolean) {
  const joints = makeJoints();
  const body = new Group().add(joints.at('hips'));
  const posture = relaxed();
  const frames = [];
  for (let down = PARAMS.GK_DOWN; down > 0; down -= 1 / 60) {
    // Has to run before `keep` in each frame, because getting up reads the walking height as its
    // goal and then overwrites it.
    walk(posture, STANDING);
    keep(posture, { down, holding, gkMove: null } as ViewPlayer, fall, true);
    strike(posture, joints);
    body.updateMatrixWorld(true);
    const heights = joints.all.map((joint) => joint.getWorldPosition(new Vector3()).y);
    frames.push({
      head: heights[joints.all.indexOf(joints.at('head'))]!,
      low: Math.min(...heights),
    });
  }
  return frames;
}

test.each<[string, Fall]>([
  ['to his left', { ahead: 0, aside: 1 }],
  ['forwards', { ahead: 1, aside: 0 }],
  ['backwards and to his right', { ahead: -0.6, aside: -0.8 }],
])('a keeper who fell %s gets up without a jump', (_, fall) => {
  for (const holding of [false, true]) {
    const frames = gettingUp(fall, holding);
    expect(frames[0]!.head).toBeLessThan(0.6);
    expect(frames.at(-1)!.head).toBeGreaterThan(1.5);
    for (const [i, { head, low }] of frames.entries()) {
      // Six frames are a tenth of a second, so the head may move at most 0.4 m in that time; the
      // first frames compare with frame 0.
      const tenthAgo = frames[Math.max(0, i - 6)]!.head;
      expect(Math.abs(head - tenthAgo)).toBeLessThan(0.4);
      expect(low).toBeGreaterThan(-0.06);
      expect(low).toBeLessThan(0.2);
    }
  }
});
