export { CUES, FILES, type SoundFile, type SoundName, soundUrl } from './files.ts';
