import { wait } from '#common';
import { addressOf, FILES, type SoundName } from './files.ts';
import type { Sound } from './sound.ts';

/** Milliseconds after which a recording no longer holds up those behind it. */
const PATIENCE = 15_000;

/** Reads what is missing, one after the other, so that the first match has its kicks. What can't be read stays silent. */
export async function readRecordings(s: Sound): Promise<void> {
  if (s.reading) return;
  s.reading = true;
  for (const name of Object.keys(FILES) as SoundName[]) {
    if (!s.recordings[name]) await Promise.race([read(s, name), wait(PATIENCE)]);
  }
  s.reading = false;
}

async function read({ graph, recordings }: Sound, name: SoundName): Promise<void> {
  try {
    const response = await fetch(addressOf(name));
    if (!response.ok) return;
    const data = await response.arrayBuffer();
    recordings[name] = await graph.context.decodeAudioData(data);
  } catch {
    // Costs this sound only.
  }
}
