import { FrontSide, Group, MathUtils, Mesh, MeshBasicMaterial, PlaneGeometry } from 'three';
import { type CeremonyMoment, drawCardBack, drawCardFace, isRevealed } from '#broadcast';
import type { ArenaScene } from '../base/scene.ts';

const { smoothstep } = MathUtils;

const WIDTH = 1.5;
const HEIGHT = 2.3;
const PLACE = { x: 0, y: 1.3, z: -12.5 };
const PIXELS = [512, 790] as const;
/** Seconds that it takes to come up, and to turn to its edge and on to its face. */
const RISE = 0.9;
const TURN = 0.35;

/** A secret card as tall as a man, turned before everybody. */
export class ShowCard {
  readonly group = new Group();
  private readonly front;
  /** The moment whose card is printed on it. */
  private printed: CeremonyMoment['id'] | null = null;

  constructor(scene: ArenaScene) {
    const side = (name: string) => {
      const map = scene.texture(...PIXELS, drawCardBack);
      const look = { map, side: FrontSide, toneMapped: false, fog: false };
      const material = scene.material(name, () => new MeshBasicMaterial(look));
      const mesh = new Mesh(new PlaneGeometry(WIDTH, HEIGHT), material);
      this.group.add(mesh);
      return { mesh, map };
    };
    this.front = side('card front');
    side('card back').mesh.rotation.y = Math.PI;
    this.group.position.set(PLACE.x, PLACE.y, PLACE.z);
    this.group.visible = false;
    scene.add(this.group);
  }

  update(moment: CeremonyMoment | null): void {
    const { group, front } = this;
    group.visible = moment?.kind === 'card';
    if (moment?.kind !== 'card') {
      this.printed = null;
      return;
    }
    const { time, revealAt, id } = moment;
    if (isRevealed(moment) && this.printed !== id) {
      this.printed = id;
      const canvas = front.map.image as HTMLCanvasElement;
      drawCardFace(canvas.getContext('2d')!, canvas.width, canvas.height, moment);
      front.map.needsUpdate = true;
    }
    // On its edge at the very moment from which its face may be seen.
    const turned = smoothstep(time, revealAt - TURN, revealAt + TURN);
    const rise = smoothstep(time, 0, RISE);
    group.rotation.y = Math.PI * (1 - turned) + 2 * Math.PI * (1 - rise);
    group.position.y = PLACE.y - HEIGHT * (1 - rise) + 0.03 * Math.sin(2 * time);
  }
}
