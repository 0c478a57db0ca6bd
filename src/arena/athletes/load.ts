import type { AnimationClip, Group } from 'three';
import { GLTFLoader } from 'three/addons/loaders/GLTFLoader.js';
import { MODEL_FILES, MODEL_VERSION } from '../assetContract.ts';

/** A model file as it is read: its things and what they can do. */
export interface Model {
  scene: Group;
  animations: AnimationClip[];
}

/** The athlete, whom all are copies of, and the ball. */
export async function loadModels(): Promise<{ athlete: Model; ball: Model }> {
  const loader = new GLTFLoader();
  const [athlete, ball] = await Promise.all([
    loader.loadAsync(`${MODEL_FILES.athlete}?v=${MODEL_VERSION.athlete}`),
    loader.loadAsync(MODEL_FILES.ball),
  ]);
  return { athlete, ball };
}
