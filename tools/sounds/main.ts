import { addressOf, FILES, type SoundName } from '#audio';
import { generator, hashText } from '#common';
import { writeAsset } from '../assets.ts';
import { encode } from './encode.ts';
import { loudness } from './loudness.ts';
import { RECIPES } from './recipes.ts';
import { mix, peakOf, type Signal, shape, silence } from './signal.ts';

/** dBFS of the loudest peak that a file can hold: players overshoot it a little. */
const FULL = -1;

/** Puts a sound where the game starts it in its file. */
function place(sound: Signal, { at, len }: { at: number; len: number }): Signal {
  const file = silence(at + len);
  mix(file, sound, at);
  return file;
}

/** All of them, or those that are named. */
const names = process.argv.length > 2 ? process.argv.slice(2) : Object.keys(RECIPES);
for (const name of names as SoundName[]) {
  const { sound, level } = RECIPES[name];
  const made = sound(generator(hashText(name)));
  const parts = (Array.isArray(made) ? made : [made]).map((part) => place(part, FILES[name]));
  const gain = 10 ** ((FULL + level) / 20) / peakOf(parts);
  const channels = parts.map((part) => shape(part, () => gain));
  const file = encode(channels);
  await writeAsset(addressOf(name), file);
  const loudest = Math.max(...loudness([channels[0]!, channels.at(-1)!]));
  console.log(`${name}: ${Math.round(file.length / 1024)} KB, ${loudest.toFixed(1)} LUFS`);
}
