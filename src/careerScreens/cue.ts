import { attempt } from '#common';

/** A short sound of the career's screens. */
export type Cue = 'tap' | 'ok' | 'alerta' | 'dia' | 'titulo' | 'temporada';

export const cue = (name: Cue): void => {
  attempt('VelboAudio', (audio) => audio.uiCue(name));
};
