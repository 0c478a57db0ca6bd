import { BoxGeometry, Mesh, MeshStandardMaterial } from 'three';
import { clamp } from '#common';
import { DICE_FACES, type MatchView, PARAMS } from '#engine';
import { FONTS } from '#look';
import type { ArenaScene } from './scene.ts';
import { flat, softShadow } from './shadows.ts';
import { LAYER } from './space.ts';

const SIDE = 2.4;
/** It is large and slow enough to be read on a phone. */
const SCALE = 1.55;
const COLOURS = { 3: '#2effb9', 2: '#90b4ff', 1: '#ffd35c' };

const QUARTER = Math.PI / 2;
/**
 * Turns about X, then Z, then Y that bring each face to the top, its label upright for the cameras;
 * in the cube's order of faces.
 */
const UP: readonly (readonly [x: number, y: number, z: number])[] = [
  [0, -QUARTER, QUARTER],
  [0, QUARTER, -QUARTER],
  [0, 0, 0],
  [Math.PI, 0, 0],
  [-QUARTER, 0, 0],
  [QUARTER, Math.PI, 0],
];
export const diceFaceUp = (face: number) => UP[face] ?? UP[2]!;

export class Dice {
  readonly cube: Mesh;
  readonly shadow: Mesh;

  constructor(scene: ArenaScene) {
    const faces = DICE_FACES.map((value, i) =>
      scene.material(`dice${i}`, () => {
        const map = scene.texture(256, 256, (c, w, h) => {
          c.fillStyle = '#f3f7f4';
          c.fillRect(0, 0, w, h);
          c.fillStyle = '#0b1320';
          c.fillRect(14, 14, w - 28, h - 28);
          c.fillStyle = COLOURS[value];
          c.font = `92px ${FONTS.heavy}`;
          c.textAlign = 'center';
          c.textBaseline = 'middle';
          c.fillText(`${value}×${value}`, w / 2, 132);
        });
        return new MeshStandardMaterial({ map, roughness: 0.55, metalness: 0.05 });
      }),
    );
    this.cube = new Mesh(new BoxGeometry(SIDE, SIDE, SIDE), faces);
    this.cube.scale.setScalar(SCALE);
    this.cube.rotation.order = 'YXZ';
    const soft = softShadow(scene).clone();
    scene.materials.set('dice shadow', soft);
    this.shadow = new Mesh(flat(4.2, 4.2), soft);
    this.shadow.position.y = LAYER.DICE_SHADOW;
    this.cube.visible = this.shadow.visible = false;
    scene.add(this.cube, this.shadow);
  }

  hide(): void {
    this.cube.visible = this.shadow.visible = false;
  }

  /** `still`: it shows its face at once. */
  update({ stage, phase, diceFace, timer }: MatchView, still: boolean): void {
    const { cube, shadow } = this;
    const rolling = stage === 'dice-roll';
    const resting = phase === 'dice' && (stage === 'dice-select' || stage === 'countdown');
    cube.visible = shadow.visible = rolling || resting;
    if (!cube.visible) return;
    const progress = rolling && !still ? clamp(1 - timer / PARAMS.DICE_ROLL, 0, 1) : 1;
    const tumbling = (1 - progress) ** 5;
    const spin = tumbling * 2 * Math.PI * 1.6;
    const [x, y, z] = diceFaceUp(diceFace ?? 0);
    cube.rotation.set(x + 0.75 * spin, y + 0.4 * spin, z + 0.55 * spin);
    // Two hops that die away.
    const hop = Math.abs(Math.sin(2 * Math.PI * progress)) * tumbling * 2.4;
    cube.position.set(0, LAYER.PITCH + (SCALE * SIDE) / 2 + hop, 0);
    shadow.scale.setScalar(SCALE * (1 + 0.2 * hop));
    (shadow.material as MeshStandardMaterial).opacity = clamp(0.9 - 0.2 * hop, 0.3, 0.9);
  }
}
