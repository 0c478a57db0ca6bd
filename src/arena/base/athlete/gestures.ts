import { clamp } from '#common';
import type { ViewPlayer } from '#engine';
import { type Angle, blend, mirrored, type Posture, posture } from './posture.ts';

/** A gesture of the right side: postures at beats 0 (begins), 1 (meets the ball) and 2 (is over). */
type Gesture = readonly { beat: number; right: Posture; left: Posture }[];

const gesture = (...keys: [beat: number, angles: Partial<Record<Angle, number>>][]): Gesture =>
  keys.map(([beat, angles]) => {
    const right = posture(angles);
    return { beat, right, left: mirrored(right) };
  });

const STRIKE = { height: 0, pitch: 0, side: 0, roll: 0, turn: 0 };
export const SHOOT = gesture(
  [
    0,
    {
      ...STRIKE,
      rightLeg: -0.7,
      rightKnee: 1.3,
      rightFoot: 0.5,
      leftLeg: 0.25,
      leftKnee: 0.35,
      bend: 0.05,
      twist: 0.35,
      leftArm: 0.7,
      leftWing: 1,
      leftElbow: 0.4,
      rightArm: -0.6,
      rightWing: 0.5,
      rightElbow: 0.5,
    },
  ],
  [
    0.5,
    {
      ...STRIKE,
      roll: 0.1,
      rightLeg: -0.55,
      rightKnee: 1.75,
      rightFoot: 0.7,
      leftLeg: 0.2,
      leftKnee: 0.4,
      bend: 0.1,
      twist: 0.3,
      leftArm: 0.8,
      leftWing: 1.1,
      leftElbow: 0.4,
      rightArm: -0.7,
      rightWing: 0.5,
      rightElbow: 0.4,
    },
  ],
  [
    1,
    {
      ...STRIKE,
      roll: 0.16,
      rightLeg: 0.5,
      rightKnee: 0.35,
      rightFoot: 0.7,
      leftLeg: 0.05,
      leftKnee: 0.3,
      bend: 0.22,
      twist: -0.1,
      leftArm: 0.2,
      leftWing: 1,
      leftElbow: 0.5,
      rightArm: -0.4,
      rightWing: 0.6,
      rightElbow: 0.4,
    },
  ],
  [
    1.4,
    {
      ...STRIKE,
      roll: 0.12,
      rightLeg: 1.45,
      rightKnee: 0.2,
      rightFoot: 0.6,
      leftLeg: -0.15,
      leftKnee: 0.12,
      bend: 0.25,
      twist: -0.45,
      leftArm: -0.5,
      leftWing: 0.7,
      leftElbow: 0.5,
      rightArm: 0.5,
      rightWing: 0.6,
      rightElbow: 0.5,
    },
  ],
  [
    2,
    {
      ...STRIKE,
      rightLeg: 0.5,
      rightKnee: 0.5,
      rightFoot: 0.1,
      leftLeg: 0,
      leftKnee: 0.15,
      bend: 0.1,
      twist: -0.1,
      leftArm: 0,
      leftWing: 0.3,
      leftElbow: 0.5,
      rightArm: 0,
      rightWing: 0.3,
      rightElbow: 0.5,
    },
  ],
);
const PASS = gesture(
  [
    0,
    {
      ...STRIKE,
      rightLeg: -0.45,
      rightOut: 0.25,
      rightKnee: 0.9,
      leftLeg: 0.15,
      leftKnee: 0.3,
      bend: 0.08,
      twist: 0.2,
      leftArm: 0.4,
      leftWing: 0.6,
      leftElbow: 0.6,
      rightArm: -0.4,
      rightWing: 0.4,
      rightElbow: 0.6,
    },
  ],
  [
    1,
    {
      ...STRIKE,
      rightLeg: 0.45,
      rightOut: 0.2,
      rightKnee: 0.3,
      leftLeg: 0.1,
      leftKnee: 0.3,
      bend: 0.15,
      twist: -0.05,
      leftArm: 0.1,
      leftWing: 0.6,
      leftElbow: 0.6,
      rightArm: -0.3,
      rightWing: 0.4,
      rightElbow: 0.6,
    },
  ],
  [
    1.4,
    {
      ...STRIKE,
      rightLeg: 0.95,
      rightOut: 0.1,
      rightKnee: 0.2,
      leftLeg: 0,
      leftKnee: 0.2,
      bend: 0.12,
      twist: -0.2,
      leftArm: -0.3,
      leftWing: 0.5,
      leftElbow: 0.6,
      rightArm: 0.3,
      rightWing: 0.4,
      rightElbow: 0.6,
    },
  ],
  [
    2,
    {
      ...STRIKE,
      rightLeg: 0.3,
      rightOut: 0.05,
      rightKnee: 0.35,
      leftLeg: 0,
      leftKnee: 0.15,
      bend: 0.08,
      twist: 0,
      leftArm: 0,
      leftWing: 0.25,
      leftElbow: 0.6,
      rightArm: 0,
      rightWing: 0.25,
      rightElbow: 0.6,
    },
  ],
);
const LUNGE = { height: 0, side: 0, turn: 0, roll: 0, twist: 0.15 };
const TACKLE = gesture(
  [
    0,
    {
      ...LUNGE,
      pitch: 0.1,
      bend: 0.25,
      rightLeg: 0.5,
      rightKnee: 0.7,
      leftLeg: 0.1,
      leftKnee: 0.6,
      leftArm: 0.2,
      leftWing: 0.9,
      leftElbow: 0.5,
      rightArm: 0.1,
      rightWing: 0.9,
      rightElbow: 0.5,
    },
  ],
  [
    1,
    {
      ...LUNGE,
      pitch: 0.1,
      bend: 0.3,
      rightLeg: 1.15,
      rightKnee: 0.25,
      leftLeg: -0.35,
      leftKnee: 0.75,
      leftArm: 0.5,
      leftWing: 1,
      leftElbow: 0.4,
      rightArm: -0.3,
      rightWing: 1,
      rightElbow: 0.4,
    },
  ],
  [
    2,
    {
      ...LUNGE,
      pitch: 0.05,
      bend: 0.12,
      rightLeg: 0.4,
      rightKnee: 0.5,
      leftLeg: 0,
      leftKnee: 0.4,
      leftArm: 0.1,
      leftWing: 0.4,
      leftElbow: 0.6,
      rightArm: 0.1,
      rightWing: 0.4,
      rightElbow: 0.6,
    },
  ],
);
const SHOULDER = gesture(
  [
    0,
    {
      height: 0.9,
      roll: -0.1,
      side: -0.12,
      bend: 0.15,
      rightArm: -0.1,
      rightWing: 0.25,
      rightElbow: 1.3,
      leftArm: 0.3,
      leftWing: 0.7,
      leftElbow: 0.7,
    },
  ],
  [
    1,
    {
      height: 0.9,
      roll: -0.28,
      side: -0.22,
      bend: 0.2,
      rightArm: -0.2,
      rightWing: 0.35,
      rightElbow: 1.5,
      leftArm: 0.4,
      leftWing: 1,
      leftElbow: 0.6,
    },
  ],
  [
    2,
    {
      height: 0.9,
      roll: 0,
      side: 0,
      bend: 0.1,
      rightArm: 0,
      rightWing: 0.25,
      rightElbow: 1.2,
      leftArm: 0,
      leftWing: 0.3,
      leftElbow: 1.2,
    },
  ],
);
/** On the hip, the upper leg stretched towards the ball, then up over the bent one. */
const SLIDE = gesture(
  [
    0,
    {
      height: 0,
      roll: 0,
      side: 0,
      turn: 0,
      twist: 0,
      pitch: -0.3,
      bend: 0.3,
      rightLeg: 0.6,
      rightOut: 0.1,
      rightKnee: 0.5,
      leftLeg: 0.4,
      leftOut: 0.1,
      leftKnee: 1,
      leftArm: -0.3,
      leftWing: 0.6,
      leftElbow: 0.4,
      rightArm: 0.3,
      rightWing: 0.7,
      rightElbow: 0.5,
    },
  ],
  [
    0.7,
    {
      height: 0,
      roll: 0.35,
      side: -0.1,
      turn: 0.3,
      twist: -0.2,
      pitch: -1.05,
      bend: 0.45,
      rightLeg: 0.45,
      rightOut: 0.05,
      rightKnee: 0.1,
      leftLeg: 0.45,
      leftOut: 0.35,
      leftKnee: 1.7,
      leftArm: -0.9,
      leftWing: 0.5,
      leftElbow: 0.3,
      rightArm: 0.6,
      rightWing: 1,
      rightElbow: 0.4,
    },
  ],
  [
    1.35,
    {
      height: 0,
      roll: 0.4,
      side: -0.1,
      turn: 0.3,
      twist: -0.2,
      pitch: -1.1,
      bend: 0.5,
      rightLeg: 0.42,
      rightOut: 0.05,
      rightKnee: 0.08,
      leftLeg: 0.4,
      leftOut: 0.35,
      leftKnee: 1.8,
      leftArm: -0.9,
      leftWing: 0.5,
      leftElbow: 0.3,
      rightArm: 0.5,
      rightWing: 0.9,
      rightElbow: 0.4,
    },
  ],
  [
    1.75,
    {
      height: 0,
      roll: 0,
      side: 0,
      turn: 0,
      twist: 0,
      pitch: 0.35,
      bend: 0.55,
      rightLeg: 1.6,
      rightOut: 0.1,
      rightKnee: 1.6,
      leftLeg: 0.5,
      leftOut: 0.1,
      leftKnee: 1.7,
      leftArm: 0.3,
      leftWing: 0.3,
      leftElbow: 0.4,
      rightArm: 0.4,
      rightWing: 0.3,
      rightElbow: 0.5,
    },
  ],
  [
    2,
    {
      height: 0,
      roll: 0,
      side: 0,
      turn: 0,
      twist: 0,
      pitch: 0.15,
      bend: 0.25,
      rightLeg: 0.7,
      rightOut: 0.05,
      rightKnee: 0.8,
      leftLeg: 0,
      leftOut: 0.05,
      leftKnee: 0.5,
      leftArm: 0.1,
      leftWing: 0.25,
      leftElbow: 0.8,
      rightArm: 0.1,
      rightWing: 0.25,
      rightElbow: 0.8,
    },
  ],
);
const BLOCK = gesture(
  [
    0,
    {
      ...LUNGE,
      pitch: 0,
      bend: 0.15,
      rightLeg: 0.3,
      rightOut: 0.3,
      rightKnee: 0.6,
      leftLeg: 0.2,
      leftOut: 0.1,
      leftKnee: 0.6,
      leftArm: -0.4,
      leftWing: 0.3,
      leftElbow: 0.9,
      rightArm: -0.4,
      rightWing: 0.3,
      rightElbow: 0.9,
    },
  ],
  [
    1,
    {
      ...LUNGE,
      pitch: 0,
      bend: 0.1,
      rightLeg: 0.5,
      rightOut: 0.95,
      rightKnee: 0.1,
      leftLeg: 0.4,
      leftOut: 0.15,
      leftKnee: 0.9,
      leftArm: -0.5,
      leftWing: 0.35,
      leftElbow: 1,
      rightArm: -0.5,
      rightWing: 0.35,
      rightElbow: 1,
    },
  ],
  [
    2,
    {
      ...LUNGE,
      pitch: 0,
      bend: 0.1,
      rightLeg: 0.2,
      rightOut: 0.15,
      rightKnee: 0.4,
      leftLeg: 0.1,
      leftOut: 0.1,
      leftKnee: 0.4,
      leftArm: -0.1,
      leftWing: 0.25,
      leftElbow: 0.7,
      rightArm: -0.1,
      rightWing: 0.25,
      rightElbow: 0.7,
    },
  ],
);
const HEADER = gesture(
  [
    0,
    {
      height: 1.32,
      pitch: -0.1,
      bend: -0.12,
      nod: -0.2,
      rightLeg: -0.35,
      rightKnee: 0.9,
      leftLeg: -0.1,
      leftKnee: 0.7,
      rightArm: 0.5,
      rightWing: 0.8,
      rightElbow: 0.9,
      leftArm: 0.5,
      leftWing: 0.8,
      leftElbow: 0.9,
    },
  ],
  [
    0.5,
    {
      height: 1.3,
      pitch: 0.12,
      bend: 0.3,
      nod: 0.25,
      rightLeg: -0.1,
      rightKnee: 0.6,
      leftLeg: 0.1,
      leftKnee: 0.5,
      rightArm: -0.5,
      rightWing: 0.8,
      rightElbow: 0.9,
      leftArm: -0.5,
      leftWing: 0.8,
      leftElbow: 0.9,
    },
  ],
  [
    1.3,
    {
      height: 0.9,
      pitch: 0.1,
      bend: 0.2,
      nod: 0,
      rightLeg: 0.3,
      rightKnee: 0.6,
      leftLeg: 0.2,
      leftKnee: 0.5,
      rightArm: 0,
      rightWing: 0.6,
      rightElbow: 0.7,
      leftArm: 0,
      leftWing: 0.6,
      leftElbow: 0.7,
    },
  ],
  [
    2,
    {
      height: 0,
      pitch: 0,
      bend: 0.05,
      nod: 0,
      rightLeg: 0.15,
      rightKnee: 0.3,
      leftLeg: 0.1,
      leftKnee: 0.25,
      rightArm: 0,
      rightWing: 0.25,
      rightElbow: 0.6,
      leftArm: 0,
      leftWing: 0.25,
      leftElbow: 0.6,
    },
  ],
);
const STUMBLE = gesture(
  [
    0,
    {
      height: 0,
      pitch: 0.15,
      bend: 0.3,
      rightArm: 0.9,
      rightWing: 0.7,
      rightElbow: 0.4,
      leftArm: 0.6,
      leftWing: 0.9,
      leftElbow: 0.4,
    },
  ],
  [
    1,
    {
      height: 0,
      pitch: 0.35,
      bend: 0.5,
      rightArm: 1.3,
      rightWing: 0.6,
      rightElbow: 0.3,
      leftArm: 1.1,
      leftWing: 0.8,
      leftElbow: 0.3,
    },
  ],
  [
    2,
    {
      height: 0,
      pitch: 0.05,
      bend: 0.15,
      rightArm: 0.2,
      rightWing: 0.3,
      rightElbow: 0.6,
      leftArm: 0.2,
      leftWing: 0.3,
      leftElbow: 0.6,
    },
  ],
);
const EVADE = gesture(
  [
    0,
    {
      height: 0.95,
      roll: 0.1,
      bend: 0.1,
      rightLeg: 0.6,
      rightKnee: 1,
      leftLeg: 0.5,
      leftKnee: 0.9,
      rightArm: 0.2,
      rightWing: 1,
      leftArm: 0.2,
      leftWing: 1,
    },
  ],
  [
    1,
    {
      height: 1.25,
      roll: 0.12,
      bend: 0.15,
      rightLeg: 0.9,
      rightKnee: 1.3,
      leftLeg: 0.6,
      leftKnee: 1.2,
      rightArm: 0.3,
      rightWing: 1.3,
      leftArm: 0.3,
      leftWing: 1.3,
    },
  ],
  [
    2,
    {
      height: 0.9,
      roll: 0,
      bend: 0.1,
      rightLeg: 0.3,
      rightKnee: 0.5,
      leftLeg: 0.1,
      leftKnee: 0.4,
      rightArm: 0,
      rightWing: 0.4,
      leftArm: 0,
      leftWing: 0.4,
    },
  ],
);

type Action = NonNullable<ViewPlayer['action']>;

function gestureOf({ kind, style }: Action): Gesture {
  switch (kind) {
    case 'shoot':
      return SHOOT;
    case 'pass':
      return PASS;
    case 'tackle':
      return style === 'slide' ? SLIDE : style === 'shoulder' ? SHOULDER : TACKLE;
    case 'block':
      return style === 'slide' ? SLIDE : BLOCK;
    case 'header':
      return HEADER;
    case 'stumble':
      return STUMBLE;
    case 'evade':
      return EVADE;
  }
}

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

const SITTING = posture({
  pitch: 0,
  roll: 0,
  turn: 0,
  bend: 0.12,
  side: 0,
  twist: 0,
  nod: 0,
  look: 0,
  height: 0.62,
  rightLeg: 1.4,
  rightOut: 0.12,
  rightKnee: 1.45,
  rightFoot: 0,
  rightArm: 0.45,
  rightWing: 0.05,
  rightElbow: 0.6,
  leftLeg: 1.4,
  leftOut: 0.12,
  leftKnee: 1.45,
  leftFoot: 0,
  leftArm: 0.45,
  leftWing: 0.05,
  leftElbow: 0.6,
});
export const sit = (of: Posture): void => blend(of, SITTING, 1);

const CHEER = posture({
  bend: -0.12,
  nod: -0.3,
  rightArm: 2.5,
  rightWing: 0.45,
  rightElbow: 0.35,
  leftArm: 2.5,
  leftWing: 0.45,
  leftElbow: 0.35,
});
/** Arms up after a goal. */
export const cheer = (of: Posture): void => blend(of, CHEER, 1);
