import { ANKLE, type Hand, HIP_RISE, type Joints, SHIN, THIGH } from './skeleton.ts';

/**
 * How a figure holds itself, in radians. Arms and legs count forwards, `Out` away from the body;
 * knees and elbows by how far they are bent. Whole body and spine lean to the left and turn to the
 * left.
 */
const ANGLES = [
  /** The whole body around its hips. */
  'pitch',
  'roll',
  'turn',
  /** The spine above them. */
  'bend',
  'side',
  'twist',
  'nod',
  'look',
  'rightLeg',
  'rightOut',
  'rightKnee',
  'rightFoot',
  'rightArm',
  'rightWing',
  'rightElbow',
  'leftLeg',
  'leftOut',
  'leftKnee',
  'leftFoot',
  'leftArm',
  'leftWing',
  'leftElbow',
  /** Metres that the hips keep off the ground even when the legs don't carry them. */
  'height',
] as const;

export type Angle = (typeof ANGLES)[number];
/** The angles of each arm and leg, the right ones first. */
export const LIMBS = (['right', 'left'] as const).map(
  (side) =>
    ({
      leg: `${side}Leg`,
      out: `${side}Out`,
      knee: `${side}Knee`,
      foot: `${side}Foot`,
      arm: `${side}Arm`,
      wing: `${side}Wing`,
      elbow: `${side}Elbow`,
    }) as const,
);

/** One number for each angle; NaN leaves it as it is. */
export type Posture = Float32Array;

const AT = Object.fromEntries(ANGLES.map((angle, i) => [angle, i])) as Record<Angle, number>;

export const relaxed = (): Posture => new Float32Array(ANGLES.length);

/** The right limb's angle forwards, away from the body and at its knee or elbow, then the left's. */
type BothSides = [number, number, number, number, number, number];

/** A posture in short: body and spine are upright where nothing is said, limbs stay as they are. */
export interface Stance
  extends Partial<
    Record<
      'height' | 'pitch' | 'roll' | 'turn' | 'bend' | 'side' | 'twist' | 'nod' | 'look',
      number
    >
  > {
  legs?: BothSides;
  arms?: BothSides;
}

const UPRIGHT = { height: 0, pitch: 0, roll: 0, turn: 0, bend: 0, side: 0, twist: 0, nod: 0 };

export function stance({ legs, arms, ...body }: Stance): Posture {
  const made = relaxed().fill(Number.NaN);
  for (const [angle, value] of Object.entries({ ...UPRIGHT, ...body })) {
    made[AT[angle as Angle]] = value;
  }
  for (const [i, limb] of LIMBS.entries()) {
    if (legs) made.set(legs.slice(3 * i, 3 * i + 3), AT[limb.leg]);
    if (arms) made.set(arms.slice(3 * i, 3 * i + 3), AT[limb.arm]);
  }
  return made;
}

/** The same seen in a mirror. */
export function mirrored(from: Posture): Posture {
  const made = relaxed();
  for (const [i, angle] of ANGLES.entries()) {
    if (angle.startsWith('right')) made[i] = from[AT[angle.replace('right', 'left') as Angle]]!;
    else if (angle.startsWith('left')) made[i] = from[AT[angle.replace('left', 'right') as Angle]]!;
    else made[i] = ['roll', 'turn', 'side', 'twist', 'look'].includes(angle) ? -from[i]! : from[i]!;
  }
  return made;
}

export const angle = (of: Posture, name: Angle): number => of[AT[name]]!;
export function setAngle(of: Posture, name: Angle, value: number): void {
  of[AT[name]] = value;
}

/** Moves a posture towards another one by a share of the way. */
export function blend(from: Posture, to: Posture, share: number): void {
  for (let i = 0; i < from.length; i++) {
    const value = to[i]!;
    if (!Number.isNaN(value)) from[i]! += (value - from[i]!) * share;
  }
}

/** The hips of somebody who lies on the ground. */
const LYING = 0.15;

/** How far a foot reaches below its hip joint; `tilt` is the body's lean towards that side. */
function drop(of: Posture, limb: (typeof LIMBS)[number], tilt: number): number {
  const thigh = of[AT[limb.leg]]! - of[AT.pitch]!;
  const shin = thigh - of[AT[limb.knee]]!;
  return Math.cos(of[AT[limb.out]]! - tilt) * (THIGH * Math.cos(thigh) + SHIN * Math.cos(shin));
}

/** Height at which the hips stand so that the lower foot touches the ground. */
function hipHeight(of: Posture): number {
  const roll = of[AT.roll]!;
  const reach = Math.max(drop(of, LIMBS[0]!, -roll), drop(of, LIMBS[1]!, roll));
  return Math.max(LYING, reach + ANKLE + HIP_RISE * Math.cos(roll), of[AT.height]!);
}

/** Bends the joints and puts the figure on the ground. */
export function strike(of: Posture, joints: Joints): void {
  const to = (name: Angle) => of[AT[name]]!;
  const hips = joints.at('hips');
  hips.position.y = hipHeight(of);
  hips.rotation.set(to('pitch'), to('turn'), -to('roll'));
  joints.at('spine').rotation.set(to('bend'), to('twist'), -to('side'));
  joints.at('head').rotation.set(to('nod'), to('look'), 0);
  for (let i = 0; i < LIMBS.length; i++) {
    const hand = i as Hand;
    const { leg, out, knee, foot, arm, wing, elbow } = LIMBS[i]!;
    const outwards = hand === 0 ? -1 : 1;
    joints.at('leg', hand).rotation.set(-to(leg), 0, outwards * to(out));
    joints.at('knee', hand).rotation.x = to(knee);
    joints.at('foot', hand).rotation.x = to(foot);
    joints.at('arm', hand).rotation.set(-to(arm), 0, outwards * to(wing));
    joints.at('elbow', hand).rotation.x = -to(elbow);
  }
}
