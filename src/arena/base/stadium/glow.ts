import {
  AdditiveBlending,
  BufferGeometry,
  Color,
  DoubleSide,
  Float32BufferAttribute,
  Mesh,
  MeshBasicMaterial,
  Vector3,
} from 'three';
import type { ArenaScene } from '../scene.ts';
import type { Triple } from './blocks.ts';

/** A corner of a quad, its brightness and its place in the soft spot. */
type Corner = [point: Triple, bright: number, u: number, v: number];

/**
 * Light in the air and on the floor: one additive mesh that reads a round, soft spot, whole for
 * flares and its middle for beams.
 */
export class Glow {
  private readonly positions: number[] = [];
  private readonly colours: number[] = [];
  private readonly images: number[] = [];

  private quad(corners: [Corner, Corner, Corner, Corner], colour: number): void {
    const { r, g, b } = new Color(colour);
    for (const i of [0, 1, 2, 0, 2, 3]) {
      const [point, bright, u, v] = corners[i]!;
      this.positions.push(...point);
      this.colours.push(r * bright, g * bright, b * bright);
      this.images.push(u, v);
    }
  }

  /** A shaft from a lamp, dying out on its way. */
  beam(from: Triple, to: Triple, colour: number): void {
    const start = new Vector3(...from);
    const way = new Vector3(...to).sub(start);
    for (const across of [new Vector3(0, 0, 1), new Vector3(0, 1, 0)]) {
      const side = new Vector3().crossVectors(way, across).normalize();
      const at = (k: number, half: number): Triple =>
        start.clone().addScaledVector(way, k).addScaledVector(side, half).toArray();
      this.quad(
        [
          [at(0, -0.9), 0.05, 0, 0.5],
          [at(0, 0.9), 0.05, 1, 0.5],
          [at(1, 5), 0, 1, 0.5],
          [at(1, -5), 0, 0, 0.5],
        ],
        colour,
      );
    }
  }

  /** The halo of a lamp, facing the cameras. */
  flare([x, y, z]: Triple, size: number, colour: number): void {
    const h = size / 2;
    this.quad(
      [
        [[x - h, y + 0.6 * h, z - 0.8 * h], 0.8, 0, 1],
        [[x - h, y - 0.6 * h, z + 0.8 * h], 0.8, 0, 0],
        [[x + h, y - 0.6 * h, z + 0.8 * h], 0.8, 1, 0],
        [[x + h, y + 0.6 * h, z - 0.8 * h], 0.8, 1, 1],
      ],
      colour,
    );
  }

  /** What a strip of light at the first x or z throws on the floor as far as the second. */
  floor({ x, z }: { x: [number, number]; z: [number, number] }, colour: number): void {
    const alongX = Math.abs(x[1] - x[0]) > Math.abs(z[1] - z[0]);
    const corner = (i: 0 | 1, j: 0 | 1): Corner => {
      const bright = (alongX ? j : i) === 0 ? 0.02 : 0;
      return [[x[i], 0.066, z[j]], bright, 0.5, 0.5];
    };
    this.quad([corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)], colour);
  }

  build(scene: ArenaScene): Mesh<BufferGeometry, MeshBasicMaterial> {
    const map = scene.texture(64, 64, (c, w, h) => {
      const spot = c.createRadialGradient(w / 2, h / 2, 0, w / 2, h / 2, w / 2);
      for (const [stop, level] of [
        [0, 255],
        [0.25, 150],
        [0.6, 40],
        [1, 0],
      ]) {
        spot.addColorStop(stop!, `rgb(${level} ${level} ${level})`);
      }
      c.fillStyle = spot;
      c.fillRect(0, 0, w, h);
    });
    const material = scene.material(
      'glow',
      () =>
        new MeshBasicMaterial({
          map,
          vertexColors: true,
          blending: AdditiveBlending,
          transparent: true,
          depthWrite: false,
          side: DoubleSide,
          forceSinglePass: true,
          fog: false,
          toneMapped: false,
        }),
    );
    const shape = new BufferGeometry();
    shape.setAttribute('position', new Float32BufferAttribute(this.positions, 3));
    shape.setAttribute('color', new Float32BufferAttribute(this.colours, 3));
    shape.setAttribute('uv', new Float32BufferAttribute(this.images, 2));
    return new Mesh(shape, material);
  }
}
