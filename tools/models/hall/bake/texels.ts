/*
 * Lays out the points at which a hall's light is worked out, then turns the light found there into
 * image bytes. `pointsOf` strings all charts of all parts into one list, while `smooth` and
 * `paint` take the light of single charts, so it has to be split in the same order, width × height
 * texels per chart. Smoothing belongs before painting, since it averages linear light and `paint`
 * clips and encodes it.
 */
import { Vector3 } from 'three';
import { type Chart, MARGIN, type Part } from '../atlas.ts';
import { planeOf } from '../surfaces.ts';
import type { Points } from './solids.ts';

/** Texels on an edge look at what is just inside it, not into the neighbouring wall; metres. */
const INSIDE = 0.03;

/** The place of every texel of every chart, row by row. */
export function pointsOf(parts: readonly Part[]): Points {
  const charts = parts.flatMap((part) => part.charts);
  const count = charts.reduce((sum, { width, height }) => sum + width * height, 0);
  const points = { places: new Float32Array(3 * count), normals: new Float32Array(3 * count) };
  let next = 0;
  for (const { quad, width, height } of charts) {
    const { corners, right, up, normal } = planeOf(quad);
    const [a, b, c, d] = corners;
    // The first and last texels would sit right on the quad's edges, so both are pulled inwards:
    // on a 6 m edge 0 becomes 0.005. The cap of 0.3 keeps the two ends apart on narrow quads.
    // `size` must be at least 2, or the division is 0 / 0.
    const share = (i: number, size: number, length: number) => {
      const inset = Math.min(0.3, INSIDE / length);
      return Math.min(1 - inset, Math.max(inset, i / (size - 1)));
    };
    const [low, high] = [new Vector3(), new Vector3()];
    for (let y = 0; y < height; y++) {
      for (let x = 0; x < width; x++) {
        const u = share(x, width, right.length());
        low.lerpVectors(a, b, u);
        high.lerpVectors(d, c, u);
        low.lerp(high, share(y, height, up.length())).toArray(points.places, 3 * next);
        normal.toArray(points.normals, 3 * next++);
      }
    }
  }
  return points;
}

/** Evens out a chart's light by a tent of that many texels each way. */
export function smooth(light: Float32Array, { width, height }: Chart, radius: number): void {
  // A tent splits into a pass along the rows and one along the columns, which works on what the
  // first has left.
  for (const [count, step, lines, stride] of [
    [width, 3, height, 3 * width],
    [height, 3 * width, width, 3],
  ] as const) {
    // Holds the values from before the pass, as `light` is overwritten while neighbours still need
    // them.
    const line = new Float32Array(count);
    for (let start = 0; start < lines; start++) {
      for (let channel = 0; channel < 3; channel++) {
        const first = start * stride + channel;
        for (let i = 0; i < count; i++) line[i] = light[first + i * step]!;
        for (let i = 0; i < count; i++) {
          let [sum, weights] = [0, 0];
          for (let off = -radius; off <= radius; off++) {
            const from = i + off;
            // Texels beyond the edge add no weight either, so borders don't darken: with radius 1
            // an end texel is (2 × own + 1 × neighbour) / 3.
            if (from < 0 || from >= count) continue;
            const weight = radius + 1 - Math.abs(off);
            sum += weight * line[from]!;
            weights += weight;
          }
          light[first + i * step] = sum / weights;
        }
      }
    }
  }
}

const sRGB = (share: number) =>
  share <= 0.0031308 ? 12.92 * share : 1.055 * share ** (1 / 2.4) - 0.055;

/** A part's image: each chart with its edge repeated round it; `lights` are those of its charts. */
export function paint(part: Part, lights: readonly Float32Array[], scale: number): Uint8Array {
  const image = new Uint8Array(3 * part.width * part.height);
  for (const [i, { x, y, width, height }] of part.charts.entries()) {
    const light = lights[i]!;
    // Clamping below finds the nearest edge texel for the margin. The chart needs `MARGIN` free
    // texels on every side, or this writes over its neighbours.
    for (let row = -MARGIN; row < height + MARGIN; row++) {
      for (let column = -MARGIN; column < width + MARGIN; column++) {
        const from = Math.min(height - 1, Math.max(0, row)) * width;
        const texel = 3 * (from + Math.min(width - 1, Math.max(0, column)));
        const to = 3 * ((y + row) * part.width + x + column);
        for (let channel = 0; channel < 3; channel++) {
          // Light at `scale` or above becomes 255; half of it becomes 188.
          const share = Math.min(1, light[texel + channel]! / scale);
          image[to + channel] = Math.round(255 * sRGB(share));
        }
      }
    }
  }
  return image;
}
