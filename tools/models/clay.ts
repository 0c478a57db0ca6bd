import { Vector3 } from 'three';
import type { Control } from '../../src/arena/assetContract.ts';

/** Shares of the controls that move a point; they add up to 1. */
export type Hold = readonly (readonly [Control, number])[];

export interface Point {
  at: Vector3;
  on: Hold;
  /** Image coordinates; v = 1 is the top. */
  uv?: readonly [number, number];
  /** How dark it is painted: 1 leaves its material's colour. */
  shade?: number;
}

/** A cross-section of a part. */
export interface Ring {
  at: Vector3;
  /** Half its width, and how deep it is in front of its middle and behind. */
  wide: number;
  front: number;
  back?: number;
  /** 2 is an ellipse; the higher, the boxier, in front and behind. */
  square?: readonly [number, number];
  on: Hold | ((at: Vector3) => Hold);
  /** What the part is made of from here on. */
  role?: string;
  shade?: number;
  /** Depth of the cloth's folds. */
  folds?: number;
}

interface Loft {
  role: string;
  sides: number;
  /** Directions of a ring's width and front; the rings follow each other along front × across. */
  across?: Vector3;
  front?: Vector3;
  /** Image coordinates of a point by its share of the way round and its place. */
  uv?: (round: number, at: Vector3) => readonly [number, number];
}

const X = new Vector3(1, 0, 0);
const Z = new Vector3(0, 0, 1);

/** Surfaces of one figure before they are cut up by what they are made of. */
export class Clay {
  readonly points: Point[] = [];
  readonly faces: { corners: [number, number, number]; role: string }[] = [];
  /** Where each surface's points begin: normals are smooth within a surface only. */
  readonly sheets: number[] = [];

  /**
   * A grid of points, given row by row; rows × columns look outwards. One that is joined to the sheet
   * before it goes on smoothly from there.
   */
  sheet(rows: Point[][], roleOf: string | ((row: number) => string), joined = false): void {
    const start = this.points.length;
    if (!joined) this.sheets.push(start);
    const width = rows[0]!.length;
    for (const row of rows) this.points.push(...row);
    for (let r = 0; r < rows.length - 1; r++) {
      for (let c = 0; c < width - 1; c++) {
        const role = typeof roleOf === 'string' ? roleOf : roleOf(r);
        const a = start + r * width + c;
        const b = a + width;
        this.face(a, b, a + 1, role);
        this.face(a + 1, b, b + 1, role);
      }
    }
  }

  /** Leaves out triangles without an area, as where a row closes to a tip. */
  private face(a: number, b: number, c: number, role: string): void {
    const [p, q, r] = [a, b, c].map((i) => this.points[i]!.at) as [Vector3, Vector3, Vector3];
    const area = q.clone().sub(p).cross(r.clone().sub(p)).length();
    if (area > 1e-9) this.faces.push({ corners: [a, b, c], role });
  }

  loft(rings: readonly Ring[], { role, sides, across = X, front = Z, uv }: Loft): void {
    const roles: string[] = [];
    const rows = rings.map((ring, r) => {
      roles.push(ring.role ?? roles.at(-1) ?? role);
      return Array.from({ length: sides + 1 }, (_, side): Point => {
        const round = side / sides;
        const angle = 2 * Math.PI * round;
        const [cos, sin] = side === sides ? [1, 0] : [Math.cos(angle), Math.sin(angle)];
        const power = ring.square?.[sin >= 0 ? 0 : 1] ?? 2;
        const size = (Math.abs(cos) ** power + Math.abs(sin) ** power) ** (-1 / power);
        const fold =
          1 + (ring.folds ?? 0) * Math.sin(5 * angle + 1.3 * r + 2 * Math.sin(3 * angle));
        const depth = sin >= 0 ? ring.front : (ring.back ?? ring.front);
        const at = ring.at
          .clone()
          .addScaledVector(across, -cos * size * ring.wide * fold)
          .addScaledVector(front, sin * size * depth * fold);
        const on = typeof ring.on === 'function' ? ring.on(at) : ring.on;
        return { at, on, uv: uv?.(round, at), shade: ring.shade };
      });
    });
    this.sheet(rows, (row) => roles[row]!);
  }
}

/** 0 to 1 with soft ends while a value goes from one to another. */
export function soft(value: number, from: number, to: number): number {
  const u = Math.min(1, Math.max(0, (value - from) / (to - from)));
  return u * u * (3 - 2 * u);
}

/** Hands over from one control to the next down a chain. */
export function chain(first: Control, ...next: (readonly [Control, number])[]): Hold {
  const hold: [Control, number][] = [[first, 1]];
  for (const [control, share] of next) {
    for (const it of hold) it[1] *= 1 - share;
    hold.push([control, share]);
  }
  return hold.filter(([, share]) => share > 0);
}
