import { type Mesh, MeshStandardMaterial } from 'three';
import type { CeremonyMoment } from '#broadcast';
import { CARD } from '../../assetContract.ts';
import { CardPrint } from '../../base/ceremony/cardPrint.ts';
import { type CameraShot, moveShot, shotAt, shotKey } from '../../base/ceremony/shots.ts';
import type { ArenaScene } from '../../base/scene.ts';
import type { StagedModel } from './stagedModel.ts';

/** Beside the board's text. */
const PLACE = { x: -3.1, y: 0, z: -12.5 };

/** Face and card on the left, below the scoreboard, and the board beside them; from his place. */
const REVEAL = [
  shotKey(0, [1.3, 1.6, 4], [1.1, 1.5, 0], 34),
  shotKey(1.6, [0.85, 1.5, 2.9], [0.85, 1.47, 0], 34),
  shotKey(2.3, [0.85, 1.5, 2.86], [0.85, 1.47, 0], 34),
  shotKey(3, [0.75, 1.46, 2.55], [0.75, 1.43, 0], 34),
  shotKey(7, [0.73, 1.45, 2.45], [0.73, 1.42, 0], 34),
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
