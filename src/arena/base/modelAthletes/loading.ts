import type { AnimationClip, Object3D } from 'three';

/** Opens a model file; the 3D library's glTF loader is one. */
export interface ModelLoader {
  loadAsync(address: string): Promise<{ scene: Object3D; animations: AnimationClip[] }>;
}

/** What a caller hands in to have athletes, and perhaps the ball, drawn by models. */
export interface ModelSource {
  loader: ModelLoader;
  /**
   * Address of a skinned figure that faces +Z, with the clips that `clips.ts` names and bones at its
   * soles. Its legs, UpperLeg, LowerLeg and Foot with L or R behind, lie along their bones' +Y; Torso
   * carries the number. Materials: shirt…, hair…, pants, socks, shoes, skin, eyes. `gk_dive` falls to
   * the keeper's right and `gk_dive_m` to his left.
   */
  athlete: string;
  /** Address of a ball; materials with "preto" in their names are black, others white. */
  ball?: string;
}

export interface Model {
  scene: Object3D;
  clips: ReadonlyMap<string, AnimationClip>;
}

/** Milliseconds after which a file counts as missing. */
const PATIENCE = 8000;

/** Each file is asked for once in the life of the page, even one that failed. */
const models = new Map<string, Promise<Model | null>>();

async function open(loader: ModelLoader, address: string): Promise<Model | null> {
  try {
    const { scene, animations } = await loader.loadAsync(address);
    return { scene, clips: new Map(animations.map((clip) => [clip.name, clip])) };
  } catch {
    return null;
  }
}

/** The model at an address, or null if it can't be had. */
export function carregarGlb(loader: ModelLoader, address: string): Promise<Model | null> {
  let model = models.get(address);
  if (!model) {
    const late = new Promise<null>((resolve) => setTimeout(resolve, PATIENCE, null));
    model = Promise.race([open(loader, address), late]);
    models.set(address, model);
  }
  return model;
}
