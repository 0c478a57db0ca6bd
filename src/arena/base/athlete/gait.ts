import { clamp } from '#common';
import { angle, LIMBS, type Posture, setAngle } from './posture.ts';
import { ANKLE, HIP_RISE, SHIN, THIGH } from './skeleton.ts';

/** How a figure moves over the ground, as it feels it itself. */
export interface Stride {
  /** Radians through its two steps: half a turn each. */
  phase: number;
  /** m/s. */
  speed: number;
  /** Direction of travel, a unit vector: ahead, and to its left. */
  ahead: number;
  aside: number;
  /** Acceleration ahead and to its left, m/s². */
  surge: number;
  sway: number;
}

/** Metres covered by two steps. */
export const strideLength = (speed: number): number => 0.9 + 0.47 * speed;

/**
 * Walks or runs: a foot that carries the body stays where it stands while the body moves on, then
 * swings ahead of it.
 */
export function walk(of: Posture, stride: Stride): void {
  const { phase, speed, ahead, aside, surge, sway } = stride;
  const moving = clamp(speed / 0.6, 0, 1);
  const run = clamp((speed - 1.5) / 4.5, 0, 1);
  const lean = clamp(0.02 * speed * ahead + 0.035 * surge, -0.25, 0.4);
  const pitch = 0.35 * lean;
  const roll = clamp(0.035 * sway, -0.3, 0.3);
  const swing = Math.sin(phase);
  const hip = ANKLE + 0.82 - 0.02 * moving - 0.07 * run;
  setAngle(of, 'height', hip + HIP_RISE + 0.03 * run * Math.abs(swing));
  setAngle(of, 'pitch', pitch);
  setAngle(of, 'roll', roll);
  setAngle(of, 'turn', -0.12 * run * swing * ahead);
  setAngle(of, 'bend', 0.65 * lean);
  setAngle(of, 'side', 0);
  setAngle(of, 'twist', 0.34 * run * swing * ahead);
  setAngle(of, 'nod', -0.5 * lean);

  // Share of the time that a foot is on the ground, and half the way that the body makes in it.
  const duty = 0.6 - 0.3 * run;
  const half = 0.5 * duty * strideLength(speed) * moving;
  for (let i = 0; i < LIMBS.length; i++) {
    const limb = LIMBS[i]!;
    const turn = (phase / (2 * Math.PI) + 0.25 + i / 2) % 1;
    const lifted = Math.max(0, (turn - duty) / (1 - duty));
    const along =
      lifted > 0
        ? half * (2 * lifted * lifted * (3 - 2 * lifted) - 1)
        : half * (1 - (2 * turn) / duty);
    const lift = (0.08 + 0.34 * run) * moving * Math.sin(Math.PI * lifted ** 0.7);
    const outwards = i === 0 ? -1 : 1;
    stepTo(of, i, along * ahead, 0.03 + outwards * along * aside, hip - ANKLE - lift, pitch, roll);
    // The sole is level on the ground, and its toes hang while it swings.
    setAngle(of, limb.foot, angle(of, limb.leg) - pitch - angle(of, limb.knee) + 1.2 * lift);
    setAngle(of, limb.arm, -0.2 * run - 1.1 * ahead * along);
    setAngle(of, limb.wing, 0.13 + 0.12 * run + 0.25 * Math.abs(aside) * moving);
    setAngle(of, limb.elbow, 0.25 + run * (1.25 - 0.8 * along));
  }
}

/** Bends a leg so that its foot is so far ahead of the hip, outside of it and below it. */
function stepTo(
  of: Posture,
  leg: number,
  ahead: number,
  outside: number,
  below: number,
  pitch: number,
  roll: number,
): void {
  const limb = LIMBS[leg]!;
  const upright = Math.hypot(outside, below);
  const reach = Math.min(Math.hypot(ahead, upright), 0.999 * (THIGH + SHIN));
  const angleAt = (near: number, far: number) =>
    Math.acos((near * near + reach * reach - far * far) / (2 * near * reach));
  const thigh = Math.atan2(ahead, upright) + angleAt(THIGH, SHIN);
  const knee = angleAt(THIGH, SHIN) + angleAt(SHIN, THIGH);
  setAngle(of, limb.leg, thigh + pitch);
  setAngle(of, limb.out, Math.atan2(outside, below) + (leg === 0 ? -roll : roll));
  setAngle(of, limb.knee, knee);
}
