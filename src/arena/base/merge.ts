import { type BufferGeometry, Group, type Material, Mesh } from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';

/** The same picture with one mesh for each material; for things whose parts never move. */
export function mergeByMaterial(parts: Group): Group {
  const shapes = new Map<Material, BufferGeometry[]>();
  parts.updateMatrixWorld(true);
  parts.traverse((part) => {
    if (!(part instanceof Mesh)) return;
    const shape = (part.geometry as BufferGeometry).clone().applyMatrix4(part.matrixWorld);
    const material = part.material as Material;
    shapes.set(material, [...(shapes.get(material) ?? []), shape]);
  });
  const merged = new Group();
  for (const [material, list] of shapes) merged.add(new Mesh(mergeGeometries(list), material));
  return merged;
}
