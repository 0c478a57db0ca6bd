import type { AnimationClip } from 'three';
import { GAITS, GOAL_GESTURES, LOOPS } from '../assetContract.ts';

/** Clips that go round and round; the others play once. */
export const LOOPED = [...Object.keys(GAITS), ...Object.keys(LOOPS)] as (
  | keyof typeof GAITS
  | keyof typeof LOOPS
)[];

/** Gestures that a runner makes without losing his step. */
export const STRIDE_GESTURES: readonly string[] = [
  'Cut',
  'Feint',
  'StepOver',
  'ShoulderCharge',
  'Evade',
  'Stumble',
  'ChestControl',
  ...GOAL_GESTURES,
];
/** Those of them that have the whole body when he stands. */
export const WHOLE: readonly string[] = ['ChestControl', ...GOAL_GESTURES];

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
