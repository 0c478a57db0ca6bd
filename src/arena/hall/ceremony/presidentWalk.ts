import type { Object3D, SkinnedMesh } from 'three';
import type { ViewPlayer } from '#engine';
import { PRESIDENT } from '../../assetContract.ts';
import type { AthleteVisuals } from '../../athletes/athleteVisuals.ts';
import { dress } from '../../athletes/dress.ts';
import {
  type PresidentKick,
  presidentAt,
  presidentShot,
} from '../../base/ceremony/presidentScene.ts';
import type { CameraShot } from '../../base/ceremony/shots.ts';
import type { StagedModel } from './stagedModel.ts';

/** A president greets the hall and walks up to his penalty, to where the match goes on with him. */
export class PresidentWalk {
  private readonly figure: Object3D;
  private readonly body: SkinnedMesh;
  /** Metres that his steps take him. */
  private readonly length: number;
  /** Id of whom he looks like. */
  private worn = '';

  constructor(
    private readonly model: StagedModel,
    private readonly wardrobes: AthleteVisuals['wardrobes'],
  ) {
    const { mesh } = model.skin;
    this.figure = model.part('AthleteRoot');
    // The skin stays as it was made, for others to be dressed on it.
    this.body = mesh.clone();
    mesh.parent!.add(this.body);
    mesh.removeFromParent();
    model.pose(PRESIDENT.length);
    this.length = this.figure.position.z;
    model.root.visible = false;
  }

  play(kick: PresidentKick, taker: ViewPlayer, time: number): CameraShot {
    this.dressAs(taker);
    const { root } = this.model;
    const { x, z, way } = presidentAt(kick, time, this.length);
    root.position.set(x, 0, z);
    root.rotation.y = Math.atan2(way.x, way.z);
    this.model.pose(time);
    return presidentShot(kick, this.model.placeOf(this.figure), time);
  }

  private dressAs(taker: ViewPlayer): void {
    if (this.worn === taker.id) return;
    if (this.worn) this.body.geometry.dispose();
    this.worn = taker.id;
    const wearer = { ...taker, gk: false, keeper: false };
    dress(this.body, this.model.skin, wearer, this.wardrobes[taker.team]);
  }
}
