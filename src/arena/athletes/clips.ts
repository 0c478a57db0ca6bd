import type { AnimationClip } from 'three';
import { GAITS, GOAL_GESTURES, LOOPS } from '../assetContract.ts';

/** Clips that go round and round; the others play once. */
export const LOOPED = [...Object.keys(GAITS), ...Object.keys(LOOPS)] as (
  | keyof typeof GAITS
  | keyof typeof LOOPS
)[];

/** Gestures that leave part of the body to the steps, also of somebody who hardly moves. */
export const LIGHT_GESTURES: readonly string[] = [
  'Cut',
  'Feint',
  'StepOver',
  'ShoulderCharge',
  'Evade',
  'Stumble',
];
/** Gestures that a runner makes without losing his step. */
export const STRIDE_GESTURES = [...LIGHT_GESTURES, 'ChestControl', ...GOAL_GESTURES];

/** A stride gesture above the legs only is called like the whole one, with this behind. */
export const UPPER = 'Upper';

const LEGS = /^(Thigh|Shin|Foot)|^Hips\.position/;

/** The model's clips, and of the stride gestures those that leave the legs to the steps. */
export function withUpperBodies(clips: readonly AnimationClip[]): AnimationClip[] {
  const made = [...clips];
  for (const clip of clips) {
    if (!STRIDE_GESTURES.includes(clip.name)) continue;
    const upper = clip.clone();
    upper.name = clip.name + UPPER;
    upper.tracks = upper.tracks.filter(({ name }) => !LEGS.test(name));
    made.push(upper);
  }
  return made;
}
