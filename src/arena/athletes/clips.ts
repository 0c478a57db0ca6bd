import type { AnimationClip, KeyframeTrack } from 'three';
import { GAITS, type GestureName, GOAL_GESTURES, LOOPS } from '../assetContract.ts';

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

/** Gestures that are made for one side. */
const ONE_SIDED: readonly GestureName[] = [
  'Shoot',
  'Pass',
  'Tackle',
  'SlideTackle',
  'ShoulderCharge',
  'Cut',
  'Feint',
  'StepOver',
  'KeeperDive',
  'KeeperDiveLow',
  'KeeperDiveHigh',
  'KeeperGetUp',
];

/** A gesture for the other side is called like it, with this behind. */
export const MIRRORED = 'Mirrored';

const PAIRED = /[LR](?=\.)/;
/** What turns round in the mirror of a body that is alike on both sides: of x, y, z and w, or of a place. */
const TURN = [1, -1, -1, 1];
const PLACE = [-1, 1, 1];

function mirrorTrack(track: KeyframeTrack): void {
  track.name = track.name.replace(PAIRED, (side) => (side === 'L' ? 'R' : 'L'));
  const signs = track.name.endsWith('.position') ? PLACE : TURN;
  track.values = track.values.map((value, i) => value * signs[i % signs.length]!);
}

function vary(clip: AnimationClip, variant: string): AnimationClip {
  const made = clip.clone();
  made.name += variant;
  return made;
}

/**
 * The model's clips, those of the stride gestures that leave the legs to the steps, and those of the
 * one-sided gestures for the other side.
 */
export function withVariants(clips: readonly AnimationClip[]): AnimationClip[] {
  return clips.flatMap((clip) => {
    const made = [clip];
    if (STRIDE_GESTURES.includes(clip.name)) {
      const upper = vary(clip, UPPER);
      upper.tracks = upper.tracks.filter(({ name }) => !LEGS.test(name));
      made.push(upper);
    }
    if (!(ONE_SIDED as readonly string[]).includes(clip.name)) return made;
    const others = made.map((one) => vary(one, MIRRORED));
    for (const { tracks } of others) tracks.forEach(mirrorTrack);
    return [...made, ...others];
  });
}
