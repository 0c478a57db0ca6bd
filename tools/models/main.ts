/*
 * Makes the models one by one and writes each to its asset file.
 */
import { MODEL_FILES } from '../../src/arena/assetContract.ts';
import { writeAsset } from '../assets.ts';
import { MODELS } from './models.ts';

for (const [name, make] of Object.entries(MODELS)) {
  // A failure here ends the run with later models unwritten.
  const bytes = await make().write();
  await writeAsset(MODEL_FILES[name as keyof typeof MODELS], bytes);
  console.log(`${name}: ${Math.round(bytes.length / 1024)} KB`);
}
