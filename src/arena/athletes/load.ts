import type { AnimationClip, Group } from 'three';
import { MODEL_FILES, MODEL_VERSION } from '../assetContract.ts';
import { modelLoader } from '../base/modelLoader.ts';

/** A model file as it is read: its things and what they can do. */
export interface Model {
  scene: Group;
  animations: AnimationClip[];
}

/** The athlete, whom all are copies of, and the ball. */
export async function loadModels(): Promise<{ athlete: Model; ball: Model }> {
  const loader = modelLoader();
  const [athlete, ball] = await Promise.all([
    loader.loadAsync(`${MODEL_FILES.athlete}?v=${MODEL_VERSION.athlete}`),
    loader.loadAsync(MODEL_FILES.ball),
  ]);
  return { athlete, ball };
}
