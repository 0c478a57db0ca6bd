import { Vector3 } from 'three';
import { Clay } from '../clay.ts';
import { letter } from '../lettering.ts';
import type { Builder, Spot } from './surfaces.ts';

const NAME = 'TORVANE';
/** Height of the band over the suites at which signs hang. */
const BAND = 9.64;

/** Glowing letters about a place. */
export function write(side: Builder, text: string, at: Spot, height: number): void {
  const clay = new Clay();
  const plate = {
    role: '',
    on: [],
    middle: new Vector3(...at),
    right: new Vector3(side.isMirrored ? -1 : 1, 0, 0),
    up: new Vector3(0, 1, 0),
    height,
    half: 0.75,
  };
  letter(clay, plate, text);
  // Each stroke is a sheet of two rows of two points, the upper one first.
  for (let i = 0; i < clay.points.length; i += 4) {
    const [a, b, d, c] = clay.points.slice(i, i + 4).map(({ at }) => at.toArray() as Spot);
    if (side.isMirrored) side.quad('screen-white', c!, d!, a!, b!);
    else side.quad('screen-white', d!, c!, b!, a!);
  }
}

/** The arena's own name again and again, between slanting stripes. */
export function writeBand(side: Builder, places: readonly number[], z: number): void {
  for (const middle of places) {
    write(side, NAME, [middle, BAND, z], 0.6);
    for (const way of [-1, 1]) {
      for (let stripe = 0; stripe < 5; stripe++) {
        const x = middle + way * (3.1 + 0.42 * stripe);
        const [low, high] = [BAND - 0.3, BAND + 0.3];
        side.quad(
          'amber',
          [x - 0.22, low, z],
          [x - 0.04, low, z],
          [x + 0.22, high, z],
          [x + 0.04, high, z],
        );
      }
    }
  }
}
