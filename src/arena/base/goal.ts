import {
  type CanvasTexture,
  DoubleSide,
  Float32BufferAttribute,
  Group,
  Mesh,
  MeshBasicMaterial,
  MeshStandardMaterial,
  NoColorSpace,
  PlaneGeometry,
  RepeatWrapping,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import type { ArenaScene } from './scene.ts';

const HALF_WIDTH = 3;
/** Top of the crossbar's middle line, and of the net's back. */
const BAR = 2.06;
const BACK_TOP = 1.65;
const DEPTH = 1.7;
/** Side of a mesh of the net. */
const MESH = 0.14;

type Point = [number, number, number];

function netTexture(scene: ArenaScene): CanvasTexture {
  const texture = scene.texture(64, 64, (c, w, h) => {
    c.strokeStyle = '#fff';
    c.lineWidth = 5;
    c.strokeRect(0, 0, w, h);
  });
  texture.colorSpace = NoColorSpace;
  texture.wrapS = RepeatWrapping;
  texture.wrapT = RepeatWrapping;
  return texture;
}

/** A sheet of net between four corners, given row by row; `sag` in metres at its middle. */
function sheet([a, b, c, d]: [Point, Point, Point, Point], sag: Point): PlaneGeometry {
  const geometry = new PlaneGeometry(1, 1, 8, 6);
  const position = geometry.getAttribute('position');
  const length = (from: Point, to: Point) => Math.hypot(...from.map((v, i) => v - to[i]!));
  const meshes = [length(a, b) / MESH, length(a, c) / MESH] as const;
  const image: number[] = [];
  for (let i = 0; i < position.count; i++) {
    const u = position.getX(i) + 0.5;
    const v = 0.5 - position.getY(i);
    const slack = 16 * u * (1 - u) * v * (1 - v);
    const at = [0, 1, 2].map(
      (k) =>
        (a[k]! * (1 - u) + b[k]! * u) * (1 - v) +
        (c[k]! * (1 - u) + d[k]! * u) * v +
        sag[k]! * slack,
    ) as Point;
    position.setXYZ(i, ...at);
    image.push(u * meshes[0], v * meshes[1]);
  }
  geometry.setAttribute('uv', new Float32BufferAttribute(image, 2));
  return geometry;
}

function net(line: number, back: number, outwards: number) {
  const side = (z: number, sag: number) =>
    sheet(
      [
        [line, BAR, z],
        [back, BACK_TOP, z],
        [line, 0.07, z],
        [back, 0.07, z],
      ],
      [0, 0, sag],
    );
  return mergeGeometries([
    sheet(
      [
        [back, BACK_TOP, -HALF_WIDTH],
        [back, BACK_TOP, HALF_WIDTH],
        [back, 0.07, -HALF_WIDTH],
        [back, 0.07, HALF_WIDTH],
      ],
      [0.14 * outwards, 0, 0],
    ),
    sheet(
      [
        [line, BAR, -HALF_WIDTH],
        [line, BAR, HALF_WIDTH],
        [back, BACK_TOP, -HALF_WIDTH],
        [back, BACK_TOP, HALF_WIDTH],
      ],
      [0, -0.1, 0],
    ),
    side(-HALF_WIDTH, -0.05),
    side(HALF_WIDTH, 0.05),
  ])!;
}

/** Both goals, at the ends of the pitch. */
export function buildGoals(scene: ArenaScene): Group {
  const white = scene.material(
    'goalpost',
    () => new MeshStandardMaterial({ color: 0xedfaff, metalness: 0.45, roughness: 0.3 }),
  );
  const frame = new Group();
  const nets = [];
  for (const outwards of [-1, 1]) {
    const line = 25 * outwards;
    const back = line + DEPTH * outwards;
    const pipe = (from: Point, to: Point, radius: number) =>
      scene.pipe(frame, from, to, radius, white);
    for (const z of [-HALF_WIDTH, HALF_WIDTH]) {
      pipe([line, 0.06, z], [line, BAR, z], 0.065);
      pipe([line, BAR, z], [back, BACK_TOP, z], 0.04);
      pipe([back, 0.06, z], [back, BACK_TOP, z], 0.035);
      pipe([line, 0.07, z], [back, 0.07, z], 0.035);
    }
    pipe([line, BAR, -HALF_WIDTH], [line, BAR, HALF_WIDTH], 0.065);
    pipe([back, 0.07, -HALF_WIDTH], [back, 0.07, HALF_WIDTH], 0.035);
    nets.push(net(line, back, outwards));
  }
  const cord = scene.material(
    'net',
    () =>
      new MeshBasicMaterial({
        color: 0xdfeaf2,
        alphaMap: netTexture(scene),
        transparent: true,
        opacity: 0.62,
        side: DoubleSide,
        forceSinglePass: true,
        depthWrite: false,
      }),
  );
  frame.add(new Mesh(mergeGeometries(nets)!, cord));
  return frame;
}
