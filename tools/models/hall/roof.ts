import { PITCH_LAMP } from '../../../src/arena/assetContract.ts';
import { LAMPS, toScene } from './lamps.ts';
import { Builder, type Hall, type Range, type Spot } from './surfaces.ts';

const CEILING = 18;
const X: Range = [-50, 50];
const Z: Range = [-35, 28];
/** Girders: their lower and upper edges. */
const GIRDER: Range = [15.3, 16.7];

/** Pairs of spotlights on the far girder: where their light leaves it, and where it is lost. */
const BEAMS = [-25, -8.5, 8.5, 25].flatMap((x) =>
  [-1, 1].map((way) => ({
    from: [x + 0.5 * way, 15.2, -20.6] as const,
    to: [x + 5 * way, 6, -17.5] as const,
  })),
);
const HAZE = 0.32;

/** Each is two quads, brightest where they meet. */
function buildBeams(roof: Builder): void {
  for (const { from, to } of BEAMS) {
    const at = ([x, y, z]: Spot, aside: number): Spot => [x + aside, y, z];
    roof.box('casing', [from[0] - 0.2, from[0] + 0.2], [15.1, 15.6], [-20.8, -20.4]);
    roof.haze([0, 0, HAZE, 0], at(to, -1.6), to, from, at(from, -0.14));
    roof.haze([0, 0, 0, HAZE], to, at(to, 1.6), at(from, 0.14), from);
  }
}

/** Ceiling, girders with their crossing bars, and the housings of the lamps. */
export function buildRoof(hall: Hall): void {
  const roof = new Builder(hall, 'ROOF');
  roof.ceiling('ceiling', X, Z, CEILING);
  for (let x = -45; x <= 45; x += 10) {
    for (const y of GIRDER) {
      roof.box('truss', [x - 0.12, x + 0.12], [y - 0.12, y + 0.12], Z, 'ends');
    }
    for (let z = -34; z < 27; z += 3) {
      const [low, high] = GIRDER;
      for (const [from, to] of [
        [low, high],
        [high, low],
      ] as const) {
        const start = from === low ? z : z + 1.5;
        const bar = [
          [x, from, start],
          [x, from, start + 0.14],
          [x, to, start + 1.64],
          [x, to, start + 1.5],
        ] as const;
        roof.quad('truss', ...bar);
        roof.quad('truss', bar[1], bar[0], bar[3], bar[2]);
      }
    }
  }
  for (const z of [-20, -10, 0, 10, 20]) {
    roof.box('truss', X, [14.75, 14.9], [z - 0.1, z + 0.1], 'ends');
  }
  buildBeams(roof);
  for (const { id, blenderLocation, sizeMeters } of LAMPS) {
    if (!id.startsWith(PITCH_LAMP)) continue;
    const [x, y, z] = toScene(blenderLocation);
    const half = sizeMeters / 2;
    // Two long lamps to a place read better than one big square.
    for (const side of [-1, 1]) {
      const across: Range = [z + side * 0.75 - 0.3, z + side * 0.75 + 0.3];
      roof.ceiling('lamp', [x - half, x + half], across, y + 0.02);
      roof.box('casing', [x - half - 0.06, x + half + 0.06], [y + 0.04, y + 0.3], across, 'top');
    }
  }
}
