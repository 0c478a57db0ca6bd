import { GAITS, type GaitName, type Side, SWING_END } from '../../../src/arena/assetContract.ts';
import { outwards } from '../skeleton.ts';
import { curve, type Knot } from './curve.ts';
import { type Arm, type Foot, type Pose, STANDING, tilted } from './pose.ts';

/** Where in a foot's swing it is, from 0 when it leaves the ground to 1 when it lands. */
type Swing = readonly (readonly [share: number, value: number])[];

interface Manner {
  /** Share of the cycle that a foot is on the ground. */
  down: number;
  /** Where the ball of a flat foot is when it lands, ahead of the hips, metres. */
  reach: number;
  /** How far the heel is lifted when the foot lands (below 0: it lands on the heel) and when it leaves. */
  land: number;
  leave: number;
  /** Share of the time on the ground when the heel begins to lift. */
  lift: number;
  /** Height of the ball of the foot and tip of the foot in the swing. */
  height: Swing;
  tip: Swing;
  /** Half the distance between the feet's tracks. */
  track: number;
  /** Height of the hips, how far they bob, and when in half a cycle they are highest, from a landing. */
  hips: number;
  bob: number;
  top: number;
  lean: number;
  /** How far the hips turn with the stride, and the shoulders against it. */
  turn: number;
  counter: number;
  /** How far arms swing, and elbows bend in the middle and by the swing. */
  arms: number;
  elbow: readonly [number, number];
}

const MANNERS: Record<Exclude<GaitName, 'Shuffle'>, Manner> = {
  Stroll: {
    down: 0.64,
    reach: 0.325,
    land: -0.14,
    leave: 0.5,
    lift: 0.74,
    height: [
      [0, 0],
      [0.1, 0.035],
      [0.45, 0.055],
      [0.88, 0.06],
      [1, 0.03],
    ],
    tip: [
      [0, 0.5],
      [0.2, 0.5],
      [0.55, 0.12],
      [0.8, -0.1],
      [1, -0.14],
    ],
    track: 0.08,
    hips: 0.94,
    bob: 0.008,
    top: 0.4,
    lean: 0.02,
    turn: 0.06,
    counter: 0.1,
    arms: 0.16,
    elbow: [0.32, 0.08],
  },
  Walk: {
    down: 0.6,
    reach: 0.425,
    land: -0.32,
    leave: 0.95,
    lift: 0.62,
    height: [
      [0, 0],
      [0.12, 0.035],
      [0.35, 0.075],
      [0.7, 0.065],
      [0.9, 0.105],
      [1, 0.06],
    ],
    tip: [
      [0, 0.95],
      [0.15, 1.05],
      [0.45, 0.45],
      [0.75, -0.15],
      [1, -0.32],
    ],
    track: 0.065,
    hips: 0.925,
    bob: 0.016,
    top: 0.4,
    lean: 0.03,
    turn: 0.11,
    counter: 0.2,
    arms: 0.36,
    elbow: [0.38, 0.18],
  },
  Jog: {
    down: 0.36,
    reach: 0.39,
    land: -0.1,
    leave: 0.95,
    lift: 0.45,
    height: [
      [0, 0],
      [0.1, 0.05],
      [0.35, 0.21],
      [0.65, 0.15],
      [0.88, 0.06],
      [1, 0.02],
    ],
    tip: [
      [0, 0.95],
      [0.25, 1.45],
      [0.5, 1.05],
      [0.8, 0.05],
      [1, -0.1],
    ],
    track: 0.055,
    hips: 0.91,
    bob: 0.03,
    top: 0.75,
    lean: 0.15,
    turn: 0.13,
    counter: 0.34,
    arms: 0.5,
    elbow: [1.4, 0.2],
  },
  Run: {
    down: 0.26,
    reach: 0.42,
    land: 0.02,
    leave: 1,
    lift: 0.4,
    height: [
      [0, 0],
      [0.1, 0.06],
      [0.4, 0.35],
      [0.62, 0.3],
      [0.87, 0.1],
      [1, 0.004],
    ],
    tip: [
      [0, 1],
      [0.25, 1.75],
      [0.5, 1.4],
      [0.8, 0.25],
      [1, 0.02],
    ],
    track: 0.045,
    hips: 0.908,
    bob: 0.036,
    top: 0.8,
    lean: 0.3,
    turn: 0.17,
    counter: 0.45,
    arms: 0.75,
    elbow: [1.5, 0.2],
  },
  Sprint: {
    down: 0.22,
    reach: 0.41,
    land: 0.18,
    leave: 1.05,
    lift: 0.35,
    height: [
      [0, 0],
      [0.1, 0.075],
      [0.4, 0.45],
      [0.64, 0.42],
      [0.86, 0.15],
      [1, 0.004],
    ],
    tip: [
      [0, 1.05],
      [0.25, 2],
      [0.5, 1.65],
      [0.8, 0.4],
      [1, 0.18],
    ],
    track: 0.035,
    hips: 0.91,
    bob: 0.03,
    top: 0.8,
    lean: 0.36,
    turn: 0.2,
    counter: 0.55,
    arms: 0.95,
    elbow: [1.5, 0.2],
  },
  Backpedal: {
    down: 0.48,
    reach: -0.27,
    land: 0.55,
    leave: -0.12,
    lift: 0.3,
    height: [
      [0, 0.02],
      [0.12, 0.06],
      [0.4, 0.12],
      [0.7, 0.13],
      [0.9, 0.05],
      [1, 0],
    ],
    tip: [
      [0, -0.12],
      [0.3, 0.25],
      [0.7, 0.75],
      [1, 0.55],
    ],
    track: 0.1,
    hips: 0.885,
    bob: 0.014,
    top: 0.7,
    lean: 0.2,
    turn: -0.07,
    counter: -0.15,
    arms: 0.3,
    elbow: [1.35, 0.1],
  },
};

/** A foot lands so long after its swing has ended, as a share of the cycle. */
const LANDING = SWING_END + 0.05;
/** Chest and arms come after the hips, seconds. */
const LAG = 0.05;

const part = (phase: number): number => phase - Math.floor(phase);
const sign = (side: Side) => outwards(side);

/** A foot's path and tilt, `phase` counted from its landing; the ground goes backwards at the clip's speed. */
function footOf(
  name: GaitName,
  manner: Manner,
): (phase: number) => { z: number; y: number; tip: number } {
  const { stride } = GAITS[name];
  const { down, reach, land, leave, lift } = manner;
  const back = name === 'Backpedal';
  const travel = back ? -stride : stride;
  const roll = back
    ? curve([
        [0, land],
        [lift, 0],
        [0.8, 0],
        [1, leave],
      ])
    : curve(
        [
          [0, land],
          [0.16, 0],
          [lift, 0],
          [1, leave],
        ],
        [0, 2.2 * leave],
      );
  const swing = 1 - down;
  const start = tilted(reach - travel * down, leave);
  const end = tilted(reach, land);
  const slope = -travel * swing;
  const z = curve(
    [
      [0, start.z],
      [1, end.z],
    ],
    [slope, slope],
  );
  const path = manner.height.map(([u, v]): Knot => [u, u === 0 ? start.y : u === 1 ? end.y : v]);
  const height = curve(path, [path[1]![1] * 10, 0]);
  const tip = curve(manner.tip, [1, 0]);
  return (phase) => {
    if (phase < down) return tilted(reach - travel * phase, roll(phase / down));
    const share = (phase - down) / swing;
    return { z: z(share), y: height(share), tip: tip(share) };
  };
}

function straight(name: Exclude<GaitName, 'Shuffle'>): (phase: number) => Pose {
  const manner = MANNERS[name];
  const { track, hips, bob, top, lean, turn, counter, arms, elbow } = manner;
  const foot = footOf(name, manner);
  const lag = LAG / GAITS[name].cycle;
  return (phase) => {
    /** 1 when the left foot is farthest ahead, −1 for the right one. */
    const ahead = (late: number) => Math.cos(2 * Math.PI * (phase - late - SWING_END));
    const step = (late: number) =>
      Math.cos(4 * Math.PI * (phase - late - LANDING) - 2 * Math.PI * top);
    const feet = (side: Side): Foot => {
      const { z, y, tip } = foot(part(phase - LANDING + (side === 'L' ? 0 : 0.5)));
      return [sign(side) * track, y, z, tip, 0.08, 0];
    };
    const arm = (side: Side): Arm => {
      const swing = -sign(side) * ahead(lag);
      return [
        arms * (swing + 0.04) - 0.1 * lean,
        0.14 + 0.08 * arms,
        elbow[0] + elbow[1] * swing,
        0.15 - 0.15 * arms * swing,
      ];
    };
    // The standing leg carries the hips: they shift over it, and sink on the other side.
    const over = Math.cos(2 * Math.PI * (phase - LANDING - 0.5 * manner.down));
    return {
      ...STANDING,
      hips: [0.018 * over, hips + bob * step(0), 0],
      pelvis: [0.45 * lean, -turn * ahead(0), 0.045 * over],
      chest: [0.55 * lean + 0.02 * step(lag), (turn + counter) * ahead(lag), -0.06 * over],
      head: [-0.6 * lean, -counter * ahead(lag), 0.015 * over],
      footL: feet('L'),
      footR: feet('R'),
      armL: arm('L'),
      armR: arm('R'),
    };
  };
}

/** Side steps to the left: the left foot reaches out, the right one closes up to it. */
function shuffle(phase: number): Pose {
  const { stride, cycle } = GAITS.Shuffle;
  const down = 0.5;
  const [reach, closes] = [{ L: 0.41, R: 0.035 }, 0.21];
  const foot = (side: Side): Foot => {
    const own = part(phase - LANDING - (side === 'L' ? 0 : closes));
    const [from, to] = [reach[side] - stride * down, reach[side]];
    if (own < down)
      return [reach[side] - stride * own, 0, 0.12, side === 'L' ? 0 : 0.12, 0.12, 0.1];
    const share = (own - down) / (1 - down);
    const slope = -stride * (1 - down);
    const x = curve(
      [
        [0, from],
        [1, to],
      ],
      [slope, slope],
    )(share);
    const y = curve(
      [
        [0, 0],
        [0.1, 0.035],
        [0.5, 0.065],
        [0.9, 0.035],
        [1, 0],
      ],
      [0.5, -0.5],
    )(share);
    return [x, y, 0.12, 0.25 * Math.sin(Math.PI * share) + (side === 'L' ? 0 : 0.12), 0.12, 0.1];
  };
  const beat = (late: number) => Math.cos(2 * Math.PI * (phase - LANDING - 0.85 - late));
  const lag = LAG / cycle;
  return {
    ...STANDING,
    hips: [0.01 * beat(0.2), 0.865 + 0.02 * beat(0), -0.03],
    pelvis: [0.2, 0, 0.05 * beat(0.25)],
    chest: [0.22, 0, -0.05 * beat(0.25 + lag)],
    head: [-0.32, 0, 0],
    footL: foot('L'),
    footR: foot('R'),
    armL: [0.35, 0.5 + 0.07 * beat(lag), 1.05, 0.25],
    armR: [0.35, 0.5 - 0.07 * beat(lag), 1.05, 0.25],
  };
}

export const GAIT_POSES: Record<GaitName, (phase: number) => Pose> = {
  Stroll: straight('Stroll'),
  Walk: straight('Walk'),
  Jog: straight('Jog'),
  Run: straight('Run'),
  Sprint: straight('Sprint'),
  Backpedal: straight('Backpedal'),
  Shuffle: shuffle,
};

/** A jog with eyes for the ball. */
export const dribble = (phase: number): Pose => {
  const pose = GAIT_POSES.Jog(phase);
  const [nod, turn, tilt] = pose.head;
  return { ...pose, head: [nod + 0.3, turn, tilt] };
};
