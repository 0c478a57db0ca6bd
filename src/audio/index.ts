/*
 * What happens (`events/`) becomes a game event; `responses/` says how it sounds, by means of short
 * `voices/`, long `tracks/` and the crowd.
 */
export { addressOf, CUES, FILES, type SoundFile, type SoundName } from './files.ts';
export { VelboAudio } from './velboAudio.ts';
