import {
  type AnimationAction,
  AnimationMixer,
  Group,
  LoopOnce,
  Mesh,
  type Object3D,
  Vector3,
} from 'three';
import { MODEL_VERSION } from '../../assetContract.ts';
import type { Model } from '../../athletes/load.ts';
import { rebindSkins, type Skin } from '../../athletes/skin.ts';
import { modelLoader } from '../../base/modelLoader.ts';
import type { ArenaScene } from '../../base/scene.ts';
import { flat, softShadow } from '../../base/shadows.ts';
import { LAYER } from '../../base/space.ts';

/** A figure with what it carries, whose movements follow a ceremony's clock. */
export class StagedModel {
  /** Stands where the ceremony puts it. */
  readonly root = new Group();
  readonly skin: Skin;
  private readonly model: Group;
  private readonly mixer: AnimationMixer;
  private readonly action: AnimationAction;
  /** Soft shadows on the ground, and what throws them. */
  private readonly shadows: { of: Object3D; mesh: Mesh }[] = [];

  constructor(
    private readonly scene: ArenaScene,
    { scene: model, animations }: Model,
  ) {
    const [clip] = animations;
    if (!clip) throw new Error('Modelo da cerimônia sem animação');
    this.model = model;
    this.skin = rebindSkins(model);
    // It walks away from where its model stands.
    this.skin.mesh.frustumCulled = false;
    this.mixer = new AnimationMixer(model);
    this.action = this.mixer.clipAction(clip).setLoop(LoopOnce, 1).play();
    this.action.clampWhenFinished = true;
    model.traverse((node) => {
      if (node instanceof Mesh) node.castShadow = node.receiveShadow = true;
    });
    model.position.y = LAYER.PITCH;
    this.root.add(model);
    this.root.visible = false;
    this.shade('AthleteRoot', 1.1);
  }

  /** Gives a part a shadow so many metres wide. */
  shade(name: string, width: number): void {
    const mesh = new Mesh(flat(width, width), softShadow(this.scene));
    mesh.position.y = LAYER.SHADOW;
    this.root.add(mesh);
    this.shadows.push({ of: this.part(name), mesh });
  }

  /** The model's own name for a part that the ceremony moves, paints or follows. */
  part(name: string): Object3D {
    const part = this.model.getObjectByName(name);
    if (!part) throw new Error(`Modelo da cerimônia sem ${name}`);
    return part;
  }

  /** Shows the pose of a time in seconds; after the end, the last one. */
  pose(time: number): void {
    const { action, root } = this;
    action.time = Math.min(Math.max(0, time), action.getClip().duration - 0.001);
    this.mixer.update(0);
    for (const { of, mesh } of this.shadows) {
      const { x, y, z } = of.position;
      mesh.position.set(x, LAYER.SHADOW, z);
      // What is high up throws none that is worth a mention.
      mesh.scale.setScalar(Math.max(0.01, 1 - y));
    }
    root.visible = true;
    root.updateMatrixWorld(true);
  }

  /** Where a part is in the arena. */
  placeOf(part: Object3D): Vector3 {
    return part.getWorldPosition(new Vector3());
  }

  /** Leaves what is in the scene to whoever clears that. */
  dispose(): void {
    this.mixer.uncacheRoot(this.model);
    const { geometry, skeleton } = this.skin.mesh;
    geometry.dispose();
    skeleton.dispose();
  }
}

export const loadStaged = (file: string): Promise<Model> =>
  modelLoader().loadAsync(`${file}?v=${MODEL_VERSION.ceremony}`);
