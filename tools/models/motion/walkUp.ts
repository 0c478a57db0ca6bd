/*
 * Poses a man who waves, walks a fixed way in steps that land on the beat, and stops with his feet
 * side by side. The landings are laid out first; the body's way and both feet are derived from
 * them, so he stays in time and his soles don't slide. Keys give the head, the chest and the
 * waving arm, and walkUp adds the sway of the walk on top, faded in and out.
 */
import { PRESIDENT, SIDES, type Side } from '../../../src/arena/assetContract.ts';
import { outwards } from '../skeleton.ts';
import { curve, type Knot } from './curve.ts';
import { type Key, movement } from './keys.ts';
import { type Foot, type Pose, STANDING, tilted } from './pose.ts';
import { blinking, breathe, ramp } from './staging.ts';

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
const WALK = LANDINGS.at(-1)!.z;

/**
 * At each landing the body is midway between the foot that lands and the one before: 0.235 at the
 * first, then (1.2 + 0.47) / 2 = 0.835. At the stop it has caught up with the feet at 6.31.
 */
const walked = curve([
  [PRESIDENT.cut, 0],
  ...LANDINGS.slice(0, 9).map(
    ({ time, z }, i): Knot => [time, (z + (LANDINGS[i - 1]?.z ?? 0)) / 2],
  ),
  [PRESIDENT.stop, WALK],
]);

/** On the heel when he lands, over the toes when he leaves, radians. */
const HEEL = -0.3;
const TOES = 0.9;

function footAt(side: Side, time: number): Foot {
  // The standing foot at time 0 counts as a landing, so there is a last one for times from 0 on; a
  // negative time would find none.
  const own = [{ time: 0, z: 0 }, ...LANDINGS.filter((landing) => landing.side === side)];
  const next = own.find((landing) => landing.time > time);
  const last = own.findLast((landing) => landing.time <= time)!;
  /** The first and the last step are shorter. */
  const pace = next ? (next.z - last.z) / (2 * STEP) : 0;
  // A foot lands every second beat, so in full stride it stands for 0.6 seconds and swings for
  // 0.4. After its last landing it never leaves.
  const leave = next ? next.time - SWING : Number.POSITIVE_INFINITY;
  const [x, , ahead, , out] = STANDING.footL;
  const place = (at: { z: number; y: number; tip: number }): Foot => {
    // Feet are placed relative to the root, which walkUp moves by the same walked(time). Taking
    // that off keeps a standing foot still on the ground.
    return [outwards(side) * x, at.y, at.z + ahead - walked(time), at.tip, out, 0];
  };
  if (time < leave) {
    // The heel comes down within 0.1 seconds of landing. Neither the foot that has yet to walk nor
    // one that has reached the end does this: they stand flat.
    const lands = last.time > 0 && last.z < WALK ? Math.max(0, 1 - (time - last.time) / 0.1) : 0;
    // Over the last 0.24 seconds the foot rises to TOES * pace, the tip with which the swing below
    // begins.
    const leaves = pace * Math.max(0, 1 - (leave - time) / 0.24) ** 1.6;
    return place(tilted(last.z, lands ? HEEL * lands : TOES * leaves));
  }
  const share = (time - leave) / SWING;
  const end = tilted(next!.z, next!.z < WALK ? HEEL : 0);
  const go = ramp([0, 0], [0.12, 0.03], [0.5, 0.52], [0.88, 0.97], [1, 1])(share);
  return place({
    z: last.z + (end.z - last.z) * go,
    y: ramp([0, 0], [0.12, 0.035], [0.35, 0.075], [0.7, 0.055], [0.9, 0.08], [1, end.y])(share),
    tip: ramp(
      [0, TOES * pace],
      [0.15, pace],
      [0.45, 0.4 * pace],
      [0.8, -0.15],
      [1, end.tip],
    )(share),
  });
}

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
  // Zero at each landing and largest halfway to the next, towards the foot that has just landed
  // and now bears him.
  const over = walks * Math.sin((Math.PI * (time - LANDINGS[0]!.time)) / BEAT);
  // Once up and down in each beat, highest 0.2 seconds after a landing.
  const bob = walks * Math.cos((2 * Math.PI * (time - 0.2 - LANDINGS[0]!.time)) / BEAT);
  const wave = waves * Math.sin((2 * Math.PI * (time - PRESIDENT.show)) / (2 * BEAT));
  const [forwards, aside, elbow, inwards] = pose.armR;
  // Against the leg of the same side: with the left foot ahead, the left arm is at -0.36.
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
