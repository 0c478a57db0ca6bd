/*
 * Plays actions on a bare skeleton, without a renderer, and checks how high its lowest joint is
 * over time. Each sample goes through the same chain: gait, then action, then the joints'
 * transforms, from which world heights are read.
 */
import { Group, Vector3 } from 'three';
import { expect, test } from 'vitest';
import { act } from './act.ts';
import { walk } from './gait.ts';
import type { Action } from './gestures.ts';
import { relaxed, strike } from './posture.ts';
import { makeJoints } from './skeleton.ts';

const STANDING = { phase: 0, speed: 0, ahead: 1, aside: 0, surge: 0, sway: 0 };

/** Height of the lowest joint all through an action of a second that meets the ball halfway. */
function lowest(action: Partial<Action>, left: boolean): number[] {
  const joints = makeJoints();
  const body = new Group().add(joints.at('hips'));
  const posture = relaxed();
  return Array.from({ length: 51 }, (_, i) => {
    walk(posture, STANDING);
    // The action is spread last so that a case can replace these defaults. With contact at 0.5,
    // sample 25 is the moment of contact.
    act(posture, { elapsed: i / 50, contact: 0.5, duration: 1, ...action } as Action, left);
    strike(posture, joints);
    body.updateMatrixWorld(true);
    return Math.min(...joints.all.map((j) => j.getWorldPosition(new Vector3()).y));
  });
}

const GROUNDED: Partial<Action>[] = [
  { kind: 'shoot' },
  { kind: 'pass' },
  { kind: 'tackle', style: 'standing' },
  { kind: 'tackle', style: 'poke' },
  { kind: 'tackle', style: 'shoulder' },
  { kind: 'tackle', style: 'slide' },
  { kind: 'block', style: 'leg' },
  { kind: 'block', style: 'slide' },
  { kind: 'stumble' },
];

test.each(GROUNDED)('$kind $style: nobody floats and nobody sinks in', (action) => {
  for (const left of [false, true]) {
    const heights = lowest(action, left);
    // The lowest and highest samples bound the whole run, so one bad moment fails the case.
    expect(Math.min(...heights)).toBeGreaterThan(0.02);
    expect(Math.max(...heights)).toBeLessThan(0.16);
  }
});

test('a header is won in the air and ends on the ground', () => {
  // Contact at 0 makes the first sample the contact itself, with no run-up.
  const heights = lowest({ kind: 'header', contact: 0 }, false);
  expect(heights[0]).toBeGreaterThan(0.3);
  expect(heights.at(-1)).toBeLessThan(0.16);
});
