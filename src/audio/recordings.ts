import { addressOf, FILES, type SoundName } from './files.ts';
import type { Sound } from './sound.ts';

/** Reads what is missing, one after the other, so that the first match has its kicks. What can't be read stays silent. */
export async function readRecordings(s: Sound): Promise<void> {
  const { graph, recordings } = s;
  if (s.reading) return;
  s.reading = true;
  for (const name of Object.keys(FILES) as SoundName[]) {
    if (recordings[name]) continue;
    try {
      const response = await fetch(addressOf(name));
      if (!response.ok) continue;
      const data = await response.arrayBuffer();
      recordings[name] = await graph.context.decodeAudioData(data);
    } catch {
      // Costs this sound only.
    }
  }
  s.reading = false;
}
