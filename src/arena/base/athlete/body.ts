import { BufferAttribute, BufferGeometry } from 'three';
import { CELLS, type Cell, imageOf, NUMBER_WINDOW } from './sheet.ts';
import { type Joint, jointIndex } from './skeleton.ts';

/** What a part of the body is made of; `cloth` shows the outfit's image as it is. */
export type Tint = 'cloth' | 'skin' | 'hair' | 'boots' | 'hands' | 'arms' | 'legs';

/** A cross-section: an ellipse around (x, z) at height y. */
interface Ring {
  y: number;
  rx: number;
  rz: number;
  x?: number;
  z?: number;
  /** The joints that move it, and the second one's share. */
  on: [Joint, Joint?, number?];
}

interface Skin {
  cell: Cell;
  tint: Tint;
  /** First and last of the SIDES around it, from the figure's right by its front. */
  from?: number;
  to?: number;
  /** First and last ring. */
  rings?: [number, number];
  /** Every how many of the SIDES there is an edge; thin limbs need few. */
  step?: number;
  /** Image coordinates are left as shares of this part. */
  loose?: boolean;
  /** Rings stack forwards instead of downwards: y and z change places. */
  forwards?: boolean;
}

const SIDES = 16;

/** A body's shape, shared by everybody who has it. */
export interface Body {
  geometry: BufferGeometry;
  /** What each vertex is made of. */
  tints: Tint[];
  /** Vertices that show the number; their image coordinates are shares of its cell. */
  number: { start: number; end: number };
}

class Sculptor {
  private readonly positions: number[] = [];
  private readonly normals: number[] = [];
  private readonly uvs: number[] = [];
  private readonly joints: number[] = [];
  private readonly weights: number[] = [];
  private readonly faces: number[] = [];
  readonly tints: Tint[] = [];

  get size(): number {
    return this.tints.length;
  }

  /** Stretches a skin over rings given from top to bottom. */
  loft(rings: Ring[], skin: Skin): void {
    const { from = 0, to = SIDES, step = 1, rings: [first, last] = [0, rings.length - 1] } = skin;
    const start = this.size;
    const row = (to - from) / step + 1;
    for (let r = first; r <= last; r++) {
      for (let side = from; side <= to; side += step) {
        this.vertex(rings, r, side, skin);
        if (skin.loose) this.uvs.push((side - from) / (to - from), (r - first) / (last - first));
        else this.uvs.push(...imageOf(skin.cell, side / SIDES, down(rings, r)));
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

  private vertex(rings: Ring[], r: number, side: number, skin: Skin): void {
    const { y, rx, rz, x = 0, z = 0, on } = rings[r]!;
    const angle = (side / SIDES) * 2 * Math.PI;
    const [right, front] = [-Math.cos(angle), Math.sin(angle)];
    const above = rings[Math.max(0, r - 1)]!;
    const below = rings[Math.min(rings.length - 1, r + 1)]!;
    const drop = above.y - below.y || 1;
    // Widening downwards turns the surface up.
    const rise = (below.rx + below.rz - above.rx - above.rz) / 2 / drop;
    const normal = unit(right * rz, rise * Math.sqrt(rx * rz), front * rx);
    const point = [x + right * rx, y, z + front * rz] as const;
    if (skin.forwards) {
      this.positions.push(point[0], point[2], -point[1]);
      this.normals.push(normal[0], normal[2], -normal[1]);
    } else {
      this.positions.push(...point);
      this.normals.push(...normal);
    }
    const [joint, second = joint, share = 0] = on;
    this.joints.push(jointIndex(joint), jointIndex(second), 0, 0);
    this.weights.push(1 - share, share, 0, 0);
    this.tints.push(skin.tint);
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

/** How far down its part a ring lies, as a share. */
const down = (rings: Ring[], r: number): number =>
  (rings[0]!.y - rings[r]!.y) / (rings[0]!.y - rings.at(-1)!.y);

function unit(x: number, y: number, z: number): [number, number, number] {
  const length = Math.hypot(x, y, z) || 1;
  return [x / length, y / length, z / length];
}

const SHIRT: Ring[] = [
  { y: 1.55, rx: 0.062, rz: 0.066, on: ['spine'] },
  { y: 1.52, rx: 0.11, rz: 0.085, on: ['spine'] },
  { y: 1.485, rx: 0.175, rz: 0.105, on: ['spine'] },
  { y: 1.435, rx: 0.212, rz: 0.127, z: 0.006, on: ['spine'] },
  { y: 1.35, rx: 0.212, rz: 0.14, z: 0.01, on: ['spine'] },
  { y: 1.24, rx: 0.196, rz: 0.134, z: 0.008, on: ['spine'] },
  { y: 1.1, rx: 0.18, rz: 0.126, on: ['spine', 'hips', 0.35] },
  { y: 1.0, rx: 0.186, rz: 0.134, on: ['hips'] },
  { y: 0.9, rx: 0.2, rz: 0.15, on: ['hips'] },
];
/** First and last ring of the shirt that the number covers. */
const NUMBER_RINGS: [number, number] = [3, 6];

const NECK_AND_HEAD: Ring[] = [
  { y: 1.862, rx: 0.004, rz: 0.004, z: -0.01, on: ['head'] },
  { y: 1.85, rx: 0.045, rz: 0.055, z: -0.008, on: ['head'] },
  { y: 1.82, rx: 0.073, rz: 0.088, z: -0.004, on: ['head'] },
  { y: 1.77, rx: 0.085, rz: 0.104, on: ['head'] },
  { y: 1.72, rx: 0.085, rz: 0.105, z: 0.004, on: ['head'] },
  { y: 1.67, rx: 0.078, rz: 0.1, z: 0.008, on: ['head'] },
  { y: 1.63, rx: 0.064, rz: 0.086, z: 0.016, on: ['head'] },
  { y: 1.605, rx: 0.048, rz: 0.06, z: 0.014, on: ['head'] },
  { y: 1.58, rx: 0.056, rz: 0.058, z: -0.004, on: ['head', 'spine', 0.4] },
  { y: 1.5, rx: 0.06, rz: 0.062, z: -0.006, on: ['spine'] },
];

/** `volume`: how far it stands off the head. */
const hair = (volume: number): Ring[] =>
  [0, 1, 2, 3, 4, 5].map((i) => {
    const ring = NECK_AND_HEAD[i]!;
    const off = i < 4 ? volume : volume * 0.7;
    return {
      ...ring,
      y: ring.y + (i < 3 ? volume : 0),
      rx: ring.rx + off,
      rz: ring.rz + off,
      z: (ring.z ?? 0) - 0.012,
    };
  });

const PELVIS: Ring[] = [
  { y: 1.02, rx: 0.168, rz: 0.118, on: ['hips'] },
  { y: 0.92, rx: 0.182, rz: 0.132, on: ['hips'] },
  { y: 0.84, rx: 0.16, rz: 0.122, on: ['hips'] },
  { y: 0.8, rx: 0.05, rz: 0.06, on: ['hips'] },
];

interface Limbs {
  trouser: Ring[];
  leg: Ring[];
  sock: Ring[];
  boot: Ring[];
  sleeve: Ring[];
  arm: Ring[];
  hand: Ring[];
}

function limbs(side: -1 | 1): Limbs {
  const [leg, knee, foot, arm, elbow] = (
    side < 0
      ? ['rightLeg', 'rightKnee', 'rightFoot', 'rightArm', 'rightElbow']
      : ['leftLeg', 'leftKnee', 'leftFoot', 'leftArm', 'leftElbow']
  ) as [Joint, Joint, Joint, Joint, Joint];
  const at = (x: number) => side * x;
  return {
    trouser: [
      { y: 0.94, x: at(0.088), rx: 0.098, rz: 0.124, on: ['hips', leg, 0.3] },
      { y: 0.86, x: at(0.094), rx: 0.104, rz: 0.126, on: [leg, 'hips', 0.25] },
      { y: 0.76, x: at(0.1), rx: 0.106, rz: 0.12, on: [leg] },
      { y: 0.62, x: at(0.104), rx: 0.112, rz: 0.122, on: [leg] },
      { y: 0.625, x: at(0.102), rx: 0.07, rz: 0.08, on: [leg] },
    ],
    leg: [
      { y: 0.74, x: at(0.1), rx: 0.082, rz: 0.088, on: [leg] },
      { y: 0.6, x: at(0.1), rx: 0.07, rz: 0.076, on: [leg] },
      { y: 0.52, x: at(0.1), rx: 0.057, rz: 0.062, z: 0.006, on: [leg, knee, 0.4] },
      { y: 0.46, x: at(0.1), rx: 0.054, rz: 0.058, z: 0.002, on: [knee, leg, 0.25] },
      { y: 0.4, x: at(0.1), rx: 0.056, rz: 0.062, z: -0.008, on: [knee] },
    ],
    sock: [
      { y: 0.44, x: at(0.1), rx: 0.058, rz: 0.062, z: -0.002, on: [knee] },
      { y: 0.36, x: at(0.1), rx: 0.061, rz: 0.069, z: -0.012, on: [knee] },
      { y: 0.26, x: at(0.1), rx: 0.054, rz: 0.06, z: -0.01, on: [knee] },
      { y: 0.14, x: at(0.1), rx: 0.041, rz: 0.046, z: -0.006, on: [knee] },
      { y: 0.06, x: at(0.1), rx: 0.042, rz: 0.05, on: [foot] },
    ],
    // From heel to toe: y counts backwards and z upwards.
    boot: [
      { y: 0.08, x: at(0.1), rx: 0.006, rz: 0.006, z: 0.05, on: [foot] },
      { y: 0.075, x: at(0.1), rx: 0.028, rz: 0.036, z: 0.05, on: [foot] },
      { y: 0.04, x: at(0.1), rx: 0.044, rz: 0.058, z: 0.062, on: [foot] },
      { y: -0.04, x: at(0.101), rx: 0.046, rz: 0.05, z: 0.054, on: [foot] },
      { y: -0.12, x: at(0.103), rx: 0.05, rz: 0.036, z: 0.042, on: [foot] },
      { y: -0.185, x: at(0.104), rx: 0.036, rz: 0.026, z: 0.034, on: [foot] },
      { y: -0.2, x: at(0.104), rx: 0.012, rz: 0.014, z: 0.03, on: [foot] },
    ],
    sleeve: [
      { y: 1.512, x: at(0.15), rx: 0.012, rz: 0.03, on: ['spine', arm, 0.3] },
      { y: 1.5, x: at(0.178), rx: 0.046, rz: 0.062, on: ['spine', arm, 0.55] },
      { y: 1.45, x: at(0.204), rx: 0.062, rz: 0.074, on: [arm, 'spine', 0.2] },
      { y: 1.37, x: at(0.214), rx: 0.062, rz: 0.07, on: [arm] },
      { y: 1.24, x: at(0.224), rx: 0.066, rz: 0.072, on: [arm] },
      { y: 1.245, x: at(0.222), rx: 0.042, rz: 0.046, on: [arm] },
    ],
    arm: [
      { y: 1.32, x: at(0.214), rx: 0.046, rz: 0.05, on: [arm] },
      { y: 1.22, x: at(0.219), rx: 0.042, rz: 0.045, on: [arm, elbow, 0.3] },
      { y: 1.14, x: at(0.221), rx: 0.042, rz: 0.044, on: [elbow, arm, 0.25] },
      { y: 1.04, x: at(0.222), rx: 0.037, rz: 0.04, on: [elbow] },
      { y: 0.93, x: at(0.222), rx: 0.026, rz: 0.031, on: [elbow] },
    ],
    hand: [
      { y: 0.945, x: at(0.222), rx: 0.026, rz: 0.031, on: [elbow] },
      { y: 0.89, x: at(0.222), rx: 0.024, rz: 0.044, z: 0.004, on: [elbow] },
      { y: 0.82, x: at(0.218), rx: 0.022, rz: 0.042, z: 0.006, on: [elbow] },
      { y: 0.765, x: at(0.214), rx: 0.012, rz: 0.022, z: 0.006, on: [elbow] },
    ],
  };
}

/** An athlete of 1.86 m; `volume` is that of his hair in metres. */
export function sculpt(volume: number): Body {
  const clay = new Sculptor();
  const { shirt, sleeve, shorts, sock, head, plain } = CELLS;
  const number = { start: 0, end: 0 };
  const [first, last] = NUMBER_RINGS;
  const left = NUMBER_WINDOW.left * SIDES;
  const right = NUMBER_WINDOW.right * SIDES;
  const cloth = { cell: shirt, tint: 'cloth' } as const;
  clay.loft(SHIRT, { ...cloth, to: left });
  clay.loft(SHIRT, { ...cloth, from: right });
  clay.loft(SHIRT, { ...cloth, from: left, to: right, rings: [0, first] });
  clay.loft(SHIRT, { ...cloth, from: left, to: right, rings: [last, SHIRT.length - 1] });
  number.start = clay.size;
  clay.loft(SHIRT, { ...cloth, from: left, to: right, rings: [first, last], loose: true });
  number.end = clay.size;

  clay.loft(PELVIS, { cell: shorts, tint: 'cloth' });
  clay.loft(NECK_AND_HEAD, { cell: head, tint: 'skin' });
  const cap = hair(volume);
  clay.loft(cap, { cell: plain, tint: 'hair', rings: [0, 2] });
  clay.loft(cap, { cell: plain, tint: 'hair', from: 6, to: 18, rings: [2, 3] });
  clay.loft(cap, { cell: plain, tint: 'hair', from: 8, to: 16, rings: [3, 5] });
  for (const side of [-1, 1] as const) {
    const part = limbs(side);
    clay.loft(part.trouser, { cell: shorts, tint: 'cloth', step: 2 });
    clay.loft(part.leg, { cell: plain, tint: 'legs', step: 2 });
    clay.loft(part.sock, { cell: sock, tint: 'cloth', step: 2 });
    clay.loft(part.boot, { cell: plain, tint: 'boots', step: 2, forwards: true });
    clay.loft(part.sleeve, { cell: sleeve, tint: 'cloth', step: 2 });
    clay.loft(part.arm, { cell: plain, tint: 'arms', step: 2 });
    clay.loft(part.hand, { cell: plain, tint: 'hands', step: 2 });
  }
  return { geometry: clay.finish(), tints: clay.tints, number };
}
