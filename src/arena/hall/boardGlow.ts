import {
  AdditiveBlending,
  BufferGeometry,
  Color,
  Float32BufferAttribute,
  Mesh,
  MeshBasicMaterial,
} from 'three';
import { ACCENT_MATERIAL } from '../assetContract.ts';
import { LAYER } from '../base/space.ts';

/** Metres from the boards towards the pitch, and how much of their light still lies there. */
const FADE = [
  [0, 1],
  [0.5, 0.55],
  [1.2, 0.25],
  [2.2, 0.08],
  [4, 0],
] as const;
const BOARDS = { x: 27.8, z: 18.1 };
const AMBER = new Color(1, 0.45, 0.12);

/** The light of the boards around the pitch on the ground before them; an accent like their edges. */
export function boardGlow(): Mesh {
  const places: number[] = [];
  const light: number[] = [];
  const triangles: number[] = [];
  for (const [ring, [inwards, share]] of FADE.entries()) {
    const x = BOARDS.x - inwards;
    const z = BOARDS.z - inwards;
    for (const [corner, [sx, sz]] of [
      [-1, -1],
      [-1, 1],
      [1, 1],
      [1, -1],
    ].entries()) {
      places.push(x * sx!, (LAYER.PITCH + LAYER.SHADOW) / 2, z * sz!);
      light.push(share, share, share);
      if (ring === 0) continue;
      const here = 4 * ring + corner;
      const next = 4 * ring + ((corner + 1) % 4);
      triangles.push(here - 4, next - 4, here, next - 4, next, here);
    }
  }
  const shape = new BufferGeometry()
    .setAttribute('position', new Float32BufferAttribute(places, 3))
    .setAttribute('color', new Float32BufferAttribute(light, 3))
    .setIndex(triangles);
  const material = new MeshBasicMaterial({
    name: `${ACCENT_MATERIAL} glow`,
    color: AMBER,
    vertexColors: true,
    blending: AdditiveBlending,
    transparent: true,
    opacity: 0.2,
    depthWrite: false,
  });
  return new Mesh(shape, material);
}
