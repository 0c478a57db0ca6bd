import { mkdir, writeFile } from 'node:fs/promises';
import { FILES, type SoundName } from '#audio';
import { assetUrl } from '#clubs';
import { generator, hashText } from '#common';
import { encode } from './encode.ts';
import { RECIPES } from './recipes.ts';
import { mix, type Signal, silence } from './signal.ts';

/** The app page's folder, from which the game addresses everything written here. */
const PAGE = new URL('../../assets/scratchpad/velbo-nimbra-mvp/', import.meta.url);

/** Puts a sound where the game starts it in its file. */
function place(sound: Signal, { at, len }: { at: number; len: number }): Signal {
  const file = silence(at + len);
  mix(file, sound, at);
  return file;
}

/** All of them, or those that are named. */
const names = process.argv.length > 2 ? process.argv.slice(2) : Object.keys(RECIPES);
for (const name of names as SoundName[]) {
  const sound = RECIPES[name]!(generator(hashText(name)));
  const channels = (Array.isArray(sound) ? sound : [sound]).map((one) => place(one, FILES[name]));
  const file = new URL(assetUrl(`assets/sounds/${FILES[name].file}`), PAGE);
  await mkdir(new URL('.', file), { recursive: true });
  const data = encode(channels);
  await writeFile(file, data);
  console.log(`${name}: ${Math.round(data.length / 1024)} KB`);
}
