import { mkdir, writeFile } from 'node:fs/promises';
import { MODEL_FILES } from '../../src/arena/assetContract.ts';
import { MODELS } from './models.ts';

/** The app page's folder, from which the game addresses the models. */
const PAGE = new URL('../../assets/scratchpad/velbo-nimbra-mvp/', import.meta.url);

for (const [name, make] of Object.entries(MODELS)) {
  const file = new URL(MODEL_FILES[name as keyof typeof MODELS], PAGE);
  const bytes = await make().write();
  await mkdir(new URL('.', file), { recursive: true });
  await writeFile(file, bytes);
  console.log(`${name}: ${Math.round(bytes.length / 1024)} KB`);
}
