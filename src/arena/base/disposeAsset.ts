import { type BufferGeometry, type Material, Mesh, type Object3D, Texture } from 'three';

/** Releases every shape, material and texture under a node, each once. */
export function disposeAsset(root: Object3D): void {
  const shapes = new Set<BufferGeometry>();
  const materials = new Set<Material>();
  root.traverse((node) => {
    if (!(node instanceof Mesh)) return;
    shapes.add(node.geometry);
    for (const material of [node.material].flat()) materials.add(material);
  });
  const textures = new Set<Texture>();
  for (const material of materials) {
    for (const value of Object.values(material)) if (value instanceof Texture) textures.add(value);
  }
  for (const resource of [...materials, ...shapes, ...textures]) resource.dispose();
}
