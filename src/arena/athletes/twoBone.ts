import type { Vector3 } from 'three';
import { clamp } from '#common';

const SHORTEST = 0.05;
/** A limb that is quite straight would turn its knee at random. */
const BENT = 0.0001;

/**
 * Where a knee or elbow goes when a limb of two bones reaches from `start` towards `target`, bent
 * towards `bend`. The end of the limb goes to `end`: on the line to the target, as far as it reaches.
 */
export function twoBone(
  start: Vector3,
  target: Vector3,
  bend: Vector3,
  upper: number,
  lower: number,
  joint: Vector3,
  end: Vector3,
): void {
  const way = end.subVectors(target, start);
  const reach = clamp(way.length(), SHORTEST, upper + lower - BENT);
  way.normalize();
  joint.copy(bend).addScaledVector(way, -bend.dot(way)).normalize();
  const along = (upper ** 2 - lower ** 2 + reach ** 2) / (2 * reach);
  joint.multiplyScalar(Math.sqrt(Math.max(0, upper ** 2 - along ** 2)));
  joint.addScaledVector(way, along).add(start);
  end.multiplyScalar(reach).add(start);
}
