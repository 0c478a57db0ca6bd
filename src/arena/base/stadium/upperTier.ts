import { BufferGeometry, Float32BufferAttribute, PlaneGeometry } from 'three';
import type { Pair } from '#engine';
import { CONCRETE, SEAT_BACKS, type Site, STEPS } from './site.ts';

/** Inner edge of the upper tier: half its length and width, and the radius of its corners. */
const HALF_LENGTH = 31.8;
const HALF_WIDTH = 25.6;
const CORNER = 5;
/** It is open towards the cameras: both arms end here. */
const ARM_END = 27.5;

const ROWS = 13;
const DEPTH = 0.85;
const RISE = 0.62;
const FOOT = 4.2;

/** From seat to seat. */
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

/** Upright before the wall under the tier, looking at the pitch. */
function pane({ x, z, outX, outZ }: Post, [w, h]: [number, number], y: number, before: number) {
  const shape = new PlaneGeometry(w, h).rotateY(Math.atan2(-outX, -outZ));
  return shape.translate(x - before * outX, y, z - before * outZ);
}

/** Lit boxes under the tier, and the supporters' banners on its edge. */
function dressWall({ blocks }: Site, posts: Post[], colours: Pair<number>): void {
  for (const [i, post] of posts.entries()) {
    if (i % 4 === 2 && i % 24 !== 2) blocks.add(pane(post, [2.3, 0.6], 2.95, 0.16), 0xffc27a, 0.07);
    if (i % 12 !== 6 || Math.abs(post.x) < 9) continue;
    const colour = colours[post.x < 0 ? 0 : 1];
    blocks.add(pane(post, [5.4, 0.85], FOOT - 0.2, 0.16), colour, 0.5);
    blocks.add(pane(post, [5.4, 0.12], FOOT - 0.2, 0.18), 0xffffff, 0.15);
  }
}

function buildRow({ blocks, seats }: Site, posts: Post[], coarse: Post[], row: number): void {
  const off = row * DEPTH;
  const y = FOOT + row * RISE;
  const colour = row % 2 ? CONCRETE : STEPS;
  blocks.add(strip(coarse, [off, y], [off + DEPTH, y]), colour);
  blocks.add(strip(coarse, [off + DEPTH, y], [off + DEPTH, y + RISE]), colour);
  blocks.add(strip(coarse, [off + 0.7, y], [off + 0.7, y + 0.4]), SEAT_BACKS);
  for (const side of [-1, 1]) {
    const x = side * (HALF_LENGTH + off + DEPTH / 2);
    blocks.box([x, y / 2, ARM_END], [DEPTH, y, 0.2], CONCRETE);
  }
  for (const [i, { x, z, outX, outZ }] of posts.entries()) {
    const stairs = i % 16 === 0;
    if (stairs) continue;
    const at = off + 0.45;
    const facing = Math.atan2(-outX, -outZ);
    seats.push({ x: x + outX * at, y: y + 0.25, z: z + outZ * at, facing });
  }
}

/** The tier round three sides, with the wall under it and the edge of the roof. */
export function buildUpperTier(site: Site, colours: Pair<number>): void {
  const { blocks } = site;
  const posts = edge();
  const coarse = posts.filter((_, i) => i % 4 === 0 || i === posts.length - 1);
  const band = (off: number, from: number, to: number, colour: number, shine = 0) =>
    blocks.add(strip(coarse, [off, from], [off, to]), colour, shine);
  band(-0.1, 0, FOOT + 0.5, CONCRETE);
  band(-0.14, FOOT + 0.32, FOOT + 0.44, 0x6fd8ff, 0.25);
  dressWall(site, posts, colours);
  for (let row = 0; row < ROWS; row++) buildRow(site, posts, coarse, row);
  const top = ROWS * DEPTH;
  const wall = FOOT + ROWS * RISE;
  band(top, wall, wall + 4, 0x2a3a4c);
  band(top - 0.05, wall + 1.1, wall + 1.5, 0xffc27a, 0.12);
  band(top - 5, wall + 3.45, wall + 3.6, 0x6fd8ff, 0.2);
  blocks.add(strip(coarse, [top - 5, wall + 3.6], [top + 2, wall + 4]), 0x121c2a);
}
