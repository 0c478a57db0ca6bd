/*
 * Works out, for a time in a ceremony, how the body is posed and where the die or the card is. Key
 * frames run through `movement` give the broad motion; curves laid over them then replace or add
 * to parts such as hands, feet and eyelids. The die's path comes first and the thrower's hands are
 * placed from it. The president's feet and the path of his root both come from one list of
 * landings, which keeps his soles in place while he moves on. Lengths are in metres, times in
 * seconds and turns in radians.
 */
import { CARD, DICE, PRESIDENT, SIDES, type Side } from '../../../src/arena/assetContract.ts';
import { outwards } from '../skeleton.ts';
import { curve, type Knot } from './curve.ts';
import { type Key, movement } from './keys.ts';
import { type Foot, type Hand, type Pose, STANDING, type Wrist } from './pose.ts';

type At = (time: number) => number;
export interface Thing {
  place: readonly [number, number, number];
  turn: readonly [number, number, number];
}

/**
 * Without end slopes a curve starts and stops at rest, and beyond its outer knots it keeps their
 * values. Times of the knots have to rise: two equal ones would divide by zero.
 */
const ramp = (...knots: Knot[]): At => curve(knots);

const BLINK = 0.16;
/** Eyes shut for a moment at these times. */
const blinking = (at: readonly number[]) => (time: number) => {
  // The list has to rise in time. Before the first blink `last` is −Infinity and the lids stay at
  // 0; 0.08 s after a blink at 0.75 the sine is at its top, 1, and the eyes are shut.
  const last = at.findLast((blink) => blink <= time) ?? Number.NEGATIVE_INFINITY;
  return [time - last < BLINK ? Math.sin((Math.PI * (time - last)) / BLINK) : 0] as const;
};

/** Nobody stands quite still. */
const breathe = (pose: Pose, time: number): Pose => {
  const breath = Math.sin((2 * Math.PI * time) / 3.6);
  const [x, y, z] = pose.chest;
  return { ...pose, chest: [x - 0.012 * breath, y, z] };
};

const handPlace = (x: number, y: number, z: number): Wrist => [x, y, z, 1];

// The die -----------------------------------------------------------------------------------------

const SPOT = 3.1;
const HAND_X = -0.04;
const GRAVITY = 9.81;
const LEAVE = { y: 1.5, z: 0.6, forwards: 2.5 };
/**
 * Seconds of flight. `THROWN` solves half = 1.5 + v · AIR − 4.905 · AIR² for v, so another release
 * or impact time changes the throw and not the height at which it ends.
 */
const AIR = DICE.impact - DICE.release;
/** Upwards, so that it meets the ground at its time. */
const THROWN = (DICE.half - LEAVE.y + (GRAVITY / 2) * AIR ** 2) / AIR;
/** Lower bounces after the first impact; what is left of the time it slides. */
const BOUNCES = [0.42, 0.24];

/**
 * The last slope is the speed at which the flight begins, here and in `heldZ`, so the die leaves
 * the hands without a jerk.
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
const rollsZ = curve(
  [
    [DICE.impact, LEAVE.z + LEAVE.forwards * AIR],
    [DICE.impact + BOUNCES[0]!, 2.93],
    [DICE.rest, SPOT],
  ],
  [1.4, 0],
);

/**
 * Each bounce is a parabola that is 0 at both its ends and g · length² / 8 high in the middle:
 * about 0.22 for 0.42 s and 0.07 for 0.24 s. From 0.66 s after the impact on it is 0. Times before
 * the impact would give heights below the ground.
 */
function bounce(time: number): number {
  let since = time - DICE.impact;
  for (const length of BOUNCES) {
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
    // Runs from 0 to 1 in the air. It brings the die from beside the middle to x 0 and turns it by
    // 4π, two whole turns, so that it lands upright as it left.
    const share = flown / AIR;
    const y = LEAVE.y + THROWN * flown - (GRAVITY / 2) * flown ** 2;
    const place = [HAND_X * (1 - share), y, LEAVE.z + LEAVE.forwards * flown] as const;
    return { place, turn: [4 * Math.PI * share, 0, 0] };
  }
  const spin = ramp(
    [DICE.impact, 0],
    [DICE.impact + 0.5, 1.75 * Math.PI],
    [DICE.rest, 2 * Math.PI],
  );
  return { place: [0, DICE.half + bounce(time), rollsZ(time)], turn: [0, spin(time), 0] };
}

/**
 * A key lists only the parts that it sets. At 2.9 the hips go down by 0.09 and back to gather for
 * the throw; at the release they are 0.19 farther forwards and the back foot, the right one, tips
 * up on its toes by 0.6.
 */
const THROW_KEYS: Key[] = [
  {
    at: 0,
    hips: [0, 0.945, 0],
    pelvis: [0, 0, 0],
    chest: [0.03, 0, 0],
    head: [0.1, 0.05, 0],
    footL: [0.14, 0, 0.2, 0, 0.15, 0],
    footR: [-0.14, 0, 0.04, 0, 0.2, 0],
    armL: [0.5, 0.45, 1.3, 0.1],
    armR: [0.5, 0.45, 1.3, 0.1],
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
  // The time stops at the release: the hands stay near where they let go and do not fly along with
  // the die.
  const { place } = dieAt(Math.min(time, DICE.release));
  const open = time > DICE.release ? follow(time) : 0;
  const sink = ramp([3.42, 0], [4, 0.4], [DICE.length, 0.4])(time);
  const turn = time < DICE.release ? heldTurn(time) : 0;
  const wrist = (side: Side): Wrist => {
    const out = outwards(side) * (DICE.half + 0.022 + 0.05 * open);
    // Palms lie on the middle of the die's sides, wrists behind and below them.
    const [x, z] = [
      out * Math.cos(turn) - 0.1 * Math.sin(turn),
      -out * Math.sin(turn) - 0.1 * Math.cos(turn),
    ];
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

// The card ----------------------------------------------------------------------------------------

const CARD_PLACE = [-0.04, 1.28, 0.4] as const;
const flip = ramp([0, Math.PI], [CARD.flip, Math.PI], [CARD.shown, 0], [CARD.length, 0]);

/** Its back is to be seen until it is turned. */
export const cardAt = (time: number): Thing => ({ place: CARD_PLACE, turn: [0, flip(time), 0] });

/** Palms up, fingers on the card's lower edge. */
const UNDER: Hand = [1.15, -1.35];
/**
 * Each wrist is 0.095 to the side of the card's middle at x −0.04. They are plain numbers, so a
 * change of `CARD_PLACE` needs one here too.
 */
const CORNERS = { wristL: handPlace(0.055, 1, 0.345), wristR: handPlace(-0.135, 1, 0.345) };
const SHOW_KEYS: Key[] = [
  {
    at: 0,
    hips: [0, 0.95, 0],
    chest: [0.06, 0, 0],
    head: [0.02, 0.1, 0],
    footL: [0.15, 0, 0.13, 0, 0.2, 0],
    footR: [-0.15, 0, 0.13, 0, 0.2, 0],
    armL: [0.3, 0.3, 1, 0.1],
    armR: [0.3, 0.3, 1, 0.1],
    ...CORNERS,
    handL: UNDER,
    handR: UNDER,
    eyes: [0, 0.12],
  },
  { at: 1.4, head: [-0.02, 0.14, 0], eyes: [0, 0.08] },
  { at: 1.9, head: [0.16, 0, 0], eyes: [0.2, 0], ...CORNERS, handL: UNDER },
  // The right hand's fingers turn it while the left one makes room.
  {
    at: CARD.flip,
    wristL: handPlace(0.2, 1.02, 0.32),
    wristR: handPlace(-0.06, 0.99, 0.35),
    handL: [0.5, -0.9],
  },
  { at: 2.65, head: [0.16, 0, 0], chest: [0.05, 0, 0], wristL: handPlace(0.25, 1.05, 0.3) },
  {
    at: CARD.shown,
    wristL: handPlace(0.2, 1.02, 0.32),
    wristR: handPlace(-0.06, 0.99, 0.35),
    handL: [0.5, -0.9],
  },
  {
    at: 3.35,
    chest: [0.02, 0, 0],
    head: [-0.06, 0.14, 0.03],
    ...CORNERS,
    handL: UNDER,
    eyes: [0, 0.08],
  },
  { at: 5, head: [-0.03, 0.12, -0.02], eyes: [0, 0.08] },
  { at: CARD.length, chest: [0.04, 0, 0], head: [-0.03, 0.14, 0], eyes: [0, 0.08], ...CORNERS },
];
const showing = movement({ keys: SHOW_KEYS });
const showBlinks = blinking([0.9, 1.75, 3.25, 5.4]);

export const showCard = (time: number): Pose =>
  breathe({ ...showing(time), curlL: [0.25], curlR: [0.25], lids: showBlinks(time) }, time);

// The president -----------------------------------------------------------------------------------

const BEAT = 0.5;
const STEP = 0.73;
/** A foot is in the air so long before it lands. */
const SWING = 0.4;
/** He lands on every beat: half a step, eight whole ones, and the last foot beside the other. */
const LANDINGS = Array.from({ length: 10 }, (_, i) => ({
  time: PRESIDENT.cut + (i + 1) * BEAT,
  side: SIDES[i % 2]!,
  z: 0.47 + STEP * Math.min(i, 8),
}));
/**
 * The landings go 0.47, 1.20, 1.93 and so on to 6.31, which comes twice: the tenth landing only
 * brings the right foot beside the left.
 */
const WALK = LANDINGS.at(-1)!.z;
const standingFoot = STANDING.footL;

/**
 * At each of the first nine landings the root is midway between the feet: 0.235 at the first,
 * 0.835 at the second. `PRESIDENT.stop` has to come after the ninth, which is 4.5 s after the cut.
 */
const walked = curve([
  [PRESIDENT.cut - 0.05, 0],
  ...LANDINGS.slice(0, 9).map(
    ({ time, z }, i): Knot => [time, (z + (LANDINGS[i - 1]?.z ?? 0)) / 2],
  ),
  [PRESIDENT.stop, WALK],
]);

function footAt(side: Side, time: number): Foot {
  const own = [{ time: 0, z: 0 }, ...LANDINGS.filter((landing) => landing.side === side)];
  const next = own.find((landing) => landing.time > time);
  const last = own.findLast((landing) => landing.time <= time)!;
  const [x, , ahead, , out] = standingFoot;
  // The length of this step as a share of a full one: 0.32 for the left foot's first, 0.5 for the
  // last that closes up, 0 when no step is left.
  const pace = next ? (next.z - last.z) / (2 * STEP) : 0;
  const since = time - last.time;
  // Down on the heel, flat, and up over the toes.
  const heel = last.time > 0 && last.z < WALK ? -0.3 * Math.max(0, 1 - since / 0.1) : 0;
  const leave = next ? next.time - SWING : Number.POSITIVE_INFINITY;
  // Feet are given from the root, which walks itself; taking `walked` off keeps a standing foot in
  // place in the world.
  const place = (z: number, y: number, tip: number): Foot => [
    outwards(side) * x * (time > PRESIDENT.cut && time < PRESIDENT.stop ? 0.85 : 1),
    y,
    z + ahead - walked(time),
    tip,
    out,
    0,
  ];
  if (time < leave) {
    // In the last 0.24 s on the ground the heel comes up to 0.9 · pace, which is where the tip of
    // the swing begins.
    const tip = 0.9 * pace * Math.max(0, 1 - (leave - time) / 0.24) ** 1.6;
    // While `heel` is not 0 the foot rolls about a point 0.2 behind its ball: at −0.3 the ball is
    // 0.059 high, the same height as at the end of the swing. A `heel` of 0 hands over to `tip`.
    return place(last.z - 0.2 * (1 - Math.cos(heel)), -0.2 * Math.sin(heel), heel || tip);
  }
  const share = (time - leave) / SWING;
  const end = next!.z < WALK ? -0.3 : 0;
  const go = ramp([0, 0], [0.12, 0.03], [0.5, 0.52], [0.88, 0.97], [1, 1])(share);
  const lift = ramp(
    [0, 0],
    [0.12, 0.035],
    [0.35, 0.075],
    [0.7, 0.045],
    [0.9, 0.06],
    [1, -0.2 * Math.sin(end)],
  )(share);
  const tip = ramp(
    [0, 0.9 * pace],
    [0.15, pace],
    [0.45, 0.4 * pace],
    [0.8, -0.15],
    [1, end],
  )(share);
  return place(last.z + (next!.z - last.z) * go, lift, tip);
}

/**
 * Keys for the right arm come in equal pairs, so it hangs still until just before `show` and stays
 * up from 1.65 to 4.55, while `walkUp` adds the waving.
 */
const PRESIDENT_KEYS: Key[] = [
  {
    at: 0,
    chest: [0, 0, 0],
    head: [0, 0, 0],
    armR: STANDING.armR,
    handR: [0.1, 0.2],
    curlR: [0.3],
  },
  {
    at: PRESIDENT.show - 0.1,
    head: [0, 0, 0],
    armR: STANDING.armR,
    handR: [0.1, 0.2],
    curlR: [0.3],
  },
  {
    at: 1.65,
    chest: [-0.02, 0.06, 0.03],
    armR: [1.1, 1.15, 1.9, -0.35],
    handR: [0, 1.3],
    curlR: [0.1],
  },
  {
    at: 4.55,
    chest: [-0.02, 0.06, 0.03],
    armR: [1.1, 1.15, 1.9, -0.35],
    handR: [0, 1.3],
    curlR: [0.1],
  },
  { at: 5.15, chest: [0, 0, 0], armR: STANDING.armR, handR: [0.1, 0.2], curlR: [0.3] },
  { at: PRESIDENT.cut, head: [0, 0, 0] },
  { at: 7, head: [0.03, 0, 0] },
  { at: 10.2, head: [0.08, 0, 0] },
  { at: PRESIDENT.stop, head: [0.3, 0, 0] },
  { at: PRESIDENT.reverse - 0.05, head: [0.32, 0, 0] },
  { at: PRESIDENT.reverse + 0.3, head: [-0.08, 0, 0] },
  { at: PRESIDENT.back, head: [-0.06, 0, 0] },
  { at: PRESIDENT.length, head: [-0.02, 0, 0] },
];
const carrying = movement({ keys: PRESIDENT_KEYS });
const presidentBlinks = blinking([0.6, 2.4, 4.7, 7.3, 9.6, 11.5, 13]);

/** He waves, walks up to the ball in time with his music and looks up at the goal. */
export function walkUp(time: number): Pose {
  const pose = carrying(time);
  const walks = ramp([PRESIDENT.cut, 0], [6.2, 1], [10.3, 1], [PRESIDENT.stop + 0.1, 0])(time);
  const waves = ramp([1.5, 0], [1.8, 1], [4.4, 1], [4.7, 0])(time);
  /** 1 when the left foot is ahead, as on every other beat; shoulders come a little later. */
  const stride = (late: number) =>
    walks * Math.cos((Math.PI * (time - late - LANDINGS[0]!.time)) / BEAT);
  const over = walks * Math.sin((Math.PI * (time - LANDINGS[0]!.time)) / BEAT);
  const bob = walks * Math.cos((2 * Math.PI * (time - 0.2 - LANDINGS[0]!.time)) / BEAT);
  const wave = waves * Math.sin((2 * Math.PI * (time - PRESIDENT.show)) / (2 * BEAT));
  const [forwards, aside, elbow, inwards] = pose.armR;
  // An arm swings against the leg of its side: at full walk the left one is 0.36 back 0.05 s after
  // the left foot has landed.
  const swing = (side: Side) => -0.36 * outwards(side) * stride(0.05);
  const [cx, cy, cz] = pose.chest;
  return breathe(
    {
      ...pose,
      root: [0, 0, walked(time), 0],
      hips: [0.016 * over, 0.95 - 0.03 * walks + 0.014 * bob, 0],
      pelvis: [0.01, -0.1 * stride(0), 0.04 * over],
      chest: [cx + 0.01, cy + 0.26 * stride(0.05), cz - 0.05 * over],
      head: [pose.head[0], pose.head[1] - 0.15 * stride(0.05), 0],
      footL: footAt('L', time),
      footR: footAt('R', time),
      armL: [0.02 + swing('L'), 0.14, 0.3 + 0.1 * walks + 0.4 * Math.max(0, swing('L')), 0.25],
      armR: [
        forwards + swing('R'),
        aside,
        elbow + 0.4 * Math.max(0, swing('R')),
        inwards + 0.3 * wave,
      ],
      lids: presidentBlinks(time),
    },
    time,
  );
}
