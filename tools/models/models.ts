import type { MODEL_FILES } from '../../src/arena/assetContract.ts';
import { athlete } from './athlete.ts';
import { ball } from './ball.ts';
import type { ModelFile } from './modelFile.ts';

export const MODELS: Partial<Record<keyof typeof MODEL_FILES, () => ModelFile>> = { athlete, ball };
