import { BufferGeometry, Float32BufferAttribute, PlaneGeometry } from 'three';
import type { Blocks } from './blocks.ts';
import type { Seat } from './crowd.ts';
import type { Glow } from './glow.ts';

/** Inner edge of the upper tier: half its length and width, and the radius of its corners. */
const HALF_LENGTH = 33.5;
const HALF_WIDTH = 25.6;
const CORNER = 8;
/** It is open towards the cameras: both arms end here. */
const ARM_END = 27.5;

const ROWS = 13;
const DEPTH = 0.85;
const RISE = 0.62;
const FOOT = 4.2;

const CONCRETE = 0x2a3c52;
const SEATS = 0x1d2f45;
const STEP = 0.75;

/** A point of the horseshoe and the direction outwards. */
interface Post {
  x: number;
  z: number;
  outX: number;
  outZ: number;
}

/** The inner edge from the near left end round the far side to the near right end. */
function edge(): Post[] {
  const posts: Post[] = [];
  const line = (from: Post, to: Post) => {
    const steps = Math.round(Math.hypot(to.x - from.x, to.z - from.z) / STEP);
    for (let i = 0; i < steps; i++) {
      const k = i / steps;
      posts.push({ ...from, x: from.x + k * (to.x - from.x), z: from.z + k * (to.z - from.z) });
    }
  };
  const corner = (side: -1 | 1, from: number, to: number) => {
    const steps = Math.round((CORNER * Math.PI) / 2 / STEP);
    for (let i = 0; i < steps; i++) {
      const angle = from + (i / steps) * (to - from);
      const [outX, outZ] = [Math.cos(angle), -Math.sin(angle)];
      const [x, z] = [side * (HALF_LENGTH - CORNER), CORNER - HALF_WIDTH];
      posts.push({ x: x + CORNER * outX, z: z + CORNER * outZ, outX, outZ });
    }
  };
  const bend = CORNER - HALF_WIDTH;
  const left = { x: -HALF_LENGTH, outX: -1, outZ: 0 };
  const right = { x: HALF_LENGTH, outX: 1, outZ: 0 };
  const far = { z: -HALF_WIDTH, outX: 0, outZ: -1 };
  line({ ...left, z: ARM_END }, { ...left, z: bend });
  corner(-1, Math.PI, Math.PI / 2);
  line({ ...far, x: CORNER - HALF_LENGTH }, { ...far, x: HALF_LENGTH - CORNER });
  corner(1, Math.PI / 2, 0);
  line({ ...right, z: bend }, { ...right, z: ARM_END });
  posts.push({ ...right, z: ARM_END });
  return posts;
}

/** A band along the edge between two offsets outwards and their heights. */
function strip(
  posts: Post[],
  [fromOff, fromY]: [number, number],
  [toOff, toY]: [number, number],
): BufferGeometry {
  const positions: number[] = [];
  const faces: number[] = [];
  for (const [i, { x, z, outX, outZ }] of posts.entries()) {
    positions.push(x + outX * fromOff, fromY, z + outZ * fromOff);
    positions.push(x + outX * toOff, toY, z + outZ * toOff);
    if (i > 0) faces.push(2 * i - 2, 2 * i, 2 * i - 1, 2 * i - 1, 2 * i, 2 * i + 1);
  }
  const shape = new BufferGeometry();
  shape.setAttribute('position', new Float32BufferAttribute(positions, 3));
  shape.setAttribute('uv', new Float32BufferAttribute(new Float32Array(posts.length * 4), 2));
  shape.setIndex(faces);
  shape.computeVertexNormals();
  return shape;
}

function glowBox(blocks: Blocks, x: number, z: number, outX: number, outZ: number): void {
  const pane = new PlaneGeometry(2.2, 0.75).rotateY(Math.atan2(-outX, -outZ)).translate(x, 3.1, z);
  blocks.add(pane, 0x6e5533, true);
}

/** The upper tier round three sides, with its boxes and the edge of the roof. */
export function buildBowl(blocks: Blocks, seats: Seat[], glow: Glow): void {
  const posts = edge();
  const coarse = posts.filter((_, i) => i % 4 === 0 || i === posts.length - 1);
  blocks.add(strip(coarse, [-0.1, 0], [-0.1, FOOT + 0.5]), CONCRETE);
  blocks.add(strip(coarse, [-0.14, FOOT - 0.1], [-0.14, FOOT + 0.1]), 0x6fd8ff, true);
  for (const [i, { x, z, outX, outZ }] of posts.entries()) {
    // Lit boxes under the tier.
    if (i % 4 === 0 && i % 20 !== 0) glowBox(blocks, x - 0.12 * outX, z - 0.12 * outZ, outX, outZ);
  }
  for (let row = 0; row < ROWS; row++) {
    const off = row * DEPTH;
    const y = FOOT + row * RISE;
    const colour = row % 2 ? CONCRETE : SEATS;
    blocks.add(strip(coarse, [off, y], [off + DEPTH, y]), colour);
    blocks.add(strip(coarse, [off + DEPTH, y], [off + DEPTH, y + RISE]), colour);
    for (const [i, { x, z, outX, outZ }] of posts.entries()) {
      const scoreboard = row < 2 && z < -24 && Math.abs(x) < 7.4;
      if (i % 16 === 0 || scoreboard) continue;
      const at = off + 0.45;
      const facing = Math.atan2(-outX, -outZ);
      seats.push({ x: x + outX * at, y: y + 0.25, z: z + outZ * at, facing, light: 0 });
    }
  }
  const top = ROWS * DEPTH;
  const roof = FOOT + ROWS * RISE;
  blocks.add(strip(coarse, [top, roof], [top, roof + 2.6]), 0x3a4c60);
  blocks.add(strip(coarse, [top - 0.05, roof + 0.8], [top - 0.05, roof + 1.7]), 0xffd9a0, true);
  blocks.add(strip(coarse, [top - 4, roof + 3.4], [top + 30, roof + 5]), 0x0c1420);
  blocks.add(strip(coarse, [top - 4, roof + 3.1], [top - 4, roof + 3.4]), 0x8fd0ff, true);
  void glow;
}
