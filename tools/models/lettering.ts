import type { Vector3 } from 'three';
import type { Clay, Hold } from './clay.ts';

/** Each letter's strokes through points on a grid 4 wide and 6 high, from its lower left. */
const STROKES: Readonly<Record<string, string>> = {
  '1': '0526 2620',
  '2': '0516 1636 3645 4544 4400 0040',
  '3': '0516 1636 3645 4544 4433 3313 3342 4241 4130 3010 1001',
  '8': '1636 3645 4544 4433 3313 1304 0405 0516 3342 4241 4130 3010 1001 0102 0213',
  '×': '0145 0541',
  '/': '0046',
  A: '0026 2640 1232',
  B: '0006 0636 3645 4544 4433 3303 3342 4241 4130 3000',
  C: '4536 3616 1605 0501 0110 1030 3041',
  E: '4606 0600 0040 0333',
  I: '0006',
  K: '0006 0346 1440',
  N: '0006 0640 4046',
  O: '1636 3645 4541 4130 3010 1001 0105 0516',
  R: '0006 0636 3645 4544 4433 3303 2340',
  T: '0646 2620',
  V: '0620 2046',
};
const HIGH = 6;
const GAP = 1.6;
/** Half a stroke's breadth where a plate asks for no other. */
const HALF = 0.42;

export interface Plate {
  role: string;
  on: Hold;
  /** The text's middle, the ways to its right and to its top, and the height of a letter. */
  middle: Vector3;
  right: Vector3;
  up: Vector3;
  height: number;
  /** Half a stroke's breadth on the grid. */
  half?: number;
}

/** Puts a flat shape given on a plate's grid, from the upper left to the lower right. */
function quad(clay: Clay, plate: Plate, corners: readonly (readonly [number, number])[]): void {
  const unit = plate.height / HIGH;
  const [a, b, c, d] = corners.map(([x, y]) => ({
    at: plate.middle
      .clone()
      .addScaledVector(plate.right, x * unit)
      .addScaledVector(plate.up, y * unit),
    on: plate.on,
  }));
  clay.sheet(
    [
      [a!, b!],
      [d!, c!],
    ],
    plate.role,
  );
}

/** A stroke from point to point with blunt ends that cover each other's corners. */
export function stroke(
  clay: Clay,
  plate: Plate,
  from: readonly [number, number],
  to: readonly [number, number],
  half = HALF,
): void {
  const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
  const scale = half / Math.hypot(dx, dy);
  const [ax, ay] = [dx * scale, dy * scale];
  const [x0, y0, x1, y1] = [
    from[0] - 0.7 * ax,
    from[1] - 0.7 * ay,
    to[0] + 0.7 * ax,
    to[1] + 0.7 * ay,
  ];
  quad(clay, plate, [
    [x0 - ay, y0 + ax],
    [x1 - ay, y1 + ax],
    [x1 + ay, y1 - ax],
    [x0 + ay, y0 - ax],
  ]);
}

/** Writes a line of text as flat meshes about the plate's middle. */
export function letter(clay: Clay, plate: Plate, text: string): void {
  const signs = [...text].map((sign) =>
    (STROKES[sign]?.split(' ') ?? []).map((line) => [...line].map(Number)),
  );
  const widths = signs.map((lines) =>
    Math.max(0, ...lines.flatMap(([x0 = 0, , x1 = 0]) => [x0, x1])),
  );
  let left = -(widths.reduce((sum, width) => sum + width + GAP, -GAP) / 2);
  for (const [i, lines] of signs.entries()) {
    for (const [x0, y0, x1, y1] of lines as [number, number, number, number][]) {
      stroke(clay, plate, [left + x0, y0 - HIGH / 2], [left + x1, y1 - HIGH / 2], plate.half);
    }
    left += widths[i]! + GAP;
  }
}
