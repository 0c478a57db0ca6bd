import {
  Bone,
  BufferAttribute,
  type BufferGeometry,
  Mesh,
  type Object3D,
  PlaneGeometry,
} from 'three';
import { clone } from 'three/addons/utils/SkeletonUtils.js';
import type { AthleteRig } from '../athlete/rig.ts';
import { CELLS, type Cell, imageOf } from '../athlete/sheet.ts';
import type { ArenaScene } from '../scene.ts';
import { LAYER } from '../space.ts';

/** Metres from the soles to the top of the head. */
const ATLETA_ALTURA = 1.84;
/** The head reaches beyond the highest bone. */
const CROWN = 1.06;

/** The shirt's image on its front; it serves the back, too. */
const [left, top, width, height] = CELLS.shirt;
const FRONT: Cell = [left, top, width / 2, height];
/** Where a cell shows nothing but its cloth, as shares of it. */
const PLAIN = { shorts: [0.25, 0.5], sock: [0.5, 0.6] } as const;

/** Lays image coordinates into a cell of the sheet that figures wear; `at` one point takes them all. */
function intoSheet(shape: BufferGeometry, cell: Cell, at?: readonly [number, number]): void {
  const { count } = shape.getAttribute('position');
  const from = shape.getAttribute('uv');
  const uv = new BufferAttribute(new Float32Array(2 * count), 2);
  for (let i = 0; i < count; i++) {
    const [right, down] = at ?? (from ? [from.getX(i), 1 - from.getY(i)] : [0.5, 0.5]);
    uv.setXY(i, ...imageOf(cell, right, down));
  }
  shape.setAttribute('uv', uv);
  // The sheet's cloth has its own colours.
  shape.setAttribute('color', new BufferAttribute(new Float32Array(3 * count).fill(1), 3));
}

const partOf = (mesh: Mesh): string => [mesh.material].flat()[0]!.name.toLowerCase();
const isCloth = (part: string): boolean =>
  part.startsWith('shirt') || part === 'pants' || part === 'socks';

function meshesOf(model: Object3D): Mesh[] {
  const meshes: Mesh[] = [];
  model.traverse((part) => part instanceof Mesh && meshes.push(part));
  return meshes;
}

/** Gives a model an athlete's height. Its bones tell: a skin knows its bounds only once it is bound. */
function stand(model: Object3D): void {
  let lowest = Number.POSITIVE_INFINITY;
  let highest = Number.NEGATIVE_INFINITY;
  model.updateMatrixWorld(true);
  model.traverse((bone) => {
    if (!(bone instanceof Bone)) return;
    const y = bone.matrixWorld.elements[13]!;
    lowest = Math.min(lowest, y);
    highest = Math.max(highest, y);
  });
  const tall = (highest - lowest) * CROWN;
  if (!(tall > 1e-6)) return;
  const scale = ATLETA_ALTURA / tall;
  model.scale.multiplyScalar(scale);
  model.position.y = LAYER.PITCH - lowest * scale;
}

/** The model that every athlete gets a copy of: on its feet, its clothes cut from the figures' sheet. */
export function moldar(scene: Object3D): Object3D {
  const model = clone(scene);
  stand(model);
  for (const mesh of meshesOf(model)) {
    mesh.frustumCulled = false;
    const part = partOf(mesh);
    if (!isCloth(part)) continue;
    mesh.geometry = mesh.geometry.clone();
    if (part === 'pants') intoSheet(mesh.geometry, CELLS.shorts, PLAIN.shorts);
    else if (part === 'socks') intoSheet(mesh.geometry, CELLS.sock, PLAIN.sock);
    else intoSheet(mesh.geometry, FRONT);
  }
  return model;
}

/** The colour of what isn't cloth. */
function colourOf(part: string, { colours }: AthleteRig): number {
  if (part.startsWith('hair')) return colours.hair;
  if (part === 'skin') return colours.skin;
  if (part === 'shoes') return colours.boots;
  return part === 'eyes' ? 0x0b0b0e : 0x8a8f96;
}

/** The back number, on the bone that carries the back. */
function numberPlate({ group, numberCell }: AthleteRig, model: Object3D): Mesh {
  const shape = new PlaneGeometry(0.3, 0.3).rotateY(Math.PI);
  intoSheet(shape, numberCell);
  const plate = new Mesh(shape);
  group.add(plate);
  const back = model.getObjectByName('Torso') ?? model.getObjectByName('Hips');
  if (back) {
    group.worldToLocal(back.getWorldPosition(plate.position));
    plate.position.y += 0.04;
    plate.position.z -= 0.17;
    back.attach(plate);
  }
  return plate;
}

export interface Dressed {
  model: Object3D;
  /** What wears the sheet of the figure's outfit. */
  cloth: Mesh[];
}

/** Puts a copy of the model in the place of a figure's body. */
export function vestirGlb(scene: ArenaScene, mould: Object3D, rig: AthleteRig): Dressed {
  const model = clone(mould);
  const cloth = [];
  for (const mesh of meshesOf(model)) {
    const part = partOf(mesh);
    if (isCloth(part)) {
      cloth.push(mesh);
      continue;
    }
    const colour = colourOf(part, rig);
    mesh.material = scene.mat(`model ${colour}`, colour);
  }
  rig.group.add(model);
  rig.pose.visible = false;
  cloth.push(numberPlate(rig, model));
  return { model, cloth };
}
