import {
  type CanvasTexture,
  FrontSide,
  Group,
  MathUtils,
  Mesh,
  MeshBasicMaterial,
  PlaneGeometry,
} from 'three';
import { type CeremonyMoment, drawCardBack } from '#broadcast';
import type { ArenaScene } from '../scene.ts';
import { CARD_PIXELS, CardPrint } from './cardPrint.ts';

const { smoothstep } = MathUtils;

const WIDTH = 1.5;
const HEIGHT = 2.3;
const PLACE = { x: 0, y: 1.3, z: -12.5 };
/** Seconds that it takes to come up, and to turn to its edge and on to its face. */
const RISE = 0.9;
const TURN = 0.35;

/** A secret card as tall as a man, turned before everybody. */
export class ShowCard {
  readonly group = new Group();
  private readonly print: CardPrint;

  constructor(scene: ArenaScene) {
    const side = (name: string, map: CanvasTexture) => {
      const look = { map, side: FrontSide, toneMapped: false, fog: false };
      const material = scene.material(name, () => new MeshBasicMaterial(look));
      const mesh = new Mesh(new PlaneGeometry(WIDTH, HEIGHT), material);
      this.group.add(mesh);
      return mesh;
    };
    this.print = new CardPrint(scene);
    side('card front', this.print.map);
    side('card back', scene.texture(...CARD_PIXELS, drawCardBack)).rotation.y = Math.PI;
    this.group.position.set(PLACE.x, PLACE.y, PLACE.z);
    this.group.visible = false;
    scene.add(this.group);
  }

  update(moment: CeremonyMoment | null): void {
    const { group } = this;
    group.visible = moment?.kind === 'card';
    if (moment?.kind !== 'card') return;
    this.print.update(moment);
    const { time, revealAt } = moment;
    // On its edge at the very moment from which its face may be seen.
    const turned = smoothstep(time, revealAt - TURN, revealAt + TURN);
    const rise = smoothstep(time, 0, RISE);
    group.rotation.y = Math.PI * (1 - turned) + 2 * Math.PI * (1 - rise);
    group.position.y = PLACE.y - HEIGHT * (1 - rise) + 0.03 * Math.sin(2 * time);
  }
}
