/*
 * Works out where a die is at a given time, and the pose of the figure that holds it, throws it
 * and lets its arms sink. The die's path has three parts, in the hands, in the air and on the
 * ground, and each begins where the one before ends. The body follows keys, but the wrists are
 * computed from the die's place, so a change to the held path moves the hands with it.
 */
import { DICE, type Side } from '../../../src/arena/assetContract.ts';
import { outwards } from '../skeleton.ts';
import { curve } from './curve.ts';
import { type Key, movement } from './keys.ts';
import { arms, type Hand, type Pose, type Wrist } from './pose.ts';
import { blinking, breathe, ramp, type Thing } from './staging.ts';

const SPOT = 3.1;
const HAND_X = -0.04;
const GRAVITY = 9.81;
/**
 * Metres at the release, and metres a second ahead. The held curves end in these values and the
 * flight starts from them.
 */
const LEAVE = { y: 1.5, z: 0.6, forwards: 2.5 };
const AIR = DICE.impact - DICE.release;
/** Upwards, so that it meets the ground at its time. */
const THROWN = (DICE.half - LEAVE.y + (GRAVITY / 2) * AIR ** 2) / AIR;
/** Lower bounces after the first impact; what is left of the time it slides. */
const BOUNCES = [0.42, 0.24];

/**
 * The second argument sets the speeds at both ends: from rest to THROWN, with which the flight
 * goes on.
 */
const heldY = curve(
  [
    [0, 1.12],
    [0.3, 1.12],
    [DICE.raise, 1.4],
    [2.45, 1.4],
    [2.95, 1.04],
    [DICE.release, LEAVE.y],
  ],
  [0, THROWN],
);
const heldZ = curve(
  [
    [0, 0.36],
    [DICE.raise, 0.39],
    [2.45, 0.39],
    [2.95, 0.33],
    [DICE.release, LEAVE.z],
  ],
  [0, LEAVE.forwards],
);
const heldTurn = ramp([0, 0], [0.5, 0], [1.3, 0.5], [2.1, -0.35], [2.6, 0], [DICE.release, 0]);
/**
 * Takes over at the place where the flight ends, but at a speed of 1.4 instead of 2.5, since the
 * impact slows the die.
 */
const rollsZ = curve(
  [
    [DICE.impact, LEAVE.z + LEAVE.forwards * AIR],
    [DICE.impact + BOUNCES[0]!, 2.93],
    [DICE.rest, SPOT],
  ],
  [1.4, 0],
);

function bounce(time: number): number {
  let since = time - DICE.impact;
  for (const length of BOUNCES) {
    // A parabola that is 0 at both ends of a bounce and highest in its middle: 9.81 / 8 * 0.42² is
    // about 0.22 metres, and the second bounce reaches 0.07. Before the impact it would be
    // negative, so dieAt calls it only from then on.
    if (since < length) return (GRAVITY / 2) * since * (length - since);
    since -= length;
  }
  return 0;
}

/** In the hands and on the ground the die's top stays up: what shows there is chosen by who reads it. */
export function dieAt(time: number): Thing {
  if (time <= DICE.release) {
    return { place: [HAND_X, heldY(time), heldZ(time)], turn: [0, heldTurn(time), 0] };
  }
  if (time < DICE.impact) {
    const flown = time - DICE.release;
    const share = flown / AIR;
    const y = LEAVE.y + THROWN * flown - (GRAVITY / 2) * flown ** 2;
    const place = [HAND_X * (1 - share), y, LEAVE.z + LEAVE.forwards * flown] as const;
    // Two whole turns about X, so the die lands the same way up as it left.
    return { place, turn: [4 * Math.PI * share, 0, 0] };
  }
  // One whole turn about Y, most of it in the first half second, so it rests squarely.
  const spin = ramp(
    [DICE.impact, 0],
    [DICE.impact + 0.5, 1.75 * Math.PI],
    [DICE.rest, 2 * Math.PI],
  );
  return { place: [0, DICE.half + bounce(time), rollsZ(time)], turn: [0, spin(time), 0] };
}

const THROW_KEYS: Key[] = [
  {
    at: 0,
    hips: [0, 0.945, 0],
    pelvis: [0, 0, 0],
    chest: [0.03, 0, 0],
    head: [0.1, 0.05, 0],
    footL: [0.14, 0, 0.2, 0, 0.15, 0],
    footR: [-0.14, 0, 0.04, 0, 0.2, 0],
    ...arms(0.5, 0.45, 1.3, 0.1),
    eyes: [0.1, 0],
  },
  { at: 0.5, head: [0.18, 0, 0] },
  {
    at: DICE.raise,
    hips: [0, 0.955, 0.01],
    chest: [-0.02, 0, 0],
    head: [-0.02, 0.32, 0],
    eyes: [0, 0.2],
  },
  { at: 2.3, hips: [0, 0.955, 0.01], chest: [0, 0, 0], head: [0, 0.25, 0], eyes: [0, 0.15] },
  {
    at: 2.9,
    hips: [0, 0.865, -0.06],
    pelvis: [0.2, 0, 0],
    chest: [0.22, 0, 0],
    head: [-0.3, 0, 0],
    footR: [-0.14, 0, 0.04, 0, 0.2, 0],
    eyes: [0, 0],
  },
  {
    at: DICE.release,
    hips: [0, 0.955, 0.13],
    pelvis: [0.06, 0, 0],
    chest: [0.06, 0, 0],
    head: [-0.02, 0, 0],
    footL: [0.14, 0, 0.2, 0.05, 0.15, 0],
    footR: [-0.14, 0, 0.04, 0.6, 0.2, 0],
  },
  {
    at: 3.55,
    hips: [0, 0.955, 0.16],
    pelvis: [0.1, 0, 0],
    chest: [0.12, 0, 0],
    head: [0.05, 0, 0],
  },
  {
    at: 4.3,
    hips: [0, 0.93, 0.1],
    chest: [0.1, 0, 0],
    head: [0.22, 0, 0],
    footR: [-0.14, 0, 0.04, 0.25, 0.2, 0],
  },
  {
    at: 5.2,
    hips: [0, 0.95, 0.05],
    pelvis: [0, 0, 0],
    chest: [0.05, 0, 0],
    head: [0.24, 0, 0],
    footL: [0.14, 0, 0.2, 0, 0.15, 0],
    footR: [-0.14, 0, 0.04, 0, 0.2, 0],
  },
  { at: DICE.length, hips: [0, 0.95, 0.05], chest: [0.05, 0, 0], head: [0.22, 0, 0] },
];
const throwing = movement({ keys: THROW_KEYS });
const throwBlinks = blinking([0.75, 2.55, 5.1, 7.2]);

/** The hands hold the die until it leaves, follow it and sink. */
export function throwDie(time: number): Pose {
  const follow = ramp([DICE.release, 0], [3.5, 1], [4.3, 0.75], [5, 0], [DICE.length, 0]);
  const hold = ramp([0, 1], [3.55, 1], [4.7, 0], [DICE.length, 0])(time);
  // The time stops at the release, or the hands would fly along with the die.
  const { place } = dieAt(Math.min(time, DICE.release));
  const open = time > DICE.release ? follow(time) : 0;
  const sink = ramp([3.42, 0], [4, 0.4], [DICE.length, 0.4])(time);
  const turn = time < DICE.release ? heldTurn(time) : 0;
  const wrist = (side: Side): Wrist => {
    // Signed distance from the die's middle to a side. Below, this and the 0.1 behind are turned
    // about Y by the die's own turn, which keeps the palms on its sides while it is swung to and
    // fro.
    const out = outwards(side) * (DICE.half + 0.022 + 0.05 * open);
    // Palms lie on the middle of the die's sides, wrists behind and below them.
    const [x, z] = [
      out * Math.cos(turn) - 0.1 * Math.sin(turn),
      -out * Math.sin(turn) - 0.1 * Math.cos(turn),
    ];
    // The fourth number is 1 for a wrist held at its place; it fades to 0 between 3.55 and 4.7.
    return [place[0] + x, place[1] - 0.05 + 0.04 * open - sink, place[2] + z + 0.06 * open, hold];
  };
  const grip: Hand = [0.06 - 0.3 * open, 0];
  return breathe(
    {
      ...throwing(time),
      wristL: wrist('L'),
      wristR: wrist('R'),
      handL: grip,
      handR: grip,
      curlL: [0.12 + 0.25 * (1 - hold)],
      curlR: [0.12 + 0.25 * (1 - hold)],
      lids: throwBlinks(time),
    },
    time,
  );
}
