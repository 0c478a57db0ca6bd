import {
  BoxGeometry,
  type BufferGeometry,
  Color,
  Float32BufferAttribute,
  Mesh,
  MeshBasicMaterial,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import type { ArenaScene } from '../scene.ts';

export type Triple = [number, number, number];

/** How bright a surface is: linear red, green and blue for a point and its normal. */
export type LightAt = (point: Triple, normal: Triple) => Triple;

/** Longest edge in metres: light is only worked out at corners. */
const GRAIN = 4;

/**
 * Blocks that never move, with the light on them worked out once: drawn in one go, and at no cost
 * for lamps.
 */
export class Blocks {
  private readonly shapes: BufferGeometry[] = [];

  constructor(private readonly lightAt: LightAt) {}

  box([x, y, z]: Triple, [w, h, d]: Triple, colour: number): void {
    const parts = [w, h, d].map((size) => Math.ceil(size / GRAIN)) as Triple;
    this.add(new BoxGeometry(w, h, d, ...parts).translate(x, y, z), colour);
  }

  /** Shines by itself. */
  lamp([x, y, z]: Triple, [w, h, d]: Triple, colour: number): void {
    this.add(new BoxGeometry(w, h, d).translate(x, y, z), colour, 1);
  }

  /** `shine`: brightness of what needs no light; 0 for what does. */
  add(shape: BufferGeometry, colour: number, shine = 0): void {
    const own = new Color(colour);
    const position = shape.getAttribute('position');
    const normal = shape.getAttribute('normal');
    const colours: number[] = [];
    for (let i = 0; i < position.count; i++) {
      const [r, g, b] = shine
        ? [shine, shine, shine]
        : this.lightAt(
            [position.getX(i), position.getY(i), position.getZ(i)],
            [normal.getX(i), normal.getY(i), normal.getZ(i)],
          );
      colours.push(own.r * r, own.g * g, own.b * b);
    }
    shape.deleteAttribute('uv');
    shape.setAttribute('color', new Float32BufferAttribute(colours, 3));
    this.shapes.push(shape);
  }

  build(scene: ArenaScene): Mesh<BufferGeometry, MeshBasicMaterial> {
    const material = scene.material('stands', () => new MeshBasicMaterial({ vertexColors: true }));
    return new Mesh(mergeGeometries(this.shapes), material);
  }
}
