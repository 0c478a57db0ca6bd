import { BufferAttribute, BufferGeometry } from 'three';
import { type Cell, imageOf } from './sheet.ts';
import { type Hand, type Joint, jointIndex } from './skeleton.ts';

/** A cross-section of a part of the body: an ellipse at height y. */
export interface Ring {
  y: number;
  /** Half its width and depth. */
  rx: number;
  rz: number;
  /** Its middle: outwards from the body's, and forwards. */
  x?: number;
  z?: number;
  /** The joints that move it, and the second one's share. */
  on: [Joint, Joint?, number?];
}

export interface Skin<Tint> {
  cell: Cell;
  tint: Tint;
  hand?: Hand;
  /** First and last of the SIDES around it, from the figure's right by its front. */
  from?: number;
  to?: number;
  /** First and last ring. */
  rings?: [number, number];
  /** Every how many of the SIDES there is an edge; thin limbs need few. */
  step?: number;
  /** Image coordinates are left as shares of this part. */
  loose?: boolean;
  /** Rings stack forwards instead of downwards: y counts backwards and z upwards. */
  forwards?: boolean;
}

export const SIDES = 16;
/** Half the width of a ring that is the tip of a part, metres. */
const TIP = 0.025;

/** Builds a body out of skins stretched over rings. */
export class Sculptor<Tint> {
  private readonly positions: number[] = [];
  private readonly normals: number[] = [];
  private readonly uvs: number[] = [];
  private readonly joints: number[] = [];
  private readonly weights: number[] = [];
  private readonly faces: number[] = [];
  /** What each vertex is made of. */
  readonly tints: Tint[] = [];

  /** Stretches a skin over rings given from top to bottom. */
  loft(rings: Ring[], skin: Skin<Tint>): void {
    const { from = 0, to = SIDES, step = 1, rings: [first, last] = [0, rings.length - 1] } = skin;
    const start = this.tints.length;
    const row = (to - from) / step + 1;
    const whole = rings[0]!.y - rings.at(-1)!.y;
    for (let r = first; r <= last; r++) {
      for (let side = from; side <= to; side += step) {
        this.vertex(rings, r, side, skin);
        const down = (rings[0]!.y - rings[r]!.y) / whole;
        if (skin.loose) this.uvs.push((side - from) / (to - from), (r - first) / (last - first));
        else this.uvs.push(...imageOf(skin.cell, side / SIDES, down));
      }
    }
    for (let r = 0; r < last - first; r++) {
      for (let side = 0; side < row - 1; side++) {
        const a = start + r * row + side;
        const b = a + row;
        this.faces.push(a, b, a + 1, a + 1, b, b + 1);
      }
    }
  }

  private vertex(rings: Ring[], r: number, side: number, skin: Skin<Tint>): void {
    const { y, rx, rz, x = 0, z = 0, on } = rings[r]!;
    const { hand = 0, tint, forwards } = skin;
    const angle = (side / SIDES) * 2 * Math.PI;
    const [right, front] = [-Math.cos(angle), Math.sin(angle)];
    const above = rings[Math.max(0, r - 1)]!;
    const below = rings[Math.min(rings.length - 1, r + 1)]!;
    // Widening downwards turns the surface up.
    const rise = (below.rx + below.rz - above.rx - above.rz) / 2 / (above.y - below.y || 1);
    const point = [(hand === 0 ? -x : x) + right * rx, y, z + front * rz] as const;
    // Where a part closes to a tip, its surface faces along it.
    const aside = Math.max(rx, rz) < TIP ? 0 : 1;
    const normal = [aside * right * rz, rise * Math.sqrt(rx * rz), aside * front * rx] as const;
    const length = Math.hypot(...normal) || 1;
    const turned = ([px, py, pz]: readonly [number, number, number]) =>
      forwards ? [px, pz, -py] : [px, py, pz];
    this.positions.push(...turned(point));
    this.normals.push(...turned(normal).map((value) => value / length));
    const [joint, second = joint, share = 0] = on;
    this.joints.push(jointIndex(joint, hand), jointIndex(second, hand), 0, 0);
    this.weights.push(1 - share, share, 0, 0);
    this.tints.push(tint);
  }

  finish(): BufferGeometry {
    const geometry = new BufferGeometry();
    geometry.setAttribute('position', new BufferAttribute(new Float32Array(this.positions), 3));
    geometry.setAttribute('normal', new BufferAttribute(new Float32Array(this.normals), 3));
    geometry.setAttribute('uv', new BufferAttribute(new Float32Array(this.uvs), 2));
    geometry.setAttribute('skinIndex', new BufferAttribute(new Uint8Array(this.joints), 4));
    geometry.setAttribute('skinWeight', new BufferAttribute(new Float32Array(this.weights), 4));
    geometry.setIndex(this.faces);
    return geometry;
  }
}
