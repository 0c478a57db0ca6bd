import { type Object3D, Vector3 } from 'three';
import { FINGERS, FLEX_EXTRA, PHALANGES, SIDES } from '../assetContract.ts';
import type { DigitJoint } from './actor.ts';
import { curlGain } from './curlGain.ts';

/** A model's finger joints; those that don't say how they bend are left out. */
export function digits(nodes: ReadonlyMap<string, Object3D>): DigitJoint[] {
  const joints: DigitJoint[] = [];
  for (const side of SIDES) {
    for (const finger of FINGERS) {
      for (const phalanx of PHALANGES) {
        const node = nodes.get(`${finger}${phalanx}${side}`);
        const axis: [number, number, number] | undefined = node?.userData[FLEX_EXTRA];
        if (!node || !axis) continue;
        const gain = curlGain(finger, phalanx);
        joints.push({ node, axis: new Vector3(...axis).normalize(), gain });
      }
    }
  }
  return joints;
}
