/*
 * Dresses a figure in a tracksuit by giving lists of rings to the clay as lofts, then adds a zip,
 * hands and shoes. The rings of trunk, arm and leg are written once as tables, and dressOfficial
 * goes through the sides so that one table serves both arms or both legs. Roles named in the
 * tables and in the calls tie each surface to its colour. Pieces overlap instead of being joined,
 * so the inner one has to stay narrower where the outer one covers it.
 */
import { Vector3 } from 'three';
import { SIDES } from '../../src/arena/assetContract.ts';
import type { Clay } from './clay.ts';
import {
  type Arm,
  acrossArm,
  arm,
  boot,
  hand,
  type Leg,
  leg,
  shoulder,
  type Trunk,
  trunk,
  trunkHold,
} from './limbs.ts';
import type { Colours } from './modelFile.ts';

/** Closed to the chin, its zip and edges in the league's amber. */
const JACKET: Trunk[] = [
  { y: 1.54, z: -0.008, wide: 0.062, front: 0.06, back: 0.06, shade: 0.5 },
  { y: 1.585, z: -0.004, wide: 0.066, front: 0.068, back: 0.064, role: 'Amber' },
  { y: 1.575, z: -0.004, wide: 0.0715, front: 0.073, back: 0.069, role: 'Jacket' },
  { y: 1.54, z: -0.008, wide: 0.079, front: 0.075, back: 0.073 },
  { y: 1.524, z: -0.01, wide: 0.114, front: 0.08, back: 0.08 },
  { y: 1.507, z: -0.006, wide: 0.186, front: 0.092, back: 0.096 },
  { y: 1.48, wide: 0.211, front: 0.109, back: 0.118, square: [2.3, 2.5] },
  { y: 1.425, wide: 0.213, front: 0.13, back: 0.135, square: [2.4, 2.6] },
  { y: 1.36, wide: 0.206, front: 0.141, back: 0.14, square: [2.4, 2.6], folds: 0.01 },
  { y: 1.28, wide: 0.198, front: 0.141, back: 0.14, square: [2.4, 2.6], folds: 0.014 },
  { y: 1.18, wide: 0.19, front: 0.138, back: 0.137, square: [2.4, 2.5], folds: 0.02 },
  { y: 1.08, wide: 0.187, front: 0.137, back: 0.138, square: [2.4, 2.5], folds: 0.03 },
  { y: 0.98, wide: 0.191, front: 0.141, back: 0.148, square: [2.4, 2.5], folds: 0.03 },
  { y: 0.935, wide: 0.186, front: 0.136, back: 0.144, square: [2.4, 2.4], role: 'Amber' },
  { y: 0.92, wide: 0.18, front: 0.13, back: 0.138, square: [2.4, 2.4], role: 'Jacket' },
  { y: 0.88, wide: 0.183, front: 0.132, back: 0.142, square: [2.4, 2.4] },
  { y: 0.885, wide: 0.165, front: 0.112, back: 0.122, shade: 0.4 },
];

/**
 * The amber edge lies between 0.53 and 0.54, where 'Jacket' is named again. The last ring goes
 * back from 0.565 to 0.56 and is narrower, which turns the cuff inwards and gives its opening a
 * dark inside.
 */
const SLEEVE: Arm[] = [
  ...shoulder(0.056),
  { along: 0.055, outer: -0.001, wide: 0.062, front: 0.07 },
  { along: 0.12, wide: 0.061, front: 0.066, folds: 0.03 },
  { along: 0.19, wide: 0.058, front: 0.062, folds: 0.04 },
  { along: 0.25, wide: 0.055, front: 0.058, folds: 0.05 },
  { along: 0.3, wide: 0.053, front: 0.056, folds: 0.05 },
  { along: 0.35, wide: 0.053, front: 0.056, folds: 0.05 },
  { along: 0.42, wide: 0.05, front: 0.053, folds: 0.04 },
  { along: 0.5, wide: 0.044, front: 0.047, folds: 0.04 },
  { along: 0.53, wide: 0.037, front: 0.04, role: 'Amber' },
  { along: 0.54, wide: 0.034, front: 0.038, role: 'Jacket' },
  { along: 0.565, wide: 0.0325, front: 0.037 },
  { along: 0.56, wide: 0.027, front: 0.033, shade: 0.4 },
];

/**
 * Starts at 1, well above the jacket's lower edge at 0.88, so no gap shows at the waist. The width
 * of 0 at the end closes it below, between the legs.
 */
const PELVIS: Trunk[] = [
  { y: 1, wide: 0.16, front: 0.107, back: 0.115 },
  { y: 0.9, wide: 0.172, front: 0.114, back: 0.13, square: [2.3, 2.3] },
  { y: 0.84, wide: 0.14, front: 0.1, back: 0.118 },
  { y: 0.79, wide: 0.06, front: 0.06, back: 0.08 },
  { y: 0.775, wide: 0, front: 0 },
];

/**
 * Begins inside the jacket and the pelvis piece at 0.95. At the foot it turns inwards like the
 * sleeve, from 0.085 back up to 0.09.
 */
const TROUSER: Leg[] = [
  { y: 0.95, x: -0.01, wide: 0.066, front: 0.085, back: 0.1 },
  { y: 0.89, x: -0.008, wide: 0.084, front: 0.105, back: 0.122 },
  { y: 0.8, wide: 0.093, front: 0.105, back: 0.112 },
  { y: 0.7, x: 0.001, wide: 0.088, front: 0.098, back: 0.097, folds: 0.015 },
  { y: 0.6, x: 0.001, wide: 0.078, front: 0.086, back: 0.08, folds: 0.02 },
  { y: 0.54, wide: 0.072, front: 0.077, back: 0.073, folds: 0.03 },
  { y: 0.5, wide: 0.07, front: 0.074, back: 0.072, folds: 0.03 },
  { y: 0.45, wide: 0.07, front: 0.07, back: 0.076, folds: 0.03 },
  { y: 0.36, wide: 0.068, front: 0.064, back: 0.08, folds: 0.02 },
  { y: 0.24, wide: 0.06, front: 0.06, back: 0.07, folds: 0.03 },
  { y: 0.14, wide: 0.053, front: 0.058, back: 0.062, folds: 0.05 },
  { y: 0.085, wide: 0.053, front: 0.062, back: 0.06, folds: 0.05 },
  { y: 0.09, wide: 0.042, front: 0.05, back: 0.05, shade: 0.4 },
];

/**
 * The keys are the role names that the tables and dressOfficial use; rename them in both places.
 */
export const OFFICIAL_COLOURS: Colours = {
  Jacket: { colour: 0x20293b, roughness: 0.72 },
  Amber: { colour: 0xf08a1d, roughness: 0.6 },
  Trousers: { colour: 0x181d28, roughness: 0.8 },
  Shoes: { colour: 0xe9e6df, roughness: 0.5 },
};

/** Somebody of the league in a tracksuit. */
export function dressOfficial(clay: Clay): void {
  clay.loft(trunk(JACKET), { role: 'Jacket', sides: 28 });
  clay.loft(trunk(PELVIS), { role: 'Trousers', sides: 18 });
  // Follows the jacket's own rings from 1.575 down to 0.98, leaving out the two at the collar's
  // edge and the last four with the amber hem. The zip thus keeps to the front when the jacket's
  // shape changes, but rings added at either end shift what slice cuts off.
  const zip = JACKET.slice(2, -4).map(({ y, z = 0, front }) =>
    [-0.0035, 0.0035].map((x) => {
      // Two points 7 millimetres apart make a row, 4 millimetres before the cloth so that the
      // strip isn't lost in it: at 1.28 the front is 0.141 and the zip 0.145.
      const at = new Vector3(x, y, z + front + 0.004);
      return { at, on: trunkHold(at) };
    }),
  );
  clay.sheet(zip, 'Amber');
  for (const side of SIDES) {
    // The side is handed to arm as well as to acrossArm; both must get the same one.
    clay.loft(arm(side, SLEEVE), { role: 'Jacket', sides: 16, across: acrossArm(side) });
    hand(clay, side, 8);
    clay.loft(leg(side, TROUSER), { role: 'Trousers', sides: 16 });
    boot(clay, side, 'Shoes', 'Amber');
  }
}
