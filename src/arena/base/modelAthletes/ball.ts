import { type BufferGeometry, Mesh, MeshStandardMaterial, type Object3D } from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import type { ArenaScene } from '../scene.ts';

/** Gives the ball a model's shape, at the size that it has. */
export function vestirBola(scene: ArenaScene, ball: Mesh, model: Object3D): void {
  const shapes: BufferGeometry[] = [];
  const materials: MeshStandardMaterial[] = [];
  const leather = (name: string, color: number, roughness: number) =>
    scene.material(name, () => new MeshStandardMaterial({ color, roughness, flatShading: true }));
  model.updateMatrixWorld(true);
  model.traverse((part) => {
    if (!(part instanceof Mesh) || !part.geometry.hasAttribute('position')) return;
    const { geometry } = part as { geometry: BufferGeometry };
    const shape = geometry.index ? geometry.toNonIndexed() : geometry.clone();
    shape.applyMatrix4(part.matrixWorld);
    for (const name of Object.keys(shape.attributes)) {
      if (name !== 'position') shape.deleteAttribute(name);
    }
    shapes.push(shape);
    const dark = part.material.name.includes('preto');
    materials.push(
      dark ? leather('bolaPreto', 0x0d0d10, 0.5) : leather('bolaBranco', 0xf0f4ed, 0.45),
    );
  });
  if (shapes.length === 0) return;
  const shape = mergeGeometries(shapes, true);
  shape.computeVertexNormals();
  shape.computeBoundingSphere();
  const old = ball.geometry;
  old.computeBoundingSphere();
  const size = old.boundingSphere!.radius / shape.boundingSphere!.radius;
  ball.geometry = shape.scale(size, size, size);
  ball.material = materials;
  old.dispose();
}
