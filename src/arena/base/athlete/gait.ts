import { clamp } from '#common';
import { LIMBS, type Posture, setAngle } from './posture.ts';
import { SHIN, THIGH } from './skeleton.ts';

/** How a figure moves over the ground; speeds in m/s, as seen by the figure. */
export interface Stride {
  /** Radians through its two steps: half a turn each. */
  phase: number;
  speed: number;
  /** Direction of travel, a unit vector: ahead, and to its left. */
  ahead: number;
  aside: number;
  /** Acceleration ahead and to its left, m/s². */
  surge: number;
  sway: number;
}

const LEG = THIGH + SHIN;

/** Metres covered by two steps. */
export const strideLength = (speed: number): number => 0.9 + 0.47 * speed;

const legs = (stride: number) => stride / (2 * Math.PI * LEG);

/**
 * Walks or runs. Each leg swings just so far that its foot stands still on the ground while it
 * carries the body.
 */
export function walk(of: Posture, stride: Stride): void {
  const { phase, speed, ahead, aside, surge, sway } = stride;
  const moving = clamp(speed / 0.6, 0, 1);
  const run = clamp((speed - 1.5) / 4.5, 0, 1);
  const reach = moving * legs(strideLength(speed));
  const swing = Math.sin(phase);

  const lean = clamp(0.02 * speed * ahead + 0.035 * surge, -0.25, 0.4);
  setAngle(of, 'pitch', 0.35 * lean);
  setAngle(of, 'bend', 0.65 * lean);
  setAngle(of, 'roll', clamp(0.035 * sway, -0.3, 0.3));
  setAngle(of, 'side', 0);
  setAngle(of, 'turn', -0.12 * run * swing * ahead);
  setAngle(of, 'twist', 0.34 * run * swing * ahead);
  setAngle(of, 'nod', -0.5 * lean);
  setAngle(of, 'height', run * 0.925);

  for (let i = 0; i < LIMBS.length; i++) {
    const limb = LIMBS[i]!;
    const own = phase + i * Math.PI;
    const sweep = reach * Math.sin(own);
    // The foot comes off the ground behind the body and is down again before it.
    const lifted = Math.max(0, Math.cos(own + 0.4)) * moving;
    const cushion = 0.1 + 0.22 * run;
    const outwards = i === 0 ? -aside : aside;
    setAngle(of, limb.leg, ahead * sweep + 0.14 * run + 0.5 * cushion + 0.3 * lifted);
    setAngle(of, limb.out, 0.05 + 0.8 * outwards * sweep + 0.1 * Math.abs(aside) * moving);
    setAngle(of, limb.knee, cushion + lifted * (0.75 + 1.15 * run));
    setAngle(of, limb.foot, 0.25 * run * lifted - 0.5 * cushion);
    setAngle(of, limb.arm, -0.2 * run - ahead * sweep);
    setAngle(of, limb.wing, 0.13 + 0.12 * run + 0.25 * Math.abs(aside) * moving);
    setAngle(of, limb.elbow, 0.25 + run * (1.25 - 0.45 * Math.sin(own)));
  }
}
