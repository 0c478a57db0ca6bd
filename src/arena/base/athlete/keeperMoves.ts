import { MathUtils } from 'three';
import { clamp } from '#common';
import { PARAMS, type ViewPlayer } from '#engine';
import { angle, blend, type Posture, setAngle, stance } from './posture.ts';

const READY = stance({
  pitch: 0.12,
  bend: 0.28,
  nod: -0.25,
  legs: [0.62, 0.2, 0.85, 0.62, 0.2, 0.85],
  arms: [0.55, 0.45, 0.9, 0.55, 0.45, 0.9],
});
const HOLDING = stance({ bend: 0.1, arms: [0.5, 0.05, 1.35, 0.5, 0.05, 1.35] });
const REACHING = stance({
  height: 1.15,
  bend: -0.05,
  nod: -0.4,
  legs: [0.7, 0.06, 1.2, -0.1, 0.06, 0.3],
  arms: [2.8, 0.1, 0.15, 2.8, 0.1, 0.15],
});
/** Arms and legs spread before a shot from close by. */
const SPREAD = stance({
  pitch: 0.05,
  bend: 0.1,
  legs: [0.5, 0.6, 0.7, 0.5, 0.6, 0.7],
  arms: [0.5, 1.1, 0.3, 0.5, 1.1, 0.3],
});
const STRETCHED = stance({
  nod: -0.1,
  look: 0,
  legs: [0, 0.05, 0.15, 0.35, 0.05, 0.75],
  arms: [2.85, -0.06, 0.1, 2.75, -0.06, 0.15],
});
const TUCKED = stance({
  bend: 0.4,
  legs: [1.5, 0.06, 2.1, 1.3, 0.06, 2.1],
  arms: [1.2, 0.3, 0.9, 1.2, 0.3, 0.9],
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

function lean(of: Posture, { ahead, aside }: Fall, by: number): void {
  setAngle(of, 'pitch', by * ahead);
  setAngle(of, 'roll', by * aside);
}

type Dive = Extract<ViewPlayer['gkMove'], { kind: 'dive' }>;

/** Stretched to the ball; once he has it he draws it to his chest as he lands. */
function dive(of: Posture, move: Dive, fall: Fall, holding: boolean): void {
  const rise = MathUtils.smoothstep(move.age, 0, move.tp);
  const land = clamp((move.age - move.tp) / PARAMS.GK_LAND, 0, 1);
  blend(of, STRETCHED, Math.min(1, 1.6 * rise));
  if (holding) blend(of, HOLDING, land);
  lean(of, fall, (move.cls === 'high' ? 1.15 : 1.35) * rise + (FLAT - 1.35) * land);
  const peak = STANDING + (PEAK[move.cls] - STANDING) * rise;
  setAngle(of, 'height', peak + (LYING - peak) * land * land);
}

/** From the ground he draws up his legs, rolls over them and stands up. */
function getUp(of: Posture, down: number, fall: Fall, holding: boolean): void {
  const time = 1 - clamp(down / PARAMS.GK_DOWN, 0, 1);
  const stands = MathUtils.smoothstep(time, 0.4, 1);
  const height = LYING + (angle(of, 'height') - LYING) * stands;
  blend(of, STRETCHED, 1 - stands);
  blend(of, TUCKED, MathUtils.smoothstep(time, 0, 0.45) * (1 - stands));
  if (holding) blend(of, HOLDING, 1);
  lean(of, fall, FLAT * (1 - MathUtils.smoothstep(time, 0.15, 0.85)));
  setAngle(of, 'height', height);
}

/** What a keeper's own moves make of his posture; false when he just stands or runs. */
export function keep(of: Posture, p: ViewPlayer, fall: Fall, ballNear: boolean): boolean {
  if (p.gkMove?.kind === 'dive') dive(of, p.gkMove, fall, p.holding);
  else if (p.down > 0) getUp(of, p.down, fall, p.holding);
  else if (p.gkMove?.kind === 'block') blend(of, SPREAD, 1);
  else if (p.crossSoon !== null && p.crossSoon < 0.35) blend(of, REACHING, 1 - p.crossSoon / 0.35);
  else if (p.holding) blend(of, HOLDING, 1);
  else if (ballNear) blend(of, READY, clamp(1 - Math.hypot(p.vx, p.vy) / 3, 0, 1));
  else return false;
  return true;
}
