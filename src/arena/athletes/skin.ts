import {
  type Bone,
  BufferAttribute,
  BufferGeometry,
  type Color,
  type Matrix4,
  MeshStandardMaterial,
  type Object3D,
  Skeleton,
  SkinnedMesh,
  Sphere,
  Vector3,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { JOINT_PREFIX } from '../assetContract.ts';

/** What the mesh of a figure's skin is called. */
export const BODY = 'Body';

/** A piece of a skin that is made of one thing: its points from `start` to before `end`. */
export interface SkinPiece {
  /** What the model's file calls its material. */
  name: string;
  color: Color;
  start: number;
  end: number;
}

/** A figure's whole skin as one mesh, drawn in one go. */
export interface Skin {
  mesh: SkinnedMesh;
  pieces: readonly SkinPiece[];
  /** The share of light that reaches each point past the rest of the body. */
  light: Float32Array;
  /** Where each point lies on the piece that it belongs to: round it and up, 0 to 1. */
  cloth: BufferAttribute;
}

/** Colours every point: its piece's colour, `up` the piece, in the shade that it lies in. */
export function tint(
  colors: BufferAttribute,
  { pieces, light, cloth }: Skin,
  colorOf: (piece: SkinPiece, up: number) => Color,
): void {
  for (const piece of pieces) {
    for (let i = piece.start; i < piece.end; i++) {
      const { r, g, b } = colorOf(piece, cloth.getY(i));
      const share = light[i]!;
      colors.setXYZ(i, r * share, g * share, b * share);
    }
  }
  colors.needsUpdate = true;
}

const floats = (points: number, size: number) =>
  new BufferAttribute(new Float32Array(points * size), size);

/** Gives a skin's mesh colours and images of its own; the rest of its shape is shared. */
export function ownLook(mesh: SkinnedMesh): void {
  const shared = mesh.geometry;
  const { count } = shared.getAttribute('position');
  const own = new BufferGeometry().setIndex(shared.index);
  for (const [name, attribute] of Object.entries(shared.attributes)) {
    own.setAttribute(name, attribute);
  }
  mesh.geometry = own.setAttribute('color', floats(count, 3)).setAttribute('uv', floats(count, 2));
}

/** The nodes that clips and solvers move, by name. */
export function controlsOf(model: Object3D): Map<string, Object3D> {
  const nodes = new Map<string, Object3D>();
  model.traverse((node) => {
    if (!('isBone' in node || 'isMesh' in node)) nodes.set(node.name, node);
  });
  return nodes;
}

/** Has a skin moved by the control nodes of a model at rest. */
export function hang(
  mesh: SkinnedMesh,
  nodes: ReadonlyMap<string, Object3D>,
  joints: readonly string[],
  inverses?: Matrix4[],
): void {
  const controls = joints.map((joint) => {
    const name = joint.startsWith(JOINT_PREFIX) ? joint.slice(JOINT_PREFIX.length) : joint;
    const control = nodes.get(name);
    if (!control) throw new Error(`Atleta sem controle para ${joint}`);
    return control;
  });
  // Any node can move a skin, but the library's types ask for its bones.
  mesh.bind(new Skeleton(controls as Bone[], inverses), mesh.matrixWorld);
}

/**
 * Makes one skin of a loaded figure's pieces and hangs it on the nodes that its clips move; the joints
 * that held it in the file go.
 */
export function rebindSkins(model: Object3D): Skin {
  model.updateMatrixWorld(true);
  const parts: SkinnedMesh[] = [];
  model.traverse((node) => {
    if (node instanceof SkinnedMesh) parts.push(node);
  });
  const [first] = parts;
  if (!first) throw new Error('Atleta sem corpo');

  const pieces: SkinPiece[] = [];
  let end = 0;
  for (const { geometry, material } of parts) {
    const start = end;
    end += geometry.getAttribute('position').count;
    const { name, color } = material as MeshStandardMaterial;
    pieces.push({ name, color, start, end });
  }
  const shape = mergeGeometries(parts.map(({ geometry }) => geometry));
  const shade = shape.getAttribute('color');
  const light = Float32Array.from({ length: end }, (_, i) => shade.getX(i));
  const cloth = (shape.getAttribute('uv') as BufferAttribute | undefined) ?? floats(end, 2);
  const plain = new MeshStandardMaterial({ vertexColors: true, roughness: 0.7 });
  const mesh = new SkinnedMesh(shape, plain);
  mesh.name = BODY;
  mesh.castShadow = mesh.receiveShadow = true;
  // Room for somebody who lies or jumps.
  mesh.boundingSphere = new Sphere(new Vector3(0, 1, 0), 1.9);
  ownLook(mesh);
  const skin = { mesh, pieces, light, cloth };
  tint(mesh.geometry.getAttribute('color') as BufferAttribute, skin, ({ color }) => color);

  const joints = first.skeleton.bones;
  const held = [...joints, ...parts];
  const holders = held.map(({ parent }) => parent).filter((holder) => holder !== model);
  for (const node of [...held, ...holders]) node?.removeFromParent();
  model.add(mesh);
  hang(
    mesh,
    controlsOf(model),
    joints.map(({ name }) => name),
  );
  for (const part of parts) {
    part.geometry.dispose();
    (part.material as MeshStandardMaterial).dispose();
  }
  return skin;
}
