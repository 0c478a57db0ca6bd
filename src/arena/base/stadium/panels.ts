import { type CanvasTexture, DoubleSide, Mesh, MeshBasicMaterial, PlaneGeometry } from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { FONTS } from '#look';
import type { ArenaScene, Paint } from '../scene.ts';

export interface Wording {
  text: string;
  colour: string;
}

/** Where a panel stands; `turned` ones face away from +Z. */
export interface Place {
  x: number;
  y: number;
  z: number;
  turned?: boolean;
}

/** Pixels of a panel's height. */
const HEIGHT = 96;

/** A dark board with a text and a bar of light under it. */
const board =
  ({ text, colour }: Wording): Paint =>
  (c, w, h) => {
    c.fillStyle = '#070f19';
    c.fillRect(0, 0, w, h);
    const glow = c.createLinearGradient(0, 0, w, 0);
    for (const [stop, opacity] of [
      [0, '55'],
      [0.25, '10'],
      [0.75, '10'],
      [1, '55'],
    ] as const) {
      glow.addColorStop(stop, colour + opacity);
    }
    c.fillStyle = glow;
    c.fillRect(0, 0, w, h);
    c.fillStyle = colour;
    c.fillRect(0, 0.92 * h, w, 0.05 * h);
    c.font = `700 ${0.62 * h}px ${FONTS.display}`;
    c.textAlign = 'center';
    c.textBaseline = 'middle';
    c.fillText(text, w / 2, 0.48 * h, 0.94 * w);
  };

/** Panels of w × h metres that show the same text. */
export class Panels {
  readonly mesh: Mesh;
  private readonly texture: CanvasTexture;

  constructor(scene: ArenaScene, wording: Wording, w: number, h: number, places: Place[]) {
    this.texture = scene.texture(Math.round((HEIGHT * w) / h), HEIGHT, board(wording));
    const planes = places.map(({ x, y, z, turned }) =>
      new PlaneGeometry(w, h).rotateY(turned ? Math.PI : 0).translate(x, y, z),
    );
    const material = new MeshBasicMaterial({
      map: this.texture,
      side: DoubleSide,
      toneMapped: false,
    });
    scene.materials.set(`panel ${scene.materials.size}`, material);
    this.mesh = new Mesh(mergeGeometries(planes), material);
  }

  repaint(wording: Wording): void {
    const canvas = this.texture.image as HTMLCanvasElement;
    board(wording)(canvas.getContext('2d')!, canvas.width, canvas.height);
    this.texture.needsUpdate = true;
  }
}
