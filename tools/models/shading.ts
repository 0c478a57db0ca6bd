import { BufferAttribute, BufferGeometry, DoubleSide, Ray, Vector3 } from 'three';
import { MeshBVH } from 'three-mesh-bvh';
import type { Clay } from './clay.ts';

/** Rays sent out over the whole ball; half of them leave a surface. */
const RAYS = 400;
/** What lies closer is laid on, as lips, lids and cloth are, and what is farther away takes no light; metres. */
const NEAR = 0.009;
const FAR = 0.45;
/** How much of the light that is shut out is missed: skin and cloth pass some on. */
const DEPTH = 0.85;

const golden = Math.PI * (3 - Math.sqrt(5));
const WAYS = Array.from({ length: RAYS }, (_, i) => {
  const y = 1 - (2 * i + 1) / RAYS;
  const level = Math.sqrt(1 - y * y);
  return new Vector3(Math.cos(golden * i) * level, y, Math.sin(golden * i) * level);
});

/** Smooth within a surface, also where its first and last column meet. */
export function normalsOf(clay: Clay): Vector3[] {
  let sheet = 0;
  const shared = new Map<string, Vector3>();
  const normals = clay.points.map(({ at }, i) => {
    while (clay.sheets[sheet + 1]! <= i) sheet++;
    const place = [at.x, at.y, at.z].map((value) => Math.round(value * 1e5));
    const key = `${sheet} ${place}`;
    const normal = shared.get(key) ?? new Vector3();
    shared.set(key, normal);
    return normal;
  });
  for (const { corners } of clay.faces) {
    const [a, b, c] = corners.map((i) => clay.points[i]!.at) as [Vector3, Vector3, Vector3];
    const turn = b.clone().sub(a).cross(c.clone().sub(a));
    for (const i of corners) normals[i]!.add(turn);
  }
  for (const normal of shared.values()) {
    if (normal.lengthSq() > 0) normal.normalize();
    else normal.set(0, 1, 0);
  }
  return normals;
}

/** The share of light that reaches every point past the rest of the figure. */
export function lightOn(clay: Clay, normals: Vector3[]): number[] {
  const solid = new BufferGeometry();
  const places = new Float32Array(clay.points.flatMap(({ at }) => at.toArray()));
  solid.setAttribute('position', new BufferAttribute(places, 3));
  solid.setIndex(clay.faces.flatMap(({ corners }) => corners));
  const tree = new MeshBVH(solid);
  const ray = new Ray();
  return clay.points.map(({ at }, i) => {
    const normal = normals[i]!;
    let [open, all] = [0, 0];
    ray.origin.copy(at).addScaledVector(normal, 0.003);
    for (const way of WAYS) {
      const share = way.dot(normal);
      if (share <= 0) continue;
      all += share;
      ray.direction.copy(way);
      const hit = tree.raycastFirst(ray, DoubleSide, NEAR, FAR);
      open += hit ? share * (hit.distance / FAR) ** 2 : share;
    }
    return 1 - DEPTH * (1 - open / all);
  });
}
