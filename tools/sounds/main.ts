import { addressOf, FILES, type SoundName } from '#audio';
import { generator, hashText } from '#common';
import { writeAsset } from '../assets.ts';
import { encode } from './encode.ts';
import { RECIPES } from './recipes.ts';
import { mix, type Signal, silence } from './signal.ts';

/** Puts a sound where the game starts it in its file. */
function place(sound: Signal, { at, len }: { at: number; len: number }): Signal {
  const file = silence(at + len);
  mix(file, sound, at);
  return file;
}

/** All of them, or those that are named. */
const names = process.argv.length > 2 ? process.argv.slice(2) : Object.keys(RECIPES);
for (const name of names as SoundName[]) {
  const sound = RECIPES[name](generator(hashText(name)));
  const channels = Array.isArray(sound) ? sound : [sound];
  const file = encode(channels.map((channel) => place(channel, FILES[name])));
  await writeAsset(addressOf(name), file);
  console.log(`${name}: ${Math.round(file.length / 1024)} KB`);
}
