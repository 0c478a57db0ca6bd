import { BufferAttribute, BufferGeometry, Color, DoubleSide, Ray, type Vector3 } from 'three';
import { MeshBVH } from 'three-mesh-bvh';
import { MATERIALS } from '../materials.ts';
import type { People } from '../people.ts';
import { type Hall, planeOf, type Quad } from '../surfaces.ts';

/** Where light is worked out: places and the directions that they look, three numbers each. */
export interface Points {
  places: Float32Array;
  normals: Float32Array;
}

/** A patch of a quad that counts as evenly lit when it lights others; metres. */
const PATCH = 1.5;
/** What people's clothes throw back, all in all. */
const CLOTH = 0.09;

interface Face {
  /** The first of its patches, and how many there are each way. */
  first: number;
  across: number;
  up: number;
  albedo: Color;
  corner?: Vector3;
  /** Edges over the squares of their lengths. */
  edges?: readonly [Vector3, Vector3];
}

/** Everything in the hall that stops light, cut into the patches that throw it back. */
export class Solids {
  readonly patches: Points;
  private readonly tree: MeshBVH;
  private readonly index: ArrayLike<number>;
  private readonly faces: Face[] = [];
  /** The face that each point of the mesh belongs to. */
  private readonly owners: number[] = [];
  private readonly ray = new Ray();

  constructor({ quads }: Hall, people: People) {
    const positions: number[] = [];
    const triangles: number[] = [];
    const places: number[] = [];
    const normals: number[] = [];
    for (const quad of quads) {
      if (MATERIALS[quad.material].glow !== undefined) continue;
      const start = positions.length / 3;
      positions.push(...quad.corners.flat());
      triangles.push(start, start + 1, start + 2, start, start + 2, start + 3);
      this.owners.push(...quad.corners.map(() => this.faces.length));
      this.faces.push(this.cut(quad, places, normals));
    }
    const shift = positions.length / 3;
    for (const [i, start] of people.starts.entries()) {
      const end = people.starts[i + 1] ?? people.positions.length / 3;
      const first = places.length / 3;
      const [x, y, z] = people.positions.slice(3 * end - 3, 3 * end) as [number, number, number];
      places.push(x, y + 0.1, z);
      normals.push(0, 1, 0);
      for (let point = start; point < end; point++) this.owners.push(this.faces.length);
      this.faces.push({ first, across: 1, up: 1, albedo: new Color(CLOTH, CLOTH, CLOTH) });
    }
    for (const value of people.positions) positions.push(value);
    for (const corner of people.triangles) triangles.push(shift + corner);
    const shape = new BufferGeometry();
    shape.setAttribute('position', new BufferAttribute(new Float32Array(positions), 3));
    shape.setIndex(new BufferAttribute(new Uint32Array(triangles), 1));
    this.tree = new MeshBVH(shape);
    this.index = shape.index!.array;
    this.patches = { places: new Float32Array(places), normals: new Float32Array(normals) };
  }

  private cut(quad: Quad, places: number[], normals: number[]): Face {
    const { corners, right, up, normal } = planeOf(quad);
    const [a, b, c, d] = corners;
    const counts = [right, up].map((edge) => Math.max(1, Math.round(edge.length() / PATCH)));
    const [across, high] = counts as [number, number];
    const first = places.length / 3;
    for (let v = 0; v < high; v++) {
      for (let u = 0; u < across; u++) {
        const from = a.clone().lerp(b, (u + 0.5) / across);
        const to = d.clone().lerp(c, (u + 0.5) / across);
        places.push(...from.lerp(to, (v + 0.5) / high).toArray());
        normals.push(...normal.toArray());
      }
    }
    return {
      first,
      across,
      up: high,
      albedo: new Color(MATERIALS[quad.material].colour),
      corner: a,
      edges: [right.divideScalar(right.lengthSq()), up.divideScalar(up.lengthSq())],
    };
  }

  isFree(from: Vector3, way: Vector3, distance: number): boolean {
    this.ray.origin.copy(from);
    this.ray.direction.copy(way);
    return !this.tree.raycastFirst(this.ray, DoubleSide, 0, distance);
  }

  /** What a ray meets: the patch, and how much light it throws back. */
  meet(from: Vector3, way: Vector3): { patch: number; albedo: Color } | null {
    this.ray.origin.copy(from);
    this.ray.direction.copy(way);
    const hit = this.tree.raycastFirst(this.ray, DoubleSide, 0, 120);
    if (!hit) return null;
    const { first, across, up, albedo, corner, edges } =
      this.faces[this.owners[this.index[3 * hit.faceIndex!]!]!]!;
    if (!corner || !edges) return { patch: first, albedo };
    const inside = hit.point.sub(corner);
    const [u, v] = edges.map((edge) => Math.min(0.999, Math.max(0, inside.dot(edge))));
    return { patch: first + Math.floor(v! * up) * across + Math.floor(u! * across), albedo };
  }
}
