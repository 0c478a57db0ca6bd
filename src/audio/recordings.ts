import { assetUrl } from '#clubs';
import { FILES, type SoundName } from './files.ts';
import type { Sound } from './sound.ts';

/** Reads one after the other, so that the first match has its kicks. What can't be read stays silent. */
export async function readRecordings({ graph, recordings }: Sound): Promise<void> {
  for (const [name, { file }] of Object.entries(FILES)) {
    try {
      const response = await fetch(assetUrl(`assets/sounds/${file}`));
      if (!response.ok) continue;
      const data = await response.arrayBuffer();
      recordings[name as SoundName] = await graph.context.decodeAudioData(data);
    } catch {
      // Costs this sound only.
    }
  }
}
