export { CUES, FILES, type SoundFile, type SoundName } from './files.ts';
