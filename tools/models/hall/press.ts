/*
 * Adds the press to the hall: stools with photographers behind both ends, and two platforms with a
 * seated operator and a camera. The ends share one set of numbers, as the Builder turns and
 * mirrors them.
 */
import { Builder, type Hall, type Range } from './surfaces.ts';

/** Television's cameras in the far corners, and photographers behind the boards beside the goals. */
export function buildPress(hall: Hall): void {
  for (const end of ['left', 'right'] as const) {
    const behind = new Builder(hall, 'LOWER', end);
    for (const x of [-13.5, -9, -5.5, 5.2, 8.4, 12.6]) {
      behind.box('bench', [x - 0.22, x + 0.22], [0, 0.4], [-29.1, -28.7], 'bottom');
      // On the left, x = -13.5 lands at [-28.9, 0, 13.5], on the right at [28.9, 0, 13.5].
      // `buildTier` seeds its chance with the number of sitters, so another seat here changes who
      // sits in tiers built later.
      behind.seat([x, 0, -28.9], true);
      behind.box('casing', [x - 0.1, x + 0.1], [1, 1.16], [-28.5, -28.2]);
    }
  }
  const floor = new Builder(hall, 'LOWER');
  for (const middle of [-27.4, 27.4]) {
    const across = (half: number): Range => [middle - half, middle + half];
    floor.box('casing', across(0.9), [0, 0.3], [-21, -19.2], 'bottom');
    floor.box('bench', across(0.25), [0.3, 0.72], [-20.7, -20.3], 'bottom');
    floor.seat([middle, 0.3, -20.5], true);
    floor.box('casing', across(0.08), [0.3, 1.3], [-19.7, -19.54], 'bottom');
    floor.box('truss', across(0.2), [1.3, 1.66], [-20, -19.3]);
    floor.box('casing', across(0.13), [1.36, 1.6], [-19.3, -18.9]);
  }
}
