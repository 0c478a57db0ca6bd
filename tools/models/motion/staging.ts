import { curve, type Knot } from './curve.ts';
import type { Pose, Wrist } from './pose.ts';

/** Where something is that is no part of a figure, and its turns about X, Y and Z. */
export interface Thing {
  place: readonly [number, number, number];
  turn: readonly [number, number, number];
}

/** A value that passes through knots and rests at both ends. */
export const ramp = (...knots: Knot[]): ((time: number) => number) => curve(knots);

const BLINK = 0.16;
/** Eyes shut for a moment at these times. */
export const blinking = (at: readonly number[]) => (time: number) => {
  const last = at.findLast((blink) => blink <= time) ?? Number.NEGATIVE_INFINITY;
  return [time - last < BLINK ? Math.sin((Math.PI * (time - last)) / BLINK) : 0] as const;
};

/** Nobody stands quite still. */
export const breathe = (pose: Pose, time: number): Pose => {
  const breath = Math.sin((2 * Math.PI * time) / 3.6);
  const [x, y, z] = pose.chest;
  return { ...pose, chest: [x - 0.012 * breath, y, z] };
};

/** A wrist held at a place. */
export const held = (x: number, y: number, z: number): Wrist => [x, y, z, 1];
