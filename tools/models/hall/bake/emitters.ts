import { Color, Vector3 } from 'three';
import { LAMPS, toScene } from '../lamps.ts';
import { MATERIALS } from '../materials.ts';
import { type Hall, planeOf } from '../surfaces.ts';

/** A flat piece that shines to its front. */
export interface Emitter {
  middle: Vector3;
  /** From its middle to its right and to its upper edge. */
  right: Vector3;
  up: Vector3;
  normal: Vector3;
  area: number;
  /** Watts per square metre and steradian, linear. */
  radiance: Color;
}

/** No piece is longer than this, so that it may count as a point from afar; metres. */
const PIECE = 4.5;
/** Smaller ones are seen but light nothing; square metres. */
const LEAST = 0.1;

function cut(corner: Vector3, across: Vector3, high: Vector3, radiance: Color): Emitter[] {
  const columns = Math.ceil(across.length() / PIECE);
  const rows = Math.ceil(high.length() / PIECE);
  const right = across.clone().divideScalar(2 * columns);
  const up = high.clone().divideScalar(2 * rows);
  const normal = right.clone().cross(up);
  const area = 4 * normal.length();
  normal.normalize();
  return Array.from({ length: columns * rows }, (_, i) => ({
    middle: corner
      .clone()
      .addScaledVector(right, 2 * (i % columns) + 1)
      .addScaledVector(up, 2 * Math.floor(i / columns) + 1),
    right,
    up,
    normal,
    area,
    radiance,
  }));
}

/** The lamps and every glowing surface. */
export function emittersOf({ quads }: Hall): Emitter[] {
  const lamps = LAMPS.flatMap(({ blenderLocation, target, color, watts, sizeMeters }) => {
    const middle = new Vector3(...toScene(blenderLocation));
    const way = new Vector3(...toScene(target)).sub(middle).normalize();
    const right = new Vector3(1, 0, 0).addScaledVector(way, -way.x).setLength(sizeMeters);
    const up = way.clone().cross(right);
    const corner = middle.clone().addScaledVector(right, -0.5).addScaledVector(up, -0.5);
    const radiance = new Color(...color).multiplyScalar(watts / (Math.PI * sizeMeters ** 2));
    return cut(corner, right, up, radiance);
  });
  const surfaces = quads.flatMap((quad) => {
    const { glow, shine } = MATERIALS[quad.material];
    if (glow === undefined || !shine) return [];
    const { corners, right, up } = planeOf(quad);
    if (right.length() * up.length() < LEAST) return [];
    return cut(corners[0], right, up, new Color(glow).multiplyScalar(shine));
  });
  return [...lamps, ...surfaces];
}
