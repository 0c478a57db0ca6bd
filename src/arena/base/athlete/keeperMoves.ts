import { clamp } from '#common';
import { PARAMS, type ViewPlayer } from '#engine';
import { blend, type Posture, posture, setAngle } from './posture.ts';

const READY = posture({
  pitch: 0.12,
  bend: 0.28,
  nod: -0.25,
  height: 0,
  rightLeg: 0.62,
  rightOut: 0.2,
  rightKnee: 0.85,
  rightFoot: -0.2,
  rightArm: 0.55,
  rightWing: 0.45,
  rightElbow: 0.9,
  leftLeg: 0.62,
  leftOut: 0.2,
  leftKnee: 0.85,
  leftFoot: -0.2,
  leftArm: 0.55,
  leftWing: 0.45,
  leftElbow: 0.9,
});
const HOLDING = posture({
  bend: 0.1,
  rightArm: 0.5,
  rightWing: 0.05,
  rightElbow: 1.35,
  leftArm: 0.5,
  leftWing: 0.05,
  leftElbow: 1.35,
});
const REACHING = posture({
  bend: -0.05,
  nod: -0.4,
  height: 1.15,
  rightLeg: 0.7,
  rightKnee: 1.2,
  leftLeg: -0.1,
  leftKnee: 0.3,
  rightArm: 2.8,
  rightWing: 0.1,
  rightElbow: 0.15,
  leftArm: 2.8,
  leftWing: 0.1,
  leftElbow: 0.15,
});
/** Arms and legs spread before a shot from close by. */
const SPREAD = posture({
  pitch: 0.05,
  bend: 0.1,
  height: 0,
  rightLeg: 0.5,
  rightOut: 0.6,
  rightKnee: 0.7,
  rightArm: 0.5,
  rightWing: 1.1,
  rightElbow: 0.3,
  leftLeg: 0.5,
  leftOut: 0.6,
  leftKnee: 0.7,
  leftArm: 0.5,
  leftWing: 1.1,
  leftElbow: 0.3,
});
const STRETCHED = posture({
  bend: 0,
  side: 0,
  twist: 0,
  turn: 0,
  nod: -0.1,
  look: 0,
  rightLeg: 0,
  rightOut: 0.05,
  rightKnee: 0.15,
  rightFoot: 0.6,
  rightArm: 2.85,
  rightWing: 0.1,
  rightElbow: 0.1,
  leftLeg: 0.35,
  leftOut: 0.05,
  leftKnee: 0.75,
  leftFoot: 0.6,
  leftArm: 2.75,
  leftWing: 0.1,
  leftElbow: 0.15,
});
const TUCKED = posture({
  bend: 0.4, rightLeg: 1.5, rightKnee: 2.1, rightArm: 1.2, rightElbow: 0.9,
  leftLeg: 1.3, leftKnee: 2.1, leftArm: 1.2, leftElbow: 0.9,
});
const ON_ALL_FOURS = posture({
  pitch: 0.9,
  roll: 0,
  bend: 0.35,
  side: 0,
  twist: 0,
  turn: 0,
  nod: -0.6,
  look: 0,
  height: 0.4,
  rightLeg: 1.9,
  rightOut: 0.1,
  rightKnee: 1.7,
  rightFoot: 0.3,
  rightArm: 1.2,
  rightWing: 0.15,
  rightElbow: 0.2,
  leftLeg: 1.1,
  leftOut: 0.1,
  leftKnee: 1.9,
  leftFoot: 0.6,
  leftArm: 1.2,
  leftWing: 0.15,
  leftElbow: 0.2,
});

/** Heights of the hips at a dive's peak. */
const PEAK = { low: 0.34, mid: 0.74, high: 1.2 };
const STANDING = 0.95;
const LYING = 0.15;
/** Lean of a body that lies. */
const FLAT = 1.5;

/** The way a keeper fell, as he sees it: a unit vector ahead and to his left. */
export interface Fall {
  ahead: number;
  aside: number;
}

const smooth = (k: number): number => k * k * (3 - 2 * k);

function lean(of: Posture, { ahead, aside }: Fall, by: number): void {
  setAngle(of, 'pitch', by * ahead);
  setAngle(of, 'roll', by * aside);
}

type Dive = Extract<ViewPlayer['gkMove'], { kind: 'dive' }>;

function dive(of: Posture, move: Dive, fall: Fall): void {
  const rise = smooth(clamp(move.age / move.tp, 0, 1));
  const land = clamp((move.age - move.tp) / PARAMS.GK_LAND, 0, 1);
  blend(of, STRETCHED, Math.min(1, 1.6 * rise));
  lean(of, fall, (move.cls === 'high' ? 1.15 : 1.35) * rise + (FLAT - 1.35) * land);
  const peak = STANDING + (PEAK[move.cls] - STANDING) * rise;
  setAngle(of, 'height', peak + (LYING - peak) * land * land);
}

/** From the ground over a roll onto hands and knees to his feet. */
function getUp(of: Posture, down: number, fall: Fall): void {
  const up = 1 - clamp(down / PARAMS.GK_GETUP, 0, 1);
  const rise = smooth(clamp((up - 0.55) / 0.45, 0, 1));
  if (rise > 0) {
    blend(of, ON_ALL_FOURS, 1 - rise);
    return;
  }
  blend(of, STRETCHED, 1);
  lean(of, fall, FLAT);
  setAngle(of, 'height', LYING);
  blend(of, TUCKED, smooth(clamp(up / 0.25, 0, 1)));
  blend(of, ON_ALL_FOURS, smooth(clamp((up - 0.2) / 0.35, 0, 1)));
}

/** What a keeper's own moves make of his posture; false when he just stands or runs. */
export function keep(of: Posture, p: ViewPlayer, fall: Fall, ballNear: boolean): boolean {
  if (p.gkMove?.kind === 'dive') dive(of, p.gkMove, fall);
  else if (p.down > 0) getUp(of, p.down, fall);
  else if (p.gkMove?.kind === 'block') blend(of, SPREAD, 1);
  else if (p.crossSoon !== null && p.crossSoon < 0.35) blend(of, REACHING, 1 - p.crossSoon / 0.35);
  else if (p.holding) blend(of, HOLDING, 1);
  else if (ballNear) blend(of, READY, clamp(1 - Math.hypot(p.vx, p.vy) / 3, 0, 1));
  else return false;
  return true;
}
