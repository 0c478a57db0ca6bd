import { clamp } from '#common';
import { type Action, type Gesture, gestureOf } from './gestures.ts';
import { blend, type Posture, stance } from './posture.ts';

/** Where an action stands, from 0 to 2, with its contact at 1. */
function beatOf({ elapsed, contact, duration }: Action): number {
  if (elapsed < contact) return elapsed / contact;
  return 1 + clamp((elapsed - contact) / Math.max(0.01, duration - contact), 0, 1);
}

/** Takes up the posture of a gesture at a beat. */
export function play(of: Posture, keys: Gesture, beat: number, left: boolean): void {
  let next = 1;
  while (next < keys.length - 1 && keys[next]!.beat < beat) next++;
  const from = keys[next - 1]!;
  const to = keys[next]!;
  const share = clamp((beat - from.beat) / (to.beat - from.beat), 0, 1);
  blend(of, left ? from.left : from.right, 1);
  blend(of, left ? to.left : to.right, share * share * (3 - 2 * share));
}

/** What an outfielder does with his body now; `left` for the leg on his left. */
export function act(of: Posture, action: Action, left: boolean): void {
  play(of, gestureOf(action), beatOf(action), left);
}

const SITTING = stance({
  height: 0.62,
  bend: 0.12,
  look: 0,
  legs: [1.4, 0.12, 1.45, 1.4, 0.12, 1.45],
  arms: [0.45, 0.05, 0.6, 0.45, 0.05, 0.6],
});

export const sit = (of: Posture): void => blend(of, SITTING, 1);

const CHEER = stance({ bend: -0.12, nod: -0.3, arms: [2.5, 0.45, 0.35, 2.5, 0.45, 0.35] });
/** Arms up after a goal. */
export const cheer = (of: Posture): void => blend(of, CHEER, 1);
