import type { FINGERS, PHALANGES } from '../assetContract.ts';

type Finger = (typeof FINGERS)[number];
type Phalanx = (typeof PHALANGES)[number];

const PHALANX_GAIN = [0.95, 1.25, 0.75];
const FINGER_GAIN = { Index: 0.85, Middle: 1, Ring: 1.08, Pinky: 1.15, Thumb: 0.6 };
const THUMB_GAIN = [0.35, 0.7, 0.6];

/** How far a phalanx bends when its hand curls by one radian. */
export const curlGain = (finger: Finger, phalanx: Phalanx): number =>
  FINGER_GAIN[finger] * (finger === 'Thumb' ? THUMB_GAIN : PHALANX_GAIN)[phalanx - 1]!;
