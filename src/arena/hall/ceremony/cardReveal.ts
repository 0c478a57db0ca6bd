import { type Mesh, MeshStandardMaterial } from 'three';
import type { CeremonyMoment } from '#broadcast';
import { CARD } from '../../assetContract.ts';
import { CardPrint } from '../../base/ceremony/cardPrint.ts';
import { type CameraShot, moveShot, shotAt, shotKey } from '../../base/ceremony/shots.ts';
import type { ArenaScene } from '../../base/scene.ts';
import type { StagedModel } from './stagedModel.ts';

const PLACE = { x: 0, y: 0, z: -12.5 };

/** Face and card, below the scoreboard; from the card holder's place. */
const REVEAL = [
  shotKey(0, [0.95, 1.62, 3.3], [-0.04, 1.36, 0.3], 34),
  shotKey(1.6, [0.62, 1.56, 2.55], [-0.04, 1.42, 0.36], 34),
  shotKey(2.3, [0.6, 1.56, 2.52], [-0.04, 1.42, 0.36], 34),
  shotKey(3, [0.42, 1.5, 2.25], [-0.04, 1.38, 0.4], 34),
  shotKey(4.4, [0.4, 1.5, 2.22], [-0.04, 1.38, 0.4], 34),
  shotKey(7, [0.34, 1.5, 2.15], [-0.04, 1.38, 0.4], 34),
];

/** Somebody turns a secret card. */
export class CardReveal {
  private readonly front: Mesh;
  private readonly print: CardPrint;

  constructor(
    scene: ArenaScene,
    private readonly model: StagedModel,
  ) {
    this.print = new CardPrint(scene);
    this.print.map.flipY = false;
    const { map } = this.print;
    this.front = model.part(CARD.front) as Mesh;
    (this.front.material as MeshStandardMaterial).dispose();
    this.front.material = new MeshStandardMaterial({
      map,
      emissive: 0xffffff,
      emissiveMap: map,
      emissiveIntensity: 0.34,
      roughness: 0.5,
    });
    model.root.position.copy(PLACE);
  }

  play(moment: CeremonyMoment<'card'>): CameraShot {
    this.front.visible = this.print.update(moment);
    this.model.pose(moment.time);
    return moveShot(shotAt(REVEAL, moment.time), PLACE);
  }
}
