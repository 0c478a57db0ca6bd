import { FILES, type SoundName } from '#audio';
import { assetUrl } from '#clubs';

/** Where the game reads a recording. */
export const addressOf = (name: SoundName): string => assetUrl(`assets/sounds/${FILES[name].file}`);
