import {
  Box3,
  type BufferGeometry,
  Mesh,
  MeshBasicMaterial,
  type Object3D,
  PlaneGeometry,
  Vector3,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { clubLabel } from '#clubs';
import { FONTS } from '#look';
import { SIGN_MATERIAL } from '../assetContract.ts';
import { type ArenaScene, emptyOnceShown } from '../base/scene.ts';

/** The pairing whose names are part of the model. */
const MODELLED = ['R8N', 'KIV'];

const box = (x: [number, number], y: [number, number], z: [number, number]) =>
  new Box3(new Vector3(x[0], y[0], z[0]), new Vector3(x[1], y[1], z[1]));

/** Where the model's letters name a club. */
const NAMES = [
  box([-3.4, 3.4], [9.1, 10.2], [-26.4, -25.8]),
  box([-18.6, -14.4], [3.2, 4.1], [-22.4, -21.6]),
  box([14.4, 18.6], [3.2, 4.1], [-22.4, -21.6]),
  box([-17.4, -15.5], [2.05, 2.75], [-26.9, -26.1]),
  box([15.4, 17.6], [2.05, 2.75], [-26.9, -26.1]),
];
const SIGN_MESH = new RegExp(`(FAR_WALL|LOWER).*${SIGN_MATERIAL}`);

const inside = ({ min, max }: Box3, { x, y, z }: Vector3): boolean =>
  x > min.x && x < max.x && y > min.y && y < max.y && z > min.z && z < max.z;

/** The same shape without the triangles whose middle lies in one of the boxes. */
function cut(mesh: Mesh, boxes: readonly Box3[]): BufferGeometry {
  const shape = mesh.geometry.clone();
  const places = shape.getAttribute('position');
  const corners = shape.index?.array ?? Array.from({ length: places.count }, (_, i) => i);
  const middle = new Vector3();
  const corner = new Vector3();
  const kept: number[] = [];
  for (let i = 0; i < corners.length; i += 3) {
    const triangle = [corners[i]!, corners[i + 1]!, corners[i + 2]!];
    middle.set(0, 0, 0);
    for (const at of triangle) middle.add(corner.fromBufferAttribute(places, at));
    middle.divideScalar(3).applyMatrix4(mesh.matrixWorld);
    if (!boxes.some((one) => inside(one, middle))) kept.push(...triangle);
  }
  return shape.setIndex(kept);
}

interface Sign {
  text: string;
  /** Metres. */
  width: number;
  height: number;
  at: [x: number, y: number, z: number];
}

const signsOf = (first: string, second: string): Sign[] => [
  { text: `${first}  /  ${second}`, width: 6.6, height: 0.9, at: [0, 9.64, -26.05] },
  { text: `${first}  /  BANCO`, width: 4.2, height: 0.8, at: [-16.5, 3.63, -21.95] },
  { text: `${second}  /  BANCO`, width: 4.2, height: 0.8, at: [16.5, 3.63, -21.95] },
  { text: first, width: 1.9, height: 0.62, at: [-16.45, 2.39, -26.45] },
  { text: second, width: 1.9, height: 0.62, at: [16.5, 2.39, -26.45] },
];

/** Pixels of a sign's width. */
const WIDTH = 1024;
const tall = ({ width, height }: Sign): number =>
  Math.max(64, Math.round((WIDTH * height) / width));

function paint(c: CanvasRenderingContext2D, sign: Sign, top: number): void {
  const height = tall(sign);
  let size = 0.74 * height;
  const width = () => {
    c.font = `700 ${size}px ${FONTS.display}`;
    return c.measureText(sign.text).width;
  };
  while (width() > 0.96 * WIDTH && size > 8) size *= 0.92;
  c.fillText(sign.text, WIDTH / 2, top + height / 2);
}

/** All signs in one mesh with one picture, in which they stand below each other. */
function drawSigns(scene: ArenaScene, signs: readonly Sign[]): Mesh {
  const full = signs.reduce((sum, sign) => sum + tall(sign), 0);
  const tops = signs.map((_, i) => signs.slice(0, i).reduce((sum, sign) => sum + tall(sign), 0));
  const letters = scene.texture(WIDTH, full, (c) => {
    c.fillRect(0, 0, WIDTH, full);
    c.fillStyle = '#fff';
    c.textAlign = 'center';
    c.textBaseline = 'middle';
    for (const [i, sign] of signs.entries()) paint(c, sign, tops[i]!);
  });
  emptyOnceShown(letters);
  const planes = signs.map((sign, i) => {
    const plane = new PlaneGeometry(sign.width, sign.height).translate(...sign.at);
    const uv = plane.getAttribute('uv');
    for (let corner = 0; corner < uv.count; corner++) {
      uv.setY(corner, 1 - (tops[i]! + (1 - uv.getY(corner)) * tall(sign)) / full);
    }
    return plane;
  });
  const material = new MeshBasicMaterial({
    // That of the model's own letters.
    color: '#e8edf1',
    alphaMap: letters,
    transparent: true,
    depthWrite: false,
    toneMapped: false,
  });
  return new Mesh(mergeGeometries(planes), material);
}

/** Puts the names of two clubs, by their abbreviations, where the model has those of its own. */
export function rebrandArena(model: Object3D, scene: ArenaScene, clubs: readonly string[]): void {
  if (clubs.every((abbr, side) => abbr === MODELLED[side])) return;
  model.updateMatrixWorld(true);
  model.traverse((node) => {
    if (!(node instanceof Mesh) || !SIGN_MESH.test(node.name)) return;
    const whole = node.geometry;
    node.geometry = cut(node, NAMES);
    whole.dispose();
  });
  const [first, second] = clubs.map(clubLabel);
  model.add(drawSigns(scene, signsOf(first!, second!)));
}
