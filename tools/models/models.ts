import type { MODEL_FILES } from '../../src/arena/assetContract.ts';
import { athlete } from './athlete.ts';
import { ball } from './ball.ts';
import { cardCeremony, diceCeremony, president } from './ceremonies.ts';
import type { ModelFile } from './modelFile.ts';

/** What makes each of the arena's model files. */
export const MODELS: Record<keyof typeof MODEL_FILES, () => ModelFile> = {
  athlete,
  ball,
  dice: diceCeremony,
  card: cardCeremony,
  president,
};
