import { AnimationMixer, type Object3D, Vector3 } from 'three';
import type { GLTF } from 'three/addons/loaders/GLTFLoader.js';
import { modelLoader } from '../../src/arena/base/modelLoader.ts';

/** A model as the game's own loader opens it, held at moments of its clips. */
export class Played {
  private readonly mixer: AnimationMixer;

  private constructor(readonly gltf: GLTF) {
    this.mixer = new AnimationMixer(gltf.scene);
  }

  static async open(bytes: Uint8Array): Promise<Played> {
    return new Played(await modelLoader().parseAsync(new Uint8Array(bytes).buffer, ''));
  }

  hold(clip: string, time: number): void {
    this.mixer.stopAllAction();
    const action = this.mixer.clipAction(this.gltf.animations.find(({ name }) => name === clip)!);
    action.reset().play();
    // The very end of a clip that repeats is its beginning.
    action.time = Math.min(time, action.getClip().duration - 1e-6);
    this.mixer.update(0);
    this.gltf.scene.updateMatrixWorld(true);
  }

  node(name: string): Object3D {
    const found = this.gltf.scene.getObjectByName(name);
    if (!found) throw new Error(`No node ${name}`);
    return found;
  }

  /** Where a point of a node is. */
  at(name: string, point: readonly [number, number, number] = [0, 0, 0]): Vector3 {
    return this.node(name).localToWorld(new Vector3(...point));
  }
}
